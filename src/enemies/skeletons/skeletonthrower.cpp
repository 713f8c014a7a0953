/*
 * Keeps a thrower attacking by a job that renews itself: attackLater() sets the timer, and
 * StartAttack() plays the clip and sets it again. The clip's events then show the skull and let it
 * fly.
 */
#include "enemies/skeletons/skeletonthrower.h"
#include "battle/tables.h"
#include "content/sounds/audiomanagergenerated.h"
#include "engine/core/random.h"

namespace Mirk {

void SkeletonThrowerSkull::OnDestroySound() { AudioManagerGenerated::Graveyard_skull_hit.Play(transform()); }

void SkeletonThrower::attackLater(float seconds) {
    seconds += random.range(Properties().TimeLow, Properties().TimeHigh);
    StartAttackToken = CallbackManager::DelayedCallback(this, MID_START_ATTACK, seconds, GameTime);
}
void SkeletonThrower::StartAttack() {
    // Leaves without a new timer, so the attacks end here until OnVisible() starts them again.
    if (!CanAttack() || TimeDelta() >= LastThrow) return;
    AnimationEntry& clip = AnimationController->AttackEntry;
    // If it is busy or under a field, only this throw is skipped.
    if (CurrentAction == ActionEnum::None && Status == FieldType::None) suffer(clip);
    // A clip of 2 seconds and a range of 3 to 5 put the next attempt 5 to 7 seconds away.
    attackLater(clip.Length());
}
void SkeletonThrower::StartFightWithSentry(ISentry& sentry) {
    Skull->setActive(false);
    SkeletonBase::StartFightWithSentry(sentry);
}
void SkeletonThrower::GetSkull() {
    if (CanAttack()) Skull->setActive(true);
}
void SkeletonThrower::Throw() {
    // A hidden skull means no throw, so losing a leg or meeting a sentry in mid-clip stops it.
    if (!CanAttack() || !Skull->active()) return;
    Skull->setActive(false);
    constexpr vec3 hand{0, 3.4f, 0};
    GoblinMinerRock::Throw("Enemies/Arrow_SkeletonThrower", CurrentPosition + hand, PathIndex());
}

void SkeletonThrower::OnCallback(int methodID, float time) {
    if (methodID == MID_START_ATTACK) StartAttack();
    else SkeletonBase::OnCallback(methodID, time);
}
void SkeletonThrower::FreeTokens() {
    SkeletonBase::FreeTokens();
    StartAttackToken.Cancel();
}
void SkeletonThrower::describe(Types& types) {
    auto d = types.add<SkeletonThrower, SkeletonBase>("SkeletonThrower");
    FIELD(d, Skull);
    ACTION(d, GetSkull);
    d.action("ThrowSkull", &SkeletonThrower::Throw);
}

}  // namespace Mirk
