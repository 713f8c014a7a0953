// AudioItem: one entry of the sound catalogue, with its clips and how they are played. Templates refer to it by name, as to
// any other asset: a wrong one is reported with its line.
#pragma once
#include <string>
#include <vector>
#include "engine/audio/audioclip.h"
#include "engine/core/type.h"
#include "foundation/mirk.h"

namespace Mirk {

class AudioItem final : public Resource {
public:
    enum class PlayMode : int32_t { RandomAntiRepeat, Random, Sequential, Reverse };
    enum class SoundType : int32_t { SoundEffect, Music };

    std::string Name;
    std::vector<std::string> AudioClips;  // "hit/wood", "music/battle"
    PlayMode Mode = PlayMode::RandomAntiRepeat;  // which of several comes next
    SoundType Type = SoundType::SoundEffect;
    float Volume = 1;
    float Pitch = 1, RandomPitch = 0;     // a random part of up to that much is added or taken away
    float Pan2D = 0;
    int32_t Priority = 128;               // those with high numbers give way
    bool Loop = false;
    bool Is3D = false;                    // entries with global settings play it at their place
    bool DontDestroyOnLoad = false;       // goes on across scene changes
    float MinVolumeDistance = 0, MaxVolumeDistance = 0;  // 0: as the catalogue says

    static constexpr int AnyClip = -1;
    Asset<AudioClip> NextClip();
    Asset<AudioClip> Clip(size_t index);  // empty: there is no such clip
    void Preload();
    static std::shared_ptr<AudioItem> load(const std::string& name);
    static void describe(Types&);

private:
    std::vector<Asset<AudioClip>> loaded_;
    int lastUsedClip_ = -1;
};

}  // namespace Mirk
