/*
 * Shares a fixed set of OpenAL sources, the voices, among the AudioSources that play. Each step
 * first moves the sources' own clocks, with or without an output, and then lets the voices follow;
 * a file output also gets one frame of samples. A source knows its voice by index and the voice
 * points back at its source, so both links must be cut together. A voice without a source may
 * still hold a clip that is fading or playing out.
 */
#include "engine/audio/audio.h"
#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <sndfile.h>
#include <algorithm>
#include <cmath>
#include "engine/core/log.h"
#include "engine/core/time.h"
#include "engine/scene/sceneobject.h"

namespace engine {
namespace {
// Used for the clock in advance() and for the voice in follow(), so both run equally fast even
// when a pitch is 0 or negative.
constexpr float slowest = 0.01f;  // pitch
constexpr float aside = 0.5f;     // the farthest that a placed sound stands from the middle: the other ear still gets a quarter of it
constexpr float middle = 1.68f;   // OpenAL makes sounds with one channel quieter; so they are as loud as they were made
}  // namespace

struct Audio::Output {
    static constexpr int rate = 48000, frame = rate / Time::steadyRate;
    ALCdevice* device = nullptr;
    ALCcontext* context = nullptr;
    SNDFILE* file = nullptr;
    int16_t mixed[frame * 2];
    // The context must not be current when it is destroyed, and it goes before its device. Each
    // part may be missing, since open() can give up halfway.
    ~Output() {
        alcMakeContextCurrent(nullptr);
        if (context) alcDestroyContext(context);
        if (device) alcCloseDevice(device);
        if (file) sf_close(file);
    }
};

// Never destroyed, so clips that are released while the program ends can still ask for the output.
Audio& audio() {
    static auto* audio = new Audio;
    return *audio;
}

void Audio::openCard() {
    open(false);
    if (!output_) log::message("there is no sound card");
}

void Audio::openFile(const std::string& wav) {
    open(true);
    SF_INFO info{.samplerate = Output::rate, .channels = 2, .format = SF_FORMAT_WAV | SF_FORMAT_PCM_16};
    if (output_) device_->file = sf_open(wav.c_str(), SFM_WRITE, &info);
    if (output_ && device_->file) return;
    // Takes back an output that did open, so that output() is 0 again when the exception leaves.
    close();
    throw std::runtime_error("can't write the sound to " + wav);
}

// The output becomes device_ only at the end. An early return drops what was opened so far and
// leaves output_ at 0.
void Audio::open(bool file) {
    close();
    auto output = std::make_shared<Output>();
    output->device = file ? alcLoopbackOpenDeviceSOFT(nullptr) : alcOpenDevice(nullptr);
    if (!output->device) return;
    // A 0 in the place of a key ends the list: for the card only the frequency counts, while the
    // loopback device also needs its format.
    const ALCint wanted[] = {ALC_FREQUENCY, Output::rate, file ? ALC_FORMAT_CHANNELS_SOFT : 0, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT, ALC_SHORT_SOFT, 0};
    output->context = alcCreateContext(output->device, wanted);
    if (!output->context || !alcMakeContextCurrent(output->context)) return;
    // Distance is left out of OpenAL's reckoning: AudioSource::heard works out the loudness, and
    // positions below only serve to pan.
    alDistanceModel(AL_NONE);
    for (int i = 0; i < mostVoices; ++i) {
        Voice voice;
        alGenSources(1, &voice.id);
        // A device may grant fewer sources than asked for; the game goes on with those it got.
        if (alGetError() != AL_NO_ERROR) break;
        alSourcef(voice.id, AL_MAX_GAIN, middle);
        alSourcei(voice.id, AL_SOURCE_RELATIVE, true);
        voices_.push_back(std::move(voice));
    }
    device_ = std::move(output);
    // A new number for each opening tells the clips that their buffers belong to an output that is
    // gone.
    output_ = ++openings_;
}

// Sources that play stay in playing_ and their clocks go on, so the next output takes them up
// where they are. quiet() must come before the clear, or they would keep the index of a voice that
// no longer exists.
void Audio::close() {
    for (auto& voice : voices_) {
        quiet(voice);
        alDeleteSources(1, &voice.id);
    }
    voices_.clear();
    output_ = 0;
    device_ = nullptr;
}

void Audio::pause(bool on) {
    if (device_ && !device_->file) (on ? alcDevicePauseSOFT : alcDeviceResumeSOFT)(device_->device);
}

void Audio::add(AudioSource& source) {
    // A source may begin again before advance() has dropped it from the list; listed_ keeps it
    // from standing there twice.
    if (!std::exchange(source.listed_, true)) playing_.emplace_back(&source);
}

// It sinks for a frame before it ends: a wave that is cut off clicks.
void Audio::silence(AudioSource& source) {
    if (source.voice_ < 0) return;
    Voice& voice = voices_[size_t(std::exchange(source.voice_, -1))];
    voice.source = nullptr;
    // share() counts this down: to 1 in the next step, while the lowered gain is heard, and to 0
    // in the one after, which frees the voice.
    voice.steps = 2;
    alSourcef(voice.id, AL_GAIN, 0);
}

void Audio::quiet(Voice& voice) {
    if (AudioSource* source = voice.source.get()) source->voice_ = -1;
    voice.source = nullptr;
    voice.steps = 0;
    if (!voice.clip) return;
    alSourceStop(voice.id);
    // The buffer is detached before the clip is let go: this may be the clip's last owner, and
    // OpenAL refuses to delete a buffer that a source still holds.
    alSourcei(voice.id, AL_BUFFER, 0);
    voice.clip = nullptr;
}

void Audio::step() {
    advance();
    if (!output_) return;
    share();
    if (!device_->file) return;
    alcRenderSamplesSOFT(device_->device, device_->mixed, Output::frame);
    sf_writef_short(device_->file, device_->mixed, Output::frame);
}

void Audio::advance() {
    std::erase_if(playing_, [&](const Ref<AudioSource>& entry) {
        AudioSource* s = entry.get();
        if (!s) return true;
        // A fresh source stands still for one step, so that its first frame is heard from
        // position_ and not from a frame later.
        if (s->isPlaying() && !std::exchange(s->fresh_, false)) {
            s->position_ += Time::frameLength * std::max(s->pitch, slowest);
            double length = s->clip_->length();
            // A loop keeps what goes beyond the end: at 2.1 seconds of a clip of 2 it goes on at
            // 0.1.
            if (s->position_ >= length && s->loop) s->position_ = std::fmod(s->position_, length);
            if (s->position_ >= length) {
                s->state_ = AudioSource::State::Idle;
                s->position_ = 0;
                if (s->voice_ >= 0) voices_[size_t(std::exchange(s->voice_, -1))].source = nullptr;  // what is left of it is still heard
            }
        }
        s->listed_ = s->isPlaying();
        return !s->listed_;
    });
}

void Audio::share() {
    for (auto& voice : voices_) {
        ALint state = AL_PLAYING;
        // Only a voice without a source is asked whether it has ended; one that has a source
        // passes as playing.
        if (!voice.source && voice.clip) alGetSourcei(voice.id, AL_SOURCE_STATE, &state);
        if (state != AL_PLAYING || (voice.steps > 0 && --voice.steps == 0)) quiet(voice);
    }
    if (playing_.size() > voices_.size()) {
        auto weight = [&](const Ref<AudioSource>& s) {  // who has a voice keeps it unless the other is clearly louder
            // The smaller pair comes first: low priority numbers, then loud sounds. With equal
            // priority, one heard at 0.5 that has a voice counts as 0.6, so a newcomer must be
            // louder than that to take its place.
            return std::pair(s->priority, -s->heard(fromEar(*s)) - (s->voice_ >= 0 ? 0.1f : 0));
        };
        std::stable_sort(playing_.begin(), playing_.end(), [&](auto& a, auto& b) { return weight(a) < weight(b); });
        for (size_t i = voices_.size(); i < playing_.size(); ++i) silence(*playing_[i]);
    }
    // Once, so that two who ask for each other get the same answer.
    for (auto& source : playing_) source->ready_ = source->clip_->buffer() || !source->clip_->decoding();
    starting_.clear();
    for (size_t i = 0, n = std::min(playing_.size(), voices_.size()); i < n; ++i) {
        AudioSource& source = *playing_[i];
        if (source.voice_ < 0) start(source);
        else follow(source, voices_[size_t(source.voice_)]);
    }
    // One call for all, so that layers which wait for each other begin at the same sample.
    alSourcePlayv(ALsizei(starting_.size()), starting_.data());
}

void Audio::start(AudioSource& source) {
    unsigned buffer = source.clip_->buffer();
    if (!buffer || !source.ready() || (source.with && !source.with->ready())) {
        // While fresh, the clock waits for the decoding or for the partner. With neither a buffer
        // nor a decoding under way the clip has failed, and its time runs on in silence.
        source.fresh_ = buffer || source.clip_->decoding();  // nothing of it shall be missed
        return;
    }
    auto free = [](const Voice& v) { return !v.source; };
    auto voice = std::find_if(voices_.begin(), voices_.end(), [&](auto& v) { return free(v) && !v.clip; });
    // Without an idle voice, one that is fading or playing out is cut short. There is one without
    // a source: no more sources are served than there are voices, and this one has none yet.
    if (voice == voices_.end()) voice = std::find_if(voices_.begin(), voices_.end(), free);
    quiet(*voice);
    voice->source = &source;
    voice->clip = source.clip_;
    source.voice_ = int(voice - voices_.begin());
    alSourcei(voice->id, AL_BUFFER, ALint(buffer));
    alSourcef(voice->id, AL_SEC_OFFSET, float(source.position_));
    follow(source, *voice);
    if (source.loop || source.position_ > 0) alSourcef(voice->id, AL_GAIN, 0);  // rises from the next step on: it begins in the middle of a wave
    starting_.push_back(voice->id);
}

vec3 Audio::fromEar(const AudioSource& s) const {
    vec3 place = s.transform().position();
    // Seen from the listener's own axes, so that x tells right from left whichever way it faces.
    return listener ? glm::inverse(listener->transform().rotation()) * (place - listener->transform().position()) : place;
}

// OpenAL only spreads a voice between the speakers.
void Audio::follow(const AudioSource& s, const Voice& voice) {
    vec3 way = fromEar(s);
    // A placed sound straight to the right gets 0.5, one at the ear itself 0. The point set below
    // lies on a circle of radius 1: a pan of 0.5 goes with a z of -0.87.
    float pan = s.placed() ? aside * way.x / std::max(glm::length(way), 1e-3f) : std::clamp(s.pan, -1.f, 1.f);
    alSourcef(voice.id, AL_GAIN, clamp01(s.heard(way)) * (voice.clip->channels() == 1 ? middle : 1));
    alSourcef(voice.id, AL_PITCH, std::max(s.pitch, slowest));
    alSourcei(voice.id, AL_LOOPING, s.loop);
    alSource3f(voice.id, AL_POSITION, pan, 0, -std::sqrt(1 - pan * pan));  // its z points backwards
}

void describeAudio(Types& types) {
    AudioSource::describe(types);
    AudioListener::describe(types);
}

}  // namespace engine
