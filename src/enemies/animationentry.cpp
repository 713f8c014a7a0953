/*
 * Plays one clip on the bound figure, together with its sound and particles. CurrentAnimName
 * chooses the clip once, and State, Length, IsPlaying and pose all go by that choice. A queued
 * play is remembered in queued_, so that SetSpeed reaches that play instead of the clip's own
 * state. Without a figure from Bind nothing plays.
 */
#include "enemies/animationentry.h"
#include "engine/render/particlesystem.h"
#include "engine/scene/sceneobject.h"

namespace Mirk {

AnimationEntry AnimationEntry::Gait(const std::string& clip) {
    AnimationEntry entry{{clip}, Soft};
    entry.EnablesKillCam = true;
    return entry;
}

const std::string& AnimationEntry::CurrentAnimName() {
    static const std::string none;
    if (AnimationNames.empty()) return none;
    // Drawn on the first ask and kept, so that State and IsPlaying speak of the clip that was
    // played.
    if (choice_ < 0) choice_ = random.range(0, int(AnimationNames.size()));
    return AnimationNames[size_t(choice_)];
}
float AnimationEntry::Length() {
    AnimationState* clip = State();
    return clip ? clip->length() : 0;
}

bool AnimationEntry::PlayAnimation(Blend blend, Start start, bool playSound) {
    if (!figure_) return false;
    if (playSound && Sound.Enabled()) Sound.Play(&figure_->transform());
    PlayParticle();
    // Forgotten before each new play, or SetSpeed would go on changing an earlier one.
    queued_ = nullptr;
    const std::string& clip = CurrentAnimName();
    if (clip.empty()) return false;
    if (start == AtOnce) return blend == CrossFade ? figure_->crossFade(clip, CrossfadeDuration) : figure_->play(clip);
    queued_ = blend == CrossFade ? figure_->crossFadeQueued(clip, CrossfadeDuration) : figure_->playQueued(clip);
    // A waiting play takes the speed that was set before; below 0 none was set.
    if (queued_ && speed_ >= 0) queued_->speed = speed_;
    return bool(queued_);
}
void AnimationEntry::PlayParticle() {
    for (auto& particles : Particle) {
        if (particles->loop && particles->emission) particles->play();
        else particles->emit(particles->maxParticles);
    }
}

void AnimationEntry::SetSpeed(float speed) {
    speed_ = speed;
    if (AnimationState* clip = queued_ ? queued_.get() : State()) clip->speed = speed;
}
void AnimationEntry::Random() {
    if (AnimationState* clip = State()) clip->setNormalizedTime(random.range(0.f, 1.f));
}
bool AnimationEntry::pose(float share) {
    AnimationState* clip = State();
    if (!clip) return false;
    figure_->play(CurrentAnimName());
    clip->setNormalizedTime(share);
    figure_->sample();
    // Stopped only after sample has put the bones in place, so the figure keeps the pose.
    figure_->stop();
    return true;
}

void AnimationEntry::describe(Types& types) {
    auto d = types.add<AnimationEntry>("AnimationEntry");
    FIELD(d, AnimationNames);
    FIELD(d, Sound);
    FIELD(d, Particle);
    FIELD(d, CrossfadeDuration);
    FIELD(d, EnablesKillCam);
}

}  // namespace Mirk
