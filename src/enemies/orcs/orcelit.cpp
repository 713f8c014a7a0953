/*
 * Takes an orc from its path to the tower. The leap in leaps_, the kneel in KneelToken and sentry_
 * decide together which speed and clip it has. A leg shot or an ability starts the kneel;
 * OnCallback feeds its bar and ends it, and meanwhile StartMoveAnim does nothing. The death
 * methods lead to fall(), which plays a clip, calls Die and leaves decay() to bring on the corpse
 * when the clip is over.
 */
#include "enemies/orcs/orcelit.h"
#include "battle/ishooter.h"
#include "battle/states.h"
#include "battle/tables.h"
#include "battle/tower/tower.h"
#include "content/sounds/audiomanagergenerated.h"
#include "engine/physics/rigidbody.h"
#include "enemies/effects/decomposition.h"
#include "ui/effects/hpbargui.h"

namespace Mirk {

// ---- on its way

void OrcElit::ResetMovement() {
    // Standing still goes before leaping, so an orc with a sentry gets no FlySpeed even if leaps_
    // is set.
    if (IsKneeling() || sentry_) StopMovement();
    else if (leaps_) SetSpeed(Properties().FlySpeed);
    else BaseEnemy::ResetMovement();
}
void OrcElit::StartMoveAnim(Blend, Start) {
    // Both arguments are ignored. While it kneels nothing is played, or the run would push the
    // kneeling loop aside.
    if (!IsKneeling()) (sentry_ ? AnimationController->AttackDwarfSentry : AnimationController->RunEntry).PlayAnimation(CrossFade, AtOnce);
}
void OrcElit::Idle() {
    if (!IsAlive()) return;
    endKneeling();
    CurrentAction = ActionEnum::Idleing;
    StopMovement();
    AnimationController->IdleEntry.PlayAnimation(CrossFade, AtOnce);
    AnimationController->IdleEntry.Random();
}
void OrcElit::OnJumpStart() {
    // A second call during the same leap changes nothing, so the clips don't start over.
    if (std::exchange(leaps_, true)) return;
    AnimationController->JumpEntry.PlayAnimation(CrossFade, AtOnce);
    AnimationController->FlyEntry.PlayAnimation(CrossFade, Queued);
    ResetMovement();
}
void OrcElit::OnJumpEnd() {
    if (!std::exchange(leaps_, false)) return;
    AnimationController->LandEntry.PlayAnimation(CrossFade, AtOnce);
    AnimationController->RunEntry.PlayAnimation(CrossFade, Queued);
    ResetMovement();
}

// ---- blows

static void grunt() { AudioManagerGenerated::Assets_SoundSFX_MONSTER_Grunt_Hurt_mono_wav.Play(); }

bool OrcElit::Hit(const Blow& blow) { return TowerPlace < 0 && !levelEnded_ && BaseEnemy::Hit(blow); }  // nothing holds back the last blow
void OrcElit::HitHead() { react(AnimationController->HeadHitEntry, AnimationController->DefendHead, AnimationController->LegHeadHitEntry); }
void OrcElit::HitChest() { react(AnimationController->ChestHitEntry, AnimationController->DefendChest, AnimationController->LegChestHitEntry); }
void OrcElit::react(AnimationEntry& running, AnimationEntry& defending, AnimationEntry& kneeling) {
    grunt();
    if (IsKneeling()) {
        kneeling.PlayAnimation(CrossFade, AtOnce);
        AnimationController->LegLoopEntry.PlayAnimation(CrossFade, Queued);
        return;
    }
    // Kept so that endReaction() can stop this clip by name when a fight, the tower or death needs
    // the whole body.
    reaction_ = UseDefend ? &defending : &running;
    AnimationController->Flinch(reaction_->CurrentAnimName());
}
void OrcElit::endReaction() {
    if (reaction_) AnimationController->AnimationComponent->stop(reaction_->CurrentAnimName());
}

void OrcElit::HitLeg() {
    grunt();
    // A further leg shot neither prolongs the kneel nor spawns a second bar; it is only heard.
    if (IsKneeling() || leaps_ || levelEnded_) return;
    const float duration = Properties().StunDuration;
    KneelToken = CallbackManager::PeriodicCallbackInverse(this, MID_KNEEL, MID_RISE, duration, GameTime);
    timer_ = HPBarGUI::Spawn(TimerTransform ? *TimerTransform : transform(), duration, HPBarGUI::blue);
    // Comes after KneelToken is set, because ResetMovement() stops it by asking IsKneeling().
    ResetMovement();
    AnimationController->LegEntry.PlayAnimation(CrossFade, AtOnce);
    AnimationController->LegLoopEntry.PlayAnimation(CrossFade, Queued);
}
void OrcElit::endKneeling() {
    KneelToken.Cancel();
    HPBarGUI::Despawn(timer_);
}

void OrcElit::OnEffectDamage(const Blow& blow) {
    if (Damage(blow.Damage)) DieHead();
}
// Passed on as an ordinary blow, so Hit()'s conditions hold for it too, and its arrow type makes
// DamageModificator() give 3.
void OrcElit::OnExplosion(vec3 point, float, Insist) {
    Hit({.Zone = HitTypeEnum::Head, .Arrow = ArrowType::Explosive, .Blood = point, .Reaction = HitTypeEnum::Chest});
}

// ---- its end

void OrcElit::fall(Clip death) {
    if (!IsAlive()) return;
    // Chosen before Die(), since OnDie() ends the kneel and IsKneeling() would then say no.
    if (IsKneeling()) death = &OrcAnimation::LegDeathEntry;
    endReaction();
    ((*AnimationController).*death).PlayAnimation(CrossFade, AtOnce);
    AudioManagerGenerated::Assets_SoundSFX_MONSTER_Hurt_mono_wav.Play();
    // Killed in mid-leap, it is handed to the physics so that it can drop.
    if (auto* body = get<RigidBody>(); leaps_ && body) body->setKinematic(false);
    Die(LetsArrowsPass);
    LieDown();
    StartCurrentEnumerator(decay(death));
}
Routine OrcElit::decay(Clip death) {
    AnimationEntry& clip = (*AnimationController).*death;
    while (clip.IsPlaying()) co_await nextFrame();
    Decomposition::Spawn("Enemies/OrcCorpse", *this, AnimationController->transform());
}
void OrcElit::OnDie() {
    BaseEnemy::OnDie();
    endKneeling();
}
void OrcElit::OnHitTheGround() { AudioManagerGenerated::Assets_Resources_BundleResources_Internal_Audio_orc_orc_hit_the_ground_wav.Play(); }

// ---- sentry and abilities

void OrcElit::StartFightWithSentry(ISentry& sentry) {
    BaseEnemy::StartFightWithSentry(sentry);
    endReaction();
    StartMoveAnim(CrossFade, AtOnce);
}
void OrcElit::OnSentryDie() {
    // Only the sentry is forgotten here; MID_RISE calls StartMove() later.
    if (IsKneeling()) sentry_ = nullptr;  // it runs on when it rises
    else BaseEnemy::OnSentryDie();
}
// With 100 HP and NonTowerDMG 2 an ability takes 50, so the second one kills. NonTowerDMG is a
// divisor and must not be 0.
int OrcElit::abilityDamage() const { return Properties().HP / NonTowerDMG; }
void OrcElit::hitByAbility() {
    if (IsAlive()) Damage(abilityDamage()) ? DieChest() : HitLeg();
}
bool OrcElit::KillByLightning() {
    hitByAbility();
    return false;
}
bool OrcElit::DieBallista(BaseBehaviourPoolable* bolt) {
    hitByAbility();
    return BaseEnemy::DieBallista(bolt);
}

// ---- at the tower

void OrcElit::StartTowerAnimation(bool) {
    shooter_->Tower().OnDamage(1000, TowerDestroyTypeEnum::JustDamage);  // it is lost; it falls by the blow
    endReaction();
    AnimationController->AttackEntry.PlayAnimation(CrossFade, AtOnce);
}
void OrcElit::ExplodeTower() { shooter_->Tower().OnTowerDestroy(TowerDestroyType); }
void OrcElit::OnFootStep() { AudioManagerGenerated::Assets_Resources_BundleResources_Internal_Audio_orc_orc_footstep_wav.Play(transform()); }

// ---- jobs

void OrcElit::OnCallback(int methodID, float time) {
    switch (methodID) {
    case MID_KNEEL:
        if (timer_) timer_->SetCurrentHP(time * Properties().StunDuration);
        return;
    case MID_RISE:
        // The kneel has to end before StartMove(), as StartMoveAnim() plays nothing while the
        // token runs.
        endKneeling();
        return StartMove();
    }
    BaseEnemy::OnCallback(methodID, time);
}
void OrcElit::FreeTokens() {
    BaseEnemy::FreeTokens();
    leaps_ = false;
    endKneeling();
}

void OrcElit::describe(Types& types) {
    auto d = types.add<OrcElit, BaseEnemy>("OrcElit");
    FIELD(d, AnimationController);
    FIELD(d, TimerTransform);
    FIELD(d, UseDefend);
    FIELD(d, NonTowerDMG);
}

}  // namespace Mirk
