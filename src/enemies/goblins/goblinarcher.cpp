/*
 * Makes a goblin shoot while it walks. OnUpdate counts the time and starts the attack clip, and
 * OnAttack sends the arrow off. Whatever else needs the body goes through lowerBow first.
 */
#include "enemies/goblins/goblinarcher.h"
#include "content/sounds/audiomanagergenerated.h"
#include "content/tables/enemydatabase.h"
#include "enemies/goblins/goblinarcherarrow.h"

namespace Mirk {

void GoblinArcher::Reset(int lane, int enemyID) {
    GoblinBase::Reset(lane, enemyID);
    shieldHealth_ = 10;  // it has none: this keeps it walking, whatever strikes it
    attackTimer_ = 0;
    if (AnimationState* attack = AnimationController->Attack.State()) attack->layer = 1;
}
void GoblinArcher::ForceRun() {
    GoblinBase::ForceRun();
    // GoblinBase has just set the run speed as the plain speed, so this must come after it.
    moveSpeed_ = Properties().WalkSpeed;
    SetPlainSpeed(moveSpeed_);
}
void GoblinArcher::OnFireEffect() {
    GoblinBase::OnFireEffect();
    shieldHealth_ = 0;
}

void GoblinArcher::lowerBow() {
    if (AnimationController->Attack.IsPlaying()) AnimationController->AnimationComponent->stop(AnimationController->Attack.CurrentAnimName());
}
void GoblinArcher::ResetMovement() {
    GoblinBase::ResetMovement();
    // Ice is left out on purpose: a frozen archer keeps its bow raised, as its clips only slow
    // down with its warmth.
    if (CurrentAction != ActionEnum::None || sentry_ || (Status != FieldType::None && Status != FieldType::Frozen)) lowerBow();
}
void GoblinArcher::StartTowerAnimation(bool playAnim) {
    lowerBow();
    GoblinBase::StartTowerAnimation(playAnim);
}
void GoblinArcher::OnDie() {
    lowerBow();
    GoblinBase::OnDie();
}

void GoblinArcher::OnUpdate(float seconds) {
    GoblinBase::OnUpdate(seconds);
    attackTimer_ += seconds;
    // The timer runs on while it is not free, so after a long stun it may shoot at once. A fresh
    // one waits more than 3 seconds, even if it has passed 0.4 of its lane.
    const bool isFree = IsAlive() && CurrentAction == ActionEnum::None && Status == FieldType::None && !sentry_;
    if (isFree && attackTimer_ > AttackInterval && TimeDelta() > FirstShot && TimeDelta() < LastShot) startAttack();
}
void GoblinArcher::startAttack() {
    attackTimer_ = 0;
    AnimationController->Attack.PlayAnimation(CrossFade, AtOnce);
}
void GoblinArcher::OnAttack() {
    if (!IsAlive() || levelEnded_) return;
    constexpr vec3 bow{0, 1.4f, 0};
    GoblinArcherArrow::Spawn("Enemies/Arrow_GoblinArcher", CurrentPosition + bow, PathIndex());
    AudioManagerGenerated::Assets_Resources_SoundSFX_BOW_Release_Arrow_mono_wav.Play(transform());
}

void GoblinArcher::describe(Types& types) { types.add<GoblinArcher, GoblinBase>("GoblinArcher"); }

}  // namespace Mirk
