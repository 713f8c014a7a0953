/*
 * Chooses which clip of a catalogue entry comes next and loads it. NextClip() picks an index by
 * the play mode and remembers it for the following choice, then Clip() turns it into an asset,
 * which it keeps only for effects.
 */
#include "content/sounds/audioitem.h"
#include "content/sounds/audiomanager.h"

namespace Mirk {

Asset<AudioClip> AudioItem::NextClip() {
    int count = int(AudioClips.size()), last = lastUsedClip_;
    // With one clip there is nothing to choose, and with none Clip(0) is empty. This also keeps
    // the divisions below from dividing by 0.
    if (count < 2) return Clip(0);
    int next = 0;
    switch (Mode) {
        case PlayMode::RandomAntiRepeat:
            next = random.range(0, count);
            // With 3 clips and 1 played last, drawing 1 again gives 2.
            if (next == last) next = (next + 1) % count;
            break;
        case PlayMode::Random: next = random.range(0, count); break;
        case PlayMode::Sequential: next = (last + 1) % count; break;
        // Before the first play last is -1, so this begins with the last clip, as Sequential
        // begins with clip 0.
        case PlayMode::Reverse: next = last > 0 ? last - 1 : count - 1; break;
    }
    lastUsedClip_ = next;
    return Clip(size_t(next));
}

// Effects are small and stay loaded. Music goes with the scene in which it was played.
Asset<AudioClip> AudioItem::Clip(size_t index) {
    if (index >= AudioClips.size()) return nullptr;
    if (Type == SoundType::Music) return Resources::load<AudioClip>(AudioClips[index]);
    // Makes room for the whole list at the first use. Clips that are already held stay.
    loaded_.resize(AudioClips.size());
    if (!loaded_[index]) loaded_[index] = Resources::load<AudioClip>(AudioClips[index]);
    return loaded_[index];
}

void AudioItem::Preload() {
    for (size_t i = 0; i < AudioClips.size(); ++i) Clip(i);
}

std::shared_ptr<AudioItem> AudioItem::load(const std::string& name) { return AudioManager::Find(name); }

void AudioItem::describe(Types& types) {
    types.enumeration<PlayMode>("PlayMode", {{"RandomAntiRepeat", PlayMode::RandomAntiRepeat}, {"Random", PlayMode::Random},
                                             {"Sequential", PlayMode::Sequential}, {"Reverse", PlayMode::Reverse}});
    types.enumeration<SoundType>("SoundType", {{"SoundEffect", SoundType::SoundEffect}, {"Music", SoundType::Music}});
    auto d = types.add<AudioItem>("AudioItem");
    FIELD(d, Name);
    FIELD(d, AudioClips);
    FIELD(d, Mode);
    FIELD(d, Type);
    FIELD(d, Volume);
    FIELD(d, Pitch);
    FIELD(d, RandomPitch);
    FIELD(d, Pan2D);
    FIELD(d, Priority);
    FIELD(d, Loop);
    FIELD(d, Is3D);
    FIELD(d, DontDestroyOnLoad);
    FIELD(d, MinVolumeDistance);
    FIELD(d, MaxVolumeDistance);
}

}  // namespace Mirk
