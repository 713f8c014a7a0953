/*
 * Keeps a skeleton's condition in a few fields (lost_, CurrentAction, Status, leap_, warmth_) and
 * derives both its speed and its looping clip from them. Blows enter through Hit(), which either
 * takes off the zone that was struck or ends in Die(). Whoever changes the state must call move()
 * for the speed and StartMoveAnim() for the clip; ResetMovement() does both. Frost, leaps, door
 * damage and the end of a stagger are timed jobs that come back through callbacks, and OnDie()
 * cancels them before the bones come apart.
 */
#include "enemies/skeletons/skeletonbase.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "battle/lanes.h"
#include "battle/states.h"
#include "battle/tables.h"
#include "battle/tower/tower.h"
#include "content/sounds/audiomanagergenerated.h"
#include "enemies/effects/dandelion.h"
#include "enemies/effects/passingparticles.h"
#include "enemies/fields/fieldtracker.h"

namespace Mirk {

using enum HitTypeEnum;

// ---- what can be seen of its state

float SkeletonBase::pace() const {
    const EnemyData& p = Properties();
    // Asked first, so that a leap once begun carries on even if the level ends or a sentry turns
    // up. leap_ scales it while it pushes off.
    if (CurrentAction == ActionEnum::Jumping) return p.FlySpeed * leap_;
    if (levelEnded_ || sentry_ || TowerPlace >= 0 || CurrentAction == ActionEnum::Suffering) return 0;
    if (!Has(LegLeft)) return p.CreepingSpeed;
    // Each lost part adds the modifier once: with WalkSpeed 1 and a modifier of 0.2, one without
    // head and arms walks at 1.4. Has() knows only what was dropped, so one that never bore a
    // shield gets nothing for it.
    return p.WalkSpeed + p.PartLostSpeedModifier * float(!Has(Head) + !Has(Shield) + !Has(ArmLeft));
}
void SkeletonBase::move() {
    SetSpeed(pace());
    // At warmth 0.5 this leaves 0.4 of the speed, and from about 0.17 down nothing, while the clip
    // still plays at the warmth itself.
    SetPlainSpeed(Speed() * std::max(0.f, 1.2f * warmth_ - 0.2f));  // it stands before it is stiff
    AnimationController->SetSpeed(warmth_);
}
AnimationEntry& SkeletonBase::loop() {
    SkeletonBaseAnimation& clips = *AnimationController;
    const bool legs = Has(LegLeft);
    // The order is that of KnockOnDoor(): arms first, then the head, then the body, so that clip
    // and star agree.
    if (TowerPlace >= 0 && !levelEnded_) {
        if (!legs) return clips.AttackDoorNoLegEntry;
        return Has(ArmLeft) ? clips.AttackDoorArmEntry : Has(Head) ? clips.AttackDoorHeadEntry : clips.AttackDoorBodyEntry;
    }
    // Comes before sentry, leap and idle, because those clips need legs.
    if (!legs) return clips.CreepingEntry;
    if (sentry_) return clips.AttackDwarfSentry;
    return CurrentAction == ActionEnum::Jumping ? clips.FlyEntry : levelEnded_ ? clips.IdleEntry : clips.WalkEntry;
}
void SkeletonBase::StartMoveAnim(Blend blend, Start start) { loop().PlayAnimation(blend, start); }

// ---- on its way

void SkeletonBase::ResetMovement() {
    // Must be cleared before move(), since pace() gives 0 to one that suffers.
    if (CurrentAction == ActionEnum::Suffering) CurrentAction = ActionEnum::None;
    move();
    StartMoveAnim(CrossFade, Queued);
}
void SkeletonBase::StartMoveOnReset() {
    StartMoveAnim(HardCut, AtOnce);  // nothing that waits comes after the pose in which it was made
    BaseEnemy::StartMoveOnReset();
}
void SkeletonBase::suffer(AnimationEntry& clip) {
    // A leap stays a leap: struck in the air, it plays the clip but keeps its flying speed.
    if (CurrentAction == ActionEnum::None) CurrentAction = ActionEnum::Suffering;
    move();
    clip.PlayAnimation(CrossFade, AtOnce);
    constexpr float early = 0.15f;  // it is on its feet by then
    // A second blow starts the wait anew; otherwise the first job would set it walking in the
    // middle of the new clip. A clip of 1 second holds it for 0.85.
    ResetMovementToken.Cancel();
    ResetMovementToken = CallbackManager::DelayedCallback(this, MID_RESET_MOVEMENT, clip.Length() - early, GameTime);
}
void SkeletonBase::Idle() {
    if (!IsAlive()) return;
    move();
    if (Has(LegLeft)) StartMoveAnim(CrossFade, AtOnce), AnimationController->IdleEntry.Random();
    else AnimationController->AnimationComponent->stop();
}
void SkeletonBase::DigOut() { suffer(AnimationController->Dig); }

void SkeletonBase::OnJumpStart() {
    if (CurrentAction == ActionEnum::Jumping || Status == FieldType::Frozen) return;
    CurrentAction = ActionEnum::Jumping;
    constexpr float pushesOff = 0.6f;
    IncreaseSpeedToken = CallbackManager::PeriodicCallback(this, MID_INCREASE_SPEED, pushesOff);
    // Without legs it still gets the flying speed, but goes on with the creeping clip.
    if (!Has(LegLeft)) return;
    AnimationController->JumpEntry.PlayAnimation(CrossFade, AtOnce);
    StartMoveAnim(CrossFade, Queued);
}
void SkeletonBase::OnJumpEnd() {
    if (CurrentAction != ActionEnum::Jumping) return;
    // Set before ResetMovement(), or pace() and loop() would still see a leap.
    CurrentAction = ActionEnum::None;
    IncreaseSpeedToken.Cancel();
    if (Has(LegLeft)) AnimationController->LandEntry.PlayAnimation(CrossFade, AtOnce);
    ResetMovement();
}
void SkeletonBase::OnFootStep() { AudioManagerGenerated::Graveyard_skeleton_footstep.Play(transform()); }

bool SkeletonBase::PositionsSampledAtTimeDelta(std::span<const float> times, HitTypeEnum, std::span<vec3> into) {
    // With false, into is left untouched. Otherwise it must have room for at least as many places
    // as there are times.
    if (!AnimationController->PredictableEntry()) return false;
    for (size_t i = 0; i < times.size(); ++i) into[i] = PositionAt(TimeDelta() + times[i] * SpeedModifier * Speed());
    return true;
}

// ---- blows

bool SkeletonBase::Hit(const Blow& blow) {
    if (!IsAlive()) return false;
    bool falls = blow.Arrow == ArrowType::Spade;
    if (!falls && blow.Zone != Effect) {
        // Taken before anything comes off, so this asks what was left when the blow came. With
        // arms and legs gone, a hit on the head is the last; with the arms still on, it costs only
        // the head.
        const bool head = Has(Head), arms = Has(ArmLeft), legs = Has(LegLeft);
        switch (blow.Zone) {
        case Head: falls = !arms && !legs; break;
        case LegLeft: case LegRight: falls = !arms && !head; break;
        case ArmLeft: case ArmRight: falls = !head && !legs; break;
        default: falls = blow.Zone == Chest;
        }
        // Frozen, it breaks at a blow on whatever zone, shields included; an Effect blow doesn't
        // get here.
        falls |= Status == FieldType::Frozen;
    }
    if (!falls) {
        switch (blow.Zone) {
        case Head: HitHead(); break;
        case LegLeft: case LegRight: HitLeg(); break;
        case ArmLeft: case ArmRight: HitArm(); break;
        case Shield: HitShield(); break;
        case ChestShield: HitChestShield(); break;
        case HeadShield: HitHeadShield(); break;
        default: break;
        }
        constexpr float inMidLeap = 1.8f;  // over the gap of the far lanes: without legs it doesn't land
        // Asked after the drop, so legs lost to this very blow count as well.
        falls = !Has(LegLeft) && PathIndex() <= 1 && transform().position().y > inMidLeap;
    }
    if (falls) Die(LetsArrowsPass);
    return false;
}

bool SkeletonBase::drop(HitTypeEnum zone) {
    // Has() comes first, so that Lose() isn't called again for a zone already gone. Only a
    // successful loss is noted: a zone of value 3 sets bit 3, which adds 8 to lost_.
    if (!Has(zone) || !Lose(zone)) return false;
    lost_ |= 1 << int(zone);
    return true;
}
void SkeletonBase::HitHead() {
    HitHeadShield();
    if (drop(Head)) stagger();
}
void SkeletonBase::HitArm() {
    if (!drop(ArmLeft)) return;
    // The pair goes together, but the rest of the code asks only for the left one.
    drop(ArmRight);
    OnArmLost();
    stagger();
}
void SkeletonBase::HitShield() {
    if (drop(Shield)) stagger();
}
void SkeletonBase::HitLeg() {
    // CanFightWithSentry() demands legs, so losing them in a fight is the end.
    if (sentry_) return Die(LetsArrowsPass);
    if (!drop(LegLeft)) return;
    drop(LegRight);
    OnLegLost();
    ResetMovement();
    // ResetMovement() has only queued the creeping clip; this brings it on without waiting for the
    // walk or stagger to finish.
    StartMoveAnim(CrossFade, AtOnce);
    rattle();
}
void SkeletonBase::stagger() {
    if (!Has(LegLeft)) return;
    suffer(AnimationController->Hit);
    rattle();
}
void SkeletonBase::rattle() {
    AudioManagerGenerated::Graveyard_skeleton_hit.Play(transform());
    AudioManagerGenerated::Graveyard_skeleton_impact.Play(transform());
}

void SkeletonBase::StartFightWithSentry(ISentry& sentry) {
    BaseEnemy::StartFightWithSentry(sentry);
    StartMoveAnim(CrossFade, AtOnce);
}
void SkeletonBase::OnSentryHit() {
    if (!IsAlive()) return;
    // From a whole skeleton the first hit takes the head and the second one kills. One that comes
    // without head or arms falls at the first.
    if (!Has(Head) || !Has(ArmLeft)) return Die(LetsArrowsPass);
    HitHeadShield();
    drop(Head);
    rattle();
}

// ---- ice and explosions; nothing else that lies on the lanes does them any harm

void SkeletonBase::warm(float warmth) {
    warmth_ = warmth;
    // Warmth 1 paints FrozenStart and 0 paints FrozenEnd. move() then brings speed and clip rate
    // into line.
    AnimationController->Paint("_Level", vec4(lerp(FrozenEnd, FrozenStart, warmth)));
    move();
}
void SkeletonBase::OnFrozenEffectStart() {
    if (!IsAlive() || Status != FieldType::None) return;
    Status = FieldType::Frozen;
    FrozenEffectToken = CallbackManager::PeriodicCallback(this, MID_FROZEN_EFFECT_START, FrostTime);
}
void SkeletonBase::OnFrozenEffectEnd() {
    // Leaving one ice field doesn't thaw it while the tracker still finds it in another.
    if (!IsAlive() || Status != FieldType::Frozen || GameControl::Instance->FieldTracker->Query(*this, FieldType::Frozen)) return;
    // From here on blows take off single parts again, though its warmth needs FrostTime to return.
    Status = FieldType::None;
    FrozenEffectToken.Cancel();
    FrozenEffectToken = CallbackManager::PeriodicCallback(this, MID_FROZEN_EFFECT_END, FrostTime);
}
void SkeletonBase::OnExplosion(vec3 point, float, Insist) {
    if (!IsAlive()) return;
    // Set before Die(), because OnDie() reads it to leave out FallApart(); FlyApart() below
    // scatters the bones instead.
    Status = FieldType::Explosion;
    Die(LetsArrowsPass);
    constexpr float force = 400;  // bones are light
    FlyApart(point, force);
}

// ---- at the tower

void SkeletonBase::StartTowerAnimation(bool) {
    // For these types the tower gets one great damage at once; there is no knocking and no
    // repeating job.
    if (TowerDestroyType != TowerDestroyTypeEnum::Normal) {
        if (!MarkedAsDead) shooter_->Tower().OnDamage(1000, TowerDestroyType);
        return;
    }
    lane_ = middleLane;  // there the door is: arrows on its lane meet them
    UpdateColliders();
    move();
    // The damage comes from this job each second, apart from the clip event that shows the knock.
    // One marked as dead still plays the clip but does no harm.
    if (!MarkedAsDead) OnDamageTowerToken = CallbackManager::RepeatCallback(this, MID_ON_DAMAGE_TOWER, 1, GameTime);
    StartMoveAnim(CrossFade, AtOnce);
}
void SkeletonBase::KnockOnDoor() {
    Transform* limb = GetHitTransform(Has(ArmLeft) ? ArmRight : Has(Head) ? Head : Chest);
    if (limb) PassingParticles::Spawn("Effects/Door_Knock_Effect_Star", limb->position());
    shooter_->Tower().HitAnimation();
}
void SkeletonBase::MarkAsDead() {
    BaseEnemy::MarkAsDead();
    OnDamageTowerToken.Cancel();
}

// ---- its end

void SkeletonBase::OnDie() {
    BaseEnemy::OnDie();
    if (Transform* chest = GetHitTransform(Chest)) PassingParticles::Spawn("Effects/Skeleton_Death_Effect", chest->position());
    AudioManagerGenerated::Graveyard_skeleton_death.Play(transform());
    AudioManagerGenerated::Graveyard_skeleton_scream.Play(transform());
    // Otherwise jobs still under way, such as thawing or the end of a stagger, could set speed and
    // clips on a body that is falling apart.
    FreeTokens();
    AnimationController->AnimationComponent->stop();
    if (Status != FieldType::Explosion) FallApart();
}
void SkeletonBase::OnBeforeDestroy() {
    BaseEnemy::OnBeforeDestroy();
    if (Transform* head = GetHitTransform(Head)) Dandelion::Spawn(head->position());
}
void SkeletonBase::OnLevelEnded(LevelEndType end) {
    BaseEnemy::OnLevelEnded(end);
    OnDamageTowerToken.Cancel();
    // The base call comes first, as pace() and loop() go by levelEnded_.
    if (TowerPlace >= 0) Idle();  // each knock would hang the broken door back in, and be heard over the result
}

// ---- jobs

void SkeletonBase::OnCallback(int methodID, float time) {
    switch (methodID) {
    case MID_GET_TO_FINAL_POSITION: {
        // Places 0, 1, 2, 3, 4 give steps 0, 1, -1, 2, -2, so place 3 ends 2.2 from the middle. It
        // slides there as time goes to 1, and the base class still gets the callback afterwards.
        const int step = (TowerPlace + 1) / 2 * (TowerPlace % 2 ? 1 : -1);  // in the middle, before it, behind it...
        AnimationController->transform().setLocalPosition({0, 0, float(step) * BesideEachOther * time});
        break;
    }
    case MID_ON_DAMAGE_TOWER: return shooter_->Tower().OnDamage(Properties().DamageToTower, TowerDestroyType);
    case MID_INCREASE_SPEED: leap_ = time; return move();
    case MID_FROZEN_EFFECT_START: return warm(1 - time);
    case MID_FROZEN_EFFECT_END: return warm(time);
    }
    BaseEnemy::OnCallback(methodID, time);
}
void SkeletonBase::FreeTokens() {
    BaseEnemy::FreeTokens();
    OnDamageTowerToken.Cancel();
    IncreaseSpeedToken.Cancel();
    FrozenEffectToken.Cancel();
}

void SkeletonBase::describe(Types& types) {
    auto d = types.add<SkeletonBase, BaseEnemy>("SkeletonBase");
    FIELD(d, AnimationController);
    // The clips call KnockOnDoor() by this string, so it must match the name of their event.
    d.action("SkeletonKnockEffect", &SkeletonBase::KnockOnDoor);
}

}  // namespace Mirk
