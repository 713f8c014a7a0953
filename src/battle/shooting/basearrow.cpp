/*
 * Runs the end of an arrow's life through timed callbacks that come back to OnCallback.
 * PrepareDespawn waits 3 s and then fades the body for 3 s, after which MID_DESPAWN_UNSAFE falls
 * through to the base class; the trail fades on its own. Reset restores sizes and trail for the
 * next flight, and FreeTokens cancels what is still pending.
 */
#include "battle/shooting/basearrow.h"

namespace Mirk {

void BaseArrow::Reset() {
    // A negative trailTime_ marks the first Reset: sizes and trail length must be read before a
    // fade has changed them, and only once.
    if (trailTime_ < 0) {
        trailTime_ = Trail->time;
        bodyScale_ = Body->transform().localScale();
        scale_ = transform().localScale();
    }
    transform().setLocalScale(scale_);  // what it stuck in may have been squashed
    Trail->clear();
    Trail->time = trailTime_;
    Trail->emitting = true;
    show(1);
}
void BaseArrow::show(float share) { Body->transform().setLocalScale(bodyScale_ * share); }

void BaseArrow::PrepareDespawn() {
    // A second call starts the wait anew instead of leaving two timers.
    StartDespawnToken.Cancel();
    StartDespawnToken = CallbackManager::DelayedCallback(this, MID_START_DESPAWN, DespawnDelay);
}
void BaseArrow::FadeOutOnly() { FadeOutToken = CallbackManager::PeriodicCallback(this, MID_FADE_OUT, FadeDuration); }
void BaseArrow::FadeOutTrail(bool thenDespawn) {
    Trail->emitting = false;  // what the arrow sticks in still moves
    FadeOutTrailToken = thenDespawn ? CallbackManager::PeriodicCallback(this, MID_FADE_OUT_TRAIL, MID_DESPAWN_UNSAFE, TrailFadeDuration)
                                    : CallbackManager::PeriodicCallback(this, MID_FADE_OUT_TRAIL, TrailFadeDuration);
}

void BaseArrow::FreeTokens() {
    BaseBehaviourPoolable::FreeTokens();
    StartDespawnToken.Cancel();
    FadeOutToken.Cancel();
    FadeOutTrailToken.Cancel();
}

void BaseArrow::OnCallback(int methodID, float time) {
    switch (methodID) {
    case MID_START_DESPAWN:
        FadeOutToken = CallbackManager::PeriodicCallback(this, MID_FADE_OUT, MID_DESPAWN_UNSAFE, FadeDuration);
        break;
    case MID_FADE_OUT: show(1 - time); break;
    case MID_FADE_OUT_TRAIL: Trail->time = trailTime_ * (1 - time); break;
    default: BaseBehaviourPoolable::OnCallback(methodID, time);
    }
}

void BaseArrow::describe(Types& types) {
    auto d = types.add<BaseArrow, BaseBehaviourPoolable>("BaseArrow");
    FIELD(d, Body);
    FIELD(d, Trail);
}

}  // namespace Mirk
