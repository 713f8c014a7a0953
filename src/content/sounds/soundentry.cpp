/*
 * Plays a catalogue item with the entry's own values or the catalogue's, and keeps the latest
 * handle so that Stop can reach it.
 */
#include "content/sounds/soundentry.h"
#include "content/sounds/audiomanager.h"

namespace Mirk {

Sound SoundEntry::Play(Transform* at, float fadeDuration) {
    // Without an item, or when forced to a place that isn't given, nothing new starts: the earlier
    // handle comes back and may still be playing.
    if (!Enabled() || (Pan == AudioPan::Force3D && !at && !UseGlobalSettings)) return sound_;
    if (UseGlobalSettings) sound_ = AudioManager::PlaySound(*Item, Item->Is3D ? at : nullptr);
    else sound_ = AudioManager::PlaySound(*Item, Pan == AudioPan::Force3D ? at : nullptr, Volume, Pitch);
    if (fadeDuration > 0) sound_.FadeIn(fadeDuration);
    return sound_;
}

Sound SoundEntry::PlayOverlay() {
    if (Enabled()) sound_ = AudioManager::PlayOverlay(Item->Name, 0.3f);
    return sound_;
}

void SoundEntry::describe(Types& types) {
    types.enumeration<AudioPan>("AudioPan", {{"Auto", AudioPan::Auto}, {"Force2D", AudioPan::Force2D}, {"Force3D", AudioPan::Force3D}});
    auto d = types.add<SoundEntry>("SoundEntry");
    d.field("Name", &SoundEntry::Item);
    FIELD(d, Volume);
    FIELD(d, Pitch);
    FIELD(d, Pan);
    FIELD(d, UseGlobalSettings);
}

}  // namespace Mirk
