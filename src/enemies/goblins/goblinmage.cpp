/*
 * Walks the mage to its place, where it stops and throws fire balls by a chain of delayed jobs,
 * each starting the next. Its shield isn't up from the start: whatever strikes it calls
 * ActivateShield first, so even the first blow meets the bubble. When the shield's health is used
 * up, DieShield ends walking and casting for good, and after one last clip the mage disappears.
 * BehaviourType and isShieldDead_ steer all this, and Pace and Gait read them.
 */
#include "enemies/goblins/goblinmage.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "battle/level/pathcontroller.h"
#include "battle/tables.h"
#include "content/sounds/audiomanagergenerated.h"
#include "economy/rewards/dailymissionmanager.h"
#include "enemies/effects/hiteffect.h"
#include "enemies/effects/passingparticles.h"
#include "enemies/goblins/goblinmagefireball.h"
#include "ui/effects/hpbargui.h"

namespace Mirk {

using enum GoblinMage::MageBehaviourStatesEnum;

// ---- on its way, and where it casts

void GoblinMage::Reset(int lane, int enemyID) {
    // The shield and the behaviour are put back before the base's Reset, so that a Pace or Gait
    // asked for in there doesn't answer from an earlier life.
    Shield->setActive(false);
    isShieldActive_ = isShieldDead_ = false;
    BehaviourType = Walking;
    const LevelPathways& places = GameControl::Instance->PathController->CurrentPathways();
    // The farther of both points counts: with 0.3 and 0.5 it walks on until it is past 0.5.
    currentDelta_ = std::max(places.OffScreenPoints.at(size_t(lane)), places.GoblinMagePoints.at(size_t(lane)));
    GoblinBase::Reset(lane, enemyID);
}
void GoblinMage::ForceRun() { AnimationController->ShieldWalkEntry.PlayAnimation(HardCut, AtOnce); }
float GoblinMage::Pace() const { return BehaviourType == Attacking || isShieldDead_ ? 0 : GoblinBase::Pace(); }
AnimationEntry* GoblinMage::Gait() {
    // A jump begun before it stopped keeps the base's clips, or it would stand idle in the air.
    return (BehaviourType == Attacking || isShieldDead_) && CurrentAction != ActionEnum::Jumping ? &AnimationController->IdleEntry : GoblinBase::Gait();
}
void GoblinMage::OnUpdate(float seconds) {
    GoblinBase::OnUpdate(seconds);
    if (!IsAlive() || TimeDelta() <= currentDelta_ || BehaviourType != Walking || isShieldDead_) return;
    // The place is reached only once, so the update has nothing left to watch for.
    OnUpdateToken.Cancel();
    BehaviourType = Attacking;
    ResetMovement();
    // In any other action the clip under way is left alone; suffer, for one, goes on to the gait
    // by itself.
    if (CurrentAction == ActionEnum::None) StartMoveAnim(CrossFade, AtOnce);
    waitForAttack(FIRST_ATTACK_MIN_DELAY, FIRST_ATTACK_MAX_DELAY);
}
void GoblinMage::waitForAttack(float from, float to) {
    StartAttackToken = CallbackManager::DelayedCallback(this, MID_START_ATTACK, random.range(from, to), GameTime);
}
void GoblinMage::startAttack() {
    // Returning here also ends the chain, as the next attack is only ordered at the bottom.
    if (!IsAlive() || isShieldDead_ || levelEnded_) return;
    AnimationController->Attack.PlayAnimation(CrossFade, AtOnce);
    AudioManagerGenerated::Battle_spell.Play(transform());
    StartMoveAnim(CrossFade, Queued);
    waitForAttack(ATTACK_MIN_DELAY, ATTACK_MAX_DELAY);
}
void GoblinMage::OnAttack() {
    // The ball is thrown apart from startAttack, which only begins the clip; by now the mage or
    // the archer may be dead, or the level over.
    if (!IsAlive() || levelEnded_ || !shooter_->IsAlive()) return;
    // Only the height is taken from the hand, and 0 without one; the rest is the mage's place on
    // the lane.
    const float hand = AttackTransform ? AttackTransform->position().y - CurrentPosition.y : 0;
    GoblinMageFireBall::Spawn(CurrentPosition + vec3(0, hand, 0), shooter_->Position());
}
void GoblinMage::Idle() {
    GoblinBase::Idle();
    StartAttackToken.Cancel();
    hideShield();
}

// ---- its shield

void GoblinMage::ActivateShield() {
    // Called at every blow, but it raises the shield once in a life, and not at all if there is no
    // shield health.
    if (!IsAlive() || isShieldActive_ || isShieldDead_ || ShieldHealth() <= 0) return;
    isShieldActive_ = true;
    Shield->setActive(true);
    shieldHPGUI_ = HPBarGUI::Spawn(ShieldHPTransform ? *ShieldHPTransform : transform(), float(Properties().ShieldHP), HPBarGUI::blue);
    shieldLoop_ = AudioManagerGenerated::Assets_Resources_BundleResources_Internal_Audio_shield_loop_wav.Play(transform());
    // In the air the shield comes up without the Defend clip, which would break off the jump.
    if (CurrentAction != ActionEnum::Jumping) StartCurrentEnumerator(suffer(&GoblinBaseAnimation::Defend, ActionEnum::Suffering, CrossFade));
}
void GoblinMage::UpdateShieldUI() {
    if (shieldHPGUI_) shieldHPGUI_->SetCurrentHP(float(std::max(ShieldHealth(), 0)));
}
void GoblinMage::strikeShield(int damage) {
    shieldHealth_ = Subtract(shieldHealth_, damage);
    UpdateShieldUI();
    if (shieldHealth_ <= 0) DieShield(Felt);
    else HitShield();
}
void GoblinMage::hideShield() {
    HPBarGUI::Despawn(shieldHPGUI_);
    shieldLoop_.Stop(0.1f);
    Shield->setActive(false);
}
void GoblinMage::DieShield(Loss) {
    if (isShieldDead_ || !IsAlive()) return;
    // Set first: from here on a second call returns, Pace gives 0 and IsShieldActive is false.
    isShieldDead_ = true;
    BreakShield();
    hideShield();
    // A routine still running would go on to its gait and play over the WatchOut clip.
    StopCurrentEnumerator();
    StartAttackToken.Cancel();
    StopMovement();
    AnimationController->WatchOut.PlayAnimation(HardCut, AtOnce);
    DisappearToken = CallbackManager::DelayedCallback(this, MID_DISAPPEAR, AnimationController->WatchOut.Length(), GameTime);
}
void GoblinMage::disappear() {
    DailyMissionManager::Consume(Properties().KillType, 1);  // he pays nothing, but has been stopped
    PassingParticles::Spawn("Effects/GoblinMageTeleportEffect", transform().position() + vec3(0, 1.4f, 0));
    AudioManagerGenerated::Assets_Resources_BundleResources_Internal_Audio_magic_powder_explosion_wav.Play();
    // The finish is reported before Despawn, while the mage is still in play.
    OnFinished(FinishStateEnum::Disappeared);
    Despawn();
}
void GoblinMage::OnDie() {
    GoblinBase::OnDie();
    hideShield();
    StartAttackToken.Cancel();
    // Whoever dies during the WatchOut clip must not disappear as well, or it would be finished
    // twice.
    DisappearToken.Cancel();
}

// ---- what strikes it

bool GoblinMage::Hit(const Blow& blow) {
    if (blow.Zone == HitTypeEnum::Effect && blow.Arrow == ArrowType::Fire) return false;  // it plays with fire
    ActivateShield();
    return GoblinBase::Hit(blow);
}
void GoblinMage::OnEffectDamage(const Blow& blow) {
    ActivateShield();
    // The shield takes the whole damage and nothing passes through: with 3 left, a blow of 5
    // breaks it and costs the mage no health.
    if (IsShieldActive()) strikeShield(blow.Damage);
    else if (Damage(blow.Damage)) DieHead();
}
bool GoblinMage::DieWhileJumping(const Blow& blow) {
    // In mid-jump only a blow on the shield counts. With a ShieldDMG of 10 a normal arrow takes
    // 10, any other 50.
    if (blow.Zone == HitTypeEnum::Shield) strikeShield(DamageModificator(blow.Arrow) * Properties().ShieldDMG);
    return false;
}
void GoblinMage::OnExplosion(vec3 point, float force, Insist insist) {
    ActivateShield();
    if (IsShieldActive()) strikeShield(SPECIAL_ARROW_DAMAGE_MULTIPLICATOR * Properties().ShieldDMG);
    else GoblinBase::OnExplosion(point, force, insist);
}

Transform* GoblinMage::GetHitTransform(HitTypeEnum zone, bool isCannon) {
    // Aimed at is the bubble until it is broken, even while it isn't raised yet, since the hit
    // itself will raise it.
    return !isShieldDead_ && IsAlive() ? &Shield->transform() : GoblinBase::GetHitTransform(zone, isCannon);
}
void GoblinMage::OnCannonBulletHit(HitTypeEnum zone, vec3 position) {
    GoblinBase::OnCannonBulletHit(zone, position);
    if (!isShieldDead_) HitEffect::OnHit(HitEffectTypeEnum::Shield, position);
}
void GoblinMage::StartFightWithSentry(ISentry& sentry) {
    BaseEnemy::StartFightWithSentry(sentry);
    DieShield(Unfelt);  // it leaves
}
// A quarter of the full shield, not of what is left, rounded down: of 50 each strike takes 12, so
// four leave 2 and the fifth breaks it.
void GoblinMage::strikeByAbility() { strikeShield(int(float(Properties().ShieldHP) * NON_TOWER_DAMAGE_MULTIPLICATOR)); }
bool GoblinMage::KillByLightning() {
    ActivateShield();
    if (!IsShieldActive()) return GoblinBase::KillByLightning();
    strikeByAbility();
    return false;
}
bool GoblinMage::DieBallista(BaseBehaviourPoolable* bolt) {
    ActivateShield();
    if (!IsShieldActive()) return GoblinBase::DieBallista(bolt);
    strikeByAbility();
    if (bolt) {
        // The effect needs the bolt's position, so it comes before the bolt goes back to the pool.
        HitEffect::OnHit(HitEffectTypeEnum::Shield, bolt->transform().position());
        bolt->Despawn();
    }
    return false;
}

// ---- jobs

void GoblinMage::OnCallback(int methodID, float time) {
    if (methodID == MID_START_ATTACK) return startAttack();
    if (methodID == MID_DISAPPEAR) return disappear();
    GoblinBase::OnCallback(methodID, time);
}
void GoblinMage::FreeTokens() {
    GoblinBase::FreeTokens();
    // Jobs left over would let a mage from the pool attack or vanish in its next life.
    StartAttackToken.Cancel();
    DisappearToken.Cancel();
    HPBarGUI::Despawn(shieldHPGUI_);
    shieldLoop_.Stop();
}

void GoblinMage::describe(Types& types) {
    auto d = types.add<GoblinMage, GoblinBase>("GoblinMage");
    FIELD(d, Shield);
    FIELD(d, ShieldHPTransform);
    FIELD(d, AttackTransform);
}

}  // namespace Mirk
