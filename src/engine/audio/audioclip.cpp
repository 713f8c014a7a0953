/*
 * Reads a sound's measures when it is loaded and turns its samples into an OpenAL buffer for the
 * output that is open. buffer() drives this: it notices a new output, starts the decoding and
 * later collects the result, so it has to be called again until decoding() is false. The other
 * thread only runs decode(); the calls to OpenAL stay with the caller.
 */
#include "engine/audio/audioclip.h"
#include <AL/al.h>
#include <sndfile.h>
#include "engine/audio/audio.h"
#include "engine/core/log.h"
#include "engine/core/time.h"

namespace engine {
namespace {

constexpr float longClip = 3;  // seconds; it would take several milliseconds

struct File {
    SF_INFO info{};
    SNDFILE* handle;
    explicit File(const std::string& path) : handle(sf_open(path.c_str(), SFM_READ, &info)) {
        if (!handle) throw std::runtime_error(path + ": " + sf_strerror(nullptr));
        if (info.channels < 1 || info.channels > 2 || info.frames <= 0 || info.samplerate <= 0) {
            // Closed by hand, as no destructor runs for an object whose constructor throws.
            sf_close(handle);
            throw std::runtime_error(path + ": a sound has one or two channels and is not empty");
        }
    }
    ~File() { sf_close(handle); }
    File(const File&) = delete;
};

}  // namespace

AudioClip::Samples AudioClip::decode(const std::string& path) {
    File file(path);
    Samples samples(size_t(file.info.frames) * size_t(file.info.channels));
    sf_count_t read = sf_readf_short(file.handle, samples.data(), file.info.frames);
    // Keeps what was really read, should the file hold less than its header says.
    samples.resize(size_t(read) * size_t(file.info.channels));
    return samples;
}

std::shared_ptr<AudioClip> AudioClip::load(const std::string& path) {
    auto clip = std::make_shared<AudioClip>();
    clip->file_ = Resources::folder() + (path.starts_with("music/") ? "/" + path + ".ogg" : "/sounds/" + path + ".wav");
    // If the file can't be read, the length stays 0, and AudioSource::play refuses such a clip.
    guarded("a sound", [&] {
        File file(clip->file_);
        clip->length_ = float(double(file.info.frames) / file.info.samplerate);
        clip->channels_ = file.info.channels;
        clip->rate_ = file.info.samplerate;
        clip->buffer();  // now, so that nobody waits when it is played
    });
    return clip;
}

AudioClip::~AudioClip() {
    // After another opening the same number may name another clip's buffer, so only one of the
    // current output is deleted.
    if (buffer_ && output_ == audio().output()) alDeleteBuffers(1, &buffer_);
}

unsigned AudioClip::buffer() {
    using namespace std::chrono_literals;
    if (output_ != audio().output()) {
        output_ = audio().output();
        buffer_ = 0;
        if (output_) decoding_ = std::async(length_ < longClip ? std::launch::deferred : std::launch::async, decode, file_);
    }
    if (!decoding_.valid() || !output_) return buffer_;
    // With steady time get() below waits for the thread, so the result doesn't hang on its speed.
    // A deferred decoding never reports a timeout: it runs inside get(), in this same call.
    if (!time.steady && decoding_.wait_for(0s) == std::future_status::timeout) return 0;
    guarded("decoding a sound", [&] {
        Samples samples = decoding_.get();
        alGenBuffers(1, &buffer_);
        alBufferData(buffer_, channels_ == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, samples.data(), ALsizei(samples.size() * 2), rate_);
    }, this);
    return buffer_;
}

}  // namespace engine
