/*
 * Flies a shot from where it stands to a place on an enemy within a set time, then hands over to
 * its kind. FlyTo notes both ends and starts a periodic callback; OnCallback passes its steps to
 * fly and its end to arrive, which puts out body and trail and books the despawn.
 */
#include "battle/traps/trapbullet.h"
#include "enemies/baseenemy.h"

namespace Mirk {

void TrapBullet::Reset() {
    BaseArrow::Reset();
    Body->setActive(true);
}

void TrapBullet::FlyTo(BaseEnemy& target, float seconds, float arc) {
    target_ = &target;
    zone_ = target.GetCannonHitType(HitTypeEnum::Chest);
    place_ = target.GetHitTransform(zone_, true);
    from_ = transform().position();
    to_ = target.transform().position();
    arc_ = arc;
    FlyToken = CallbackManager::PeriodicCallback(this, MID_FLY, MID_ARRIVE, seconds, GameTime, Clearable, Runner::LateUpdate);
}
void TrapBullet::fly(float share) {
    // Without a place, to_ keeps its last position. Halfway, the sine of 90 degrees adds the full
    // arc_.
    if (place_) to_ = place_->position();
    transform().setPosition(lerp(from_, to_, share) + vec3(0, std::sin(share * 180 * radians) * arc_, 0));
}
void TrapBullet::arrive() {
    Body->setActive(false);
    Trail->emitting = false;
    DespawnUnsafeToken = CallbackManager::DelayedCallback(this, MID_DESPAWN_UNSAFE, SecondsToFade, GameTime);
    OnArrived(target_.get(), zone_);
}

void TrapBullet::FreeTokens() {
    BaseArrow::FreeTokens();
    FlyToken.Cancel();
}
void TrapBullet::OnCallback(int methodID, float time) {
    if (methodID == MID_FLY) fly(time);
    else if (methodID == MID_ARRIVE) arrive();
    else BaseArrow::OnCallback(methodID, time);
}

}  // namespace Mirk
