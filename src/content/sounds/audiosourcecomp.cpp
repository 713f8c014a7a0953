/*
 * Plays one catalogue sound after another on a single audio source and works out its volume from
 * the sound's own volume, the present fade level and the manager's settings. Play clears what the
 * last sound left behind and raises the run number, by which a Sound knows its own. Fades and
 * random looping run as callbacks that arrive in OnCallback, where a faded stop or pause ends by
 * calling the same method without a duration.
 */
#include "content/sounds/audiosourcecomp.h"
#include "content/sounds/audiomanager.h"

namespace Mirk {

void AudioSourceComp::MirkAwake() {
    BaseBehaviour::MirkAwake();
    source_ = get<AudioSource>();
    Join();
}
void AudioSourceComp::OnGamePauseStateChanged(bool isPaused) {
    // waits_ marks only what is paused here, so a sound that its owner had paused before doesn't
    // start again with the game.
    if (isPaused && source_->loop && source_->spatialBlend > 0 && source_->isPlaying()) {
        source_->pause();
        waits_ = true;
    } else if (!isPaused && std::exchange(waits_, false)) {
        source_->resume();
    }
}

void AudioSourceComp::Play(AudioItem& item, float volume, float pitch, int clip) {
    // Also cancels the fade and the random looping of the previous sound, which would otherwise go
    // on acting on this one.
    Stop();
    ++run_;
    item_ = &item;
    type_ = item.Type;
    volume_ = clamp01(volume);
    share_ = level_ = 1;
    ducked_ = true;
    waits_ = false;
    source_->with = nullptr;
    source_->pitch = pitch + random.range(-item.RandomPitch, item.RandomPitch);
    source_->loop = item.Loop;
    source_->pan = item.Pan2D;
    source_->priority = item.Priority;
    source_->minDistance = item.MinVolumeDistance;
    source_->maxDistance = item.MaxVolumeDistance > 0 ? item.MaxVolumeDistance : AudioManager::Instance().PanDistance;
    source_->setClip(clip == AudioItem::AnyClip ? item.NextClip() : item.Clip(size_t(clip)));
    UpdateVolume();
    source_->play();
}

void AudioSourceComp::StartRandomLooping() {
    source_->loop = false;
    // With loop left on, the clip would never end and its successor never come.
    randomLooping_.Cancel();
    randomLooping_ = CallbackManager::OnUpdate(this, MID_NEXT_CLIP);
}

// For example, volume_ 0.8, level_ 0.5 and 0.5 from the manager give 0.2.
void AudioSourceComp::UpdateVolume() { source_->volume = volume_ * level_ * AudioManager::Instance().VolumeOf(type_, ducked_); }
void AudioSourceComp::SetVolume(float share, float fadeDuration) {
    share_ = clamp01(share);
    if (fadeDuration > 0) return fade(share_, fadeDuration, MID_NONE);
    fading_.Cancel();
    level_ = share_;
    UpdateVolume();
}
void AudioSourceComp::SetDucked(bool ducked) {
    ducked_ = ducked;
    UpdateVolume();
}

void AudioSourceComp::Stop(float fadeDuration) {
    // share_ stays as it is in fades to silence, so that a later Resume finds the wanted volume
    // again.
    if (fadeDuration > 0) return fade(0, fadeDuration, MID_INTERNAL_STOP);
    fading_.Cancel();
    randomLooping_.Cancel();
    source_->stop();
}
void AudioSourceComp::Pause(float fadeDuration) {
    if (fadeDuration > 0) return fade(0, fadeDuration, MID_PAUSE);
    fading_.Cancel();
    source_->pause();
}
void AudioSourceComp::Resume(float fadeDuration) {
    source_->resume();
    if (fadeDuration > 0) return FadeIn(fadeDuration);
    fading_.Cancel();
    level_ = share_;
    UpdateVolume();
}
void AudioSourceComp::FadeIn(float fadeDuration) {
    level_ = 0;  // at once: not a frame of it is heard before
    UpdateVolume();
    fade(share_, fadeDuration, MID_NONE);
}

// From where the volume is now, so that it never jumps.
void AudioSourceComp::fade(float to, float duration, int endMethodID) {
    fading_.Cancel();
    fadeFrom_ = level_;
    fadeTo_ = to;
    fading_ = CallbackManager::PeriodicCallback(this, MID_UPDATE_VOLUME, endMethodID, duration);
}

void AudioSourceComp::OnCallback(int methodID, float share) {
    switch (methodID) {
        case MID_UPDATE_VOLUME:
            level_ = std::lerp(fadeFrom_, fadeTo_, share);
            UpdateVolume();
            break;
        case MID_INTERNAL_STOP: Stop(); break;
        case MID_PAUSE: Pause(); break;
        case MID_NEXT_CLIP:
            // A paused clip isn't playing either, but must not be taken for one that has ended.
            if (source_->isPlaying() || source_->isPaused() || !item_) break;
            source_->setClip(item_->NextClip());
            source_->play();
            break;
    }
}

void AudioSourceComp::describe(Types& types) {
    types.add<AudioSourceComp, BaseBehaviour, ICallbackReceiver>("AudioSourceComp");
}

}  // namespace Mirk
