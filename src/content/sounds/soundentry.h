// SoundEntry: a sound chosen in a template or scene.
//   <ImpactSound Name="Graveyard/spade_impact" Pan="Force3D"/>
#pragma once
#include <string>
#include "content/sounds/sound.h"
#include "engine/core/type.h"

namespace Mirk {

struct SoundEntry {
    enum class AudioPan : int32_t { Auto, Force2D, Force3D };

    std::string Name;                // of the catalogue; empty or "None": no sound
    float Volume = 1;                // in place of the catalogue's
    float Pitch = 1;                 // on top of the catalogue's
    AudioPan Pan = AudioPan::Auto;   // everywhere, unless forced to its place
    bool UseGlobalSettings = false;  // everything as the catalogue says

    bool Enabled() const { return !Name.empty() && Name != "None"; }
    Sound Play(Transform* at, float fadeDuration = 0);
    Sound PlayOverlay();
    void Stop(float fadeDuration = 0) const { sound_.Stop(fadeDuration); }  // the one started last
    static void describe(Types&);

private:
    Sound sound_;
};

}  // namespace Mirk
