/*
 * Keeps the state and position that the game asks for, and leaves the voices to Audio. Whatever
 * starts or moves the playing goes through begin(), which gives up the old voice and puts the
 * source on Audio's list; the next step finds it a new one.
 */
#include "engine/audio/audiosource.h"
#include <cmath>
#include "engine/audio/audio.h"
#include "engine/scene/sceneobject.h"

namespace engine {

void AudioSource::setClip(Asset<AudioClip> clip) {
    if (clip == clip_) return;
    stop();
    clip_ = std::move(clip);
}

void AudioSource::begin() {
    audio().silence(*this);  // a new voice takes it up at its new place
    state_ = State::Playing;
    fresh_ = true;
    audio().add(*this);
}

void AudioSource::play() {
    // A clip that couldn't be read has length 0 and never begins.
    if (!clip_ || !clip_->length() || !activeAndEnabled()) return;
    position_ = 0;
    begin();
}
void AudioSource::resume() {
    if (state_ == State::Paused) begin();
}
void AudioSource::pause() {
    if (state_ != State::Playing) return;
    state_ = State::Paused;
    audio().silence(*this);
}
void AudioSource::stop() {
    state_ = State::Idle;
    position_ = 0;
    audio().silence(*this);
}
void AudioSource::setPlaybackTime(float seconds) {
    if (!clip_) return;
    position_ = std::clamp(seconds, 0.f, clip_->length());
    // While paused only the position changes, and resume() goes on from there. After stop() it is
    // of no use to play(), which begins at 0.
    if (isPlaying()) begin();
}

void AudioSource::onEnable() {
    if (playOnAwake) play();
}

float AudioSource::heard(vec3 fromEar) const {
    if (mute) return 0;
    if (!placed()) return volume;
    // With distances of 10 and 50, a sound 30 away is halfway and keeps half its volume. The lower
    // bound avoids a division by 0 when both distances are equal.
    return volume * (1 - clamp01((glm::length(fromEar) - minDistance) / std::max(maxDistance - minDistance, 1e-3f)));
}

void AudioSource::describe(Types& types) {
    auto d = types.add<AudioSource, Component>("AudioSource");
    d.field("clip", &AudioSource::clip_);
    FIELD(d, volume);
    FIELD(d, pitch);
    FIELD(d, pan);
    FIELD(d, spatialBlend);
    FIELD(d, minDistance);
    FIELD(d, maxDistance);
    FIELD(d, priority);
    FIELD(d, loop);
    FIELD(d, mute);
    FIELD(d, playOnAwake);
}

void AudioListener::onEnable() { audio().listener = this; }
void AudioListener::describe(Types& types) { types.add<AudioListener, Component>("AudioListener"); }

}  // namespace engine
