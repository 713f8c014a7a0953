// AudioClip: a sound or a piece of music. "bow/release" is sounds/bow/release.wav; "music/battle" is music/battle.ogg.
// One that is missing or can't be read is silence, and a line in the log: the game goes on without it.
// Short ones are decoded when they are loaded, long ones meanwhile, by another thread.
// Only those with one channel can be placed in space or moved between the speakers.
#pragma once
#include <cstdint>
#include <future>
#include <vector>
#include "engine/core/resource.h"

namespace engine {

class AudioClip final : public Resource {
public:
    ~AudioClip() override;
    float length() const { return length_; }       // in seconds
    int channels() const { return channels_; }
    static std::shared_ptr<AudioClip> load(const std::string& path);

private:
    friend class Audio;
    friend class AudioSource;
    using Samples = std::vector<int16_t>;
    static Samples decode(const std::string& file);
    // What OpenAL plays; 0: still being decoded, or not decodable. It belongs to the output that is open.
    unsigned buffer();
    bool decoding() const { return decoding_.valid(); }

    std::string file_;
    float length_ = 0;
    int channels_ = 1, rate_ = 0;
    std::future<Samples> decoding_;
    unsigned buffer_ = 0;
    uint32_t output_ = 0;
};

}  // namespace engine
