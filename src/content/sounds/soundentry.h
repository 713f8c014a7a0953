// SoundEntry: a sound chosen in a template or scene.
//   <ImpactSound Name="Graveyard/spade_impact" Pan="Force3D"/>
#pragma once
#include "content/sounds/audioitem.h"
#include "content/sounds/sound.h"

namespace Mirk {

struct SoundEntry {
    enum class AudioPan : int32_t { Auto, Force2D, Force3D };

    Asset<AudioItem> Item;           // in templates: Name
    float Volume = 1;                // in place of the catalogue's
    float Pitch = 1;                 // on top of the catalogue's
    AudioPan Pan = AudioPan::Auto;   // everywhere, unless forced to its place
    bool UseGlobalSettings = false;  // everything as the catalogue says

    bool Enabled() const { return bool(Item); }
    Sound Play(Transform* at, float fadeDuration = 0);
    Sound PlayOverlay();
    void Stop(float fadeDuration = 0) const { sound_.Stop(fadeDuration); }  // the one started last
    static void describe(Types&);

private:
    Sound sound_;
};

}  // namespace Mirk
