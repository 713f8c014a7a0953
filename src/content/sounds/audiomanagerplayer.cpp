/*
 * Starts entries of a list by index, at the object's own transform, and then adjusts the audio
 * source that comes back.
 */
#include "content/sounds/audiomanagerplayer.h"
#include "engine/audio/audiosource.h"

namespace Mirk {

void AudioManagerPlayer::Play(int index) {
    // at() throws for an index outside the list, so PlayOnEnable needs at least one entry.
    SoundEntry& entry = Sounds.at(size_t(index));
    AudioSource* source = entry.Play(&transform(), FadeDuration).Source();
    if (!source || entry.UseGlobalSettings) return;
    if (ForceOnce) source->loop = false;
    if (Play2D) source->spatialBlend = 0;
}

void AudioManagerPlayer::describe(Types& types) {
    auto d = types.add<AudioManagerPlayer, BaseBehaviour>("AudioManagerPlayer");
    FIELD(d, Sounds);
    FIELD(d, PlayOnEnable);
    FIELD(d, FadeDuration);
    FIELD(d, Play2D);
    FIELD(d, ForceOnce);
    ACTION(d, Play);
    ACTION(d, Stop);
}

}  // namespace Mirk
