// AudioManagerPlayer: sounds that a scene object plays by itself, or when an event of its template calls Play or Stop.
#pragma once
#include <vector>
#include "app/behaviours/basebehaviour.h"
#include "content/sounds/soundentry.h"

namespace Mirk {

class AudioManagerPlayer final : public BaseBehaviour {
public:
    std::vector<SoundEntry> Sounds;
    bool PlayOnEnable = false;  // the first one, on the object's first frame
    float FadeDuration = 0;     // in and out
    bool Play2D = false;        // the next two: unless the entry has global settings
    bool ForceOnce = false;     // also what goes round

    void Play(int index);
    void Stop(int index) { Sounds.at(size_t(index)).Stop(FadeDuration); }
    void onStart() override {
        if (PlayOnEnable) Play(0);
    }
    static void describe(Types&);
};

}  // namespace Mirk
