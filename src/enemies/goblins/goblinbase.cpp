#include "enemies/goblins/goblinbase.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "battle/states.h"
#include "battle/tables.h"
#include "battle/tower/tower.h"
#include "content/sounds/audiomanagergenerated.h"
#include "enemies/animationsamples.h"
#include "enemies/effects/dandelion.h"
#include "enemies/effects/decomposition.h"
#include "enemies/fieldtracker.h"
#include "engine/physics/rigidbody.h"

namespace Mirk {

// ---- on its way

void GoblinBase::Reset(int lane, int enemyID) {
    BaseEnemy::Reset(lane, enemyID);
    ForceRun();
}
void GoblinBase::ForceRun() {  // until it is seen: at its plain speed, shield or not
    AnimationController->RunEntry.PlayAnimation(false, false);
    SetPlainSpeed(Properties().RunSpeed);
    moveSpeed_ = ShieldHealth() > 0 ? Properties().WalkSpeed : Properties().RunSpeed;
}
void GoblinBase::OnVisible() {
    if (Status != FieldType::None || CurrentAction != ActionEnum::None) return;
    StartMoveAnim(true, false);
    ResetMovement();
}
void GoblinBase::StartMoveAnim(bool crossFade, bool queued) {
    GoblinBaseAnimation& clips = *AnimationController;
    bool strong = float(Health()) > float(Properties().HP) / 2;
    (ShieldHealth() > 0 ? clips.ShieldWalkEntry : strong ? clips.RunEntry : clips.RunInjuredEntry).PlayAnimation(crossFade, queued);
}
void GoblinBase::Idle() {
    if (!IsAlive()) return;
    StopCurrentEnumerator();
    AnimationController->IdleEntry.PlayAnimation(true, false);
    StopMovement();
    CurrentAction = ActionEnum::Idleing;
}

void GoblinBase::OnJumpStart() {
    if (CurrentAction == ActionEnum::Jumping) return;
    CurrentAction = ActionEnum::Jumping;
    SetSpeed(Properties().FlySpeed > 0 ? fireSign() * Properties().FlySpeed : fireSign() * Properties().RunSpeed);
    AnimationController->JumpEntry.PlayAnimation(true, false);
    AnimationController->FlyEntry.PlayAnimation(true, true);
}
void GoblinBase::OnJumpEnd() {
    if (CurrentAction != ActionEnum::Jumping) return;
    SetSpeed(fireSign() * Properties().RunSpeed);
    StartCurrentEnumerator(suffer(&GoblinBaseAnimation::LandEntry, ActionEnum::PrepareToLand));
}

void GoblinBase::StartFightWithSentry(ISentry& sentry) {
    BaseEnemy::StartFightWithSentry(sentry);
    DieShield(true);
    AnimationController->AttackDwarfSentry.PlayAnimation(true, false);
}

// ---- blows that it survives

static void yelp() { AudioManagerGenerated::Assets_SoundSFX_Goblin_voice_goblin_pain_1_wav.Play(); }

void GoblinBase::HitHead() {
    StopMovement();
    StartCurrentEnumerator(suffer(&GoblinBaseAnimation::HeadHitEntry, ActionEnum::Suffering));
    yelp();
}
void GoblinBase::HitChest() {
    StopMovement();
    StartCurrentEnumerator(suffer(&GoblinBaseAnimation::ChestHitEntry, ActionEnum::Suffering));
    yelp();
}
void GoblinBase::HitLeg() {
    StartCurrentEnumerator(stun());
    yelp();
}

// Plays the clip, and then what its state asks for.
Routine GoblinBase::suffer(Clip which, ActionEnum action) {
    AnimationEntry& clip = (*AnimationController).*which;
    CurrentAction = action;
    clip.PlayAnimation(true, false);
    if (Status == FieldType::Fire) AnimationController->FireRun.PlayAnimation(true, true);
    else if (Status == FieldType::Electric) AnimationController->ElectricEffect.PlayAnimation(true, true);
    else if (Status == FieldType::None) StartMoveAnim(true, true);
    co_await seconds(clip.Length());
    CurrentAction = ActionEnum::None;
    ResetMovement();
}
Routine GoblinBase::stun() {
    GoblinBaseAnimation& clips = *AnimationController;
    CurrentAction = ActionEnum::Suffering;
    StopMovement();
    clips.StunEntry.PlayAnimation(true, false);
    co_await seconds(Properties().StunDuration);
    if (Status == FieldType::None) clips.StunExitEntry.PlayAnimation(true, false), StartMoveAnim(true, true);
    else if (Status == FieldType::Electric) clips.ElectricEffect.PlayAnimation(true, true);
    else if (Status == FieldType::Fire) clips.FireRun.PlayAnimation(true, true);
    co_await seconds(clips.StunExitEntry.Length());
    CurrentAction = ActionEnum::None;
    ResetMovement();
}
void GoblinBase::ArmorHit() {
    if (!AnimationController->ArmorHitEntry.AnimationExist()) return;
    StopMovement();
    StartCurrentEnumerator(armorHit());
}
Routine GoblinBase::armorHit() {
    AnimationEntry& clip = AnimationController->ArmorHitEntry;
    CurrentAction = ActionEnum::Suffering;
    clip.PlayAnimation(false, false);
    StartMoveAnim(true, true);
    co_await seconds(clip.Length());
    ResetMovement();
    CurrentAction = ActionEnum::None;
}

void GoblinBase::DieShield(bool dontPlayAnim) {
    if (!Shield) return;
    BreakShield();
    if (!dontPlayAnim) ArmorHit();
    Shield->Release();
}
void GoblinBase::DieChestShield(bool dontPlayAnim) {
    if (!ChestShield) return;
    if (!dontPlayAnim) ArmorHit();
    ChestShield->Release();
}
void GoblinBase::DieHeadShield(bool dontPlayAnim) {
    if (!HeadShield) return;
    if (!dontPlayAnim) ArmorHit();
    HeadShield->Release();
}

// Its way on the lane, and how far the body part will have moved in the gait that it keeps.
bool GoblinBase::PositionsSampledAtTimeDelta(std::span<const float> times, HitTypeEnum zone, std::span<vec3> into) {
    GoblinBaseAnimation& clips = *AnimationController;
    AnimationEntry* gait = nullptr;
    for (AnimationEntry* entry : {&clips.RunEntry, &clips.RunInjuredEntry, &clips.ShieldWalkEntry, &clips.IdleEntry})
        if (entry->IsPlaying()) gait = entry;
    if (!gait || CurrentAction != ActionEnum::None || Status != FieldType::None) return false;
    auto entries = AnimationSamples::Entries(*Properties().ResourcePath, gait->CurrentAnimName(), zone);
    if (entries.empty()) return false;
    const float now = clips.AnimationComponent->state(gait->CurrentAnimName())->time;
    auto at = [&](float time) { return entries[size_t(std::fmod(time, gait->Length()) / AnimationSamples::Delay) % entries.size()].Position; };
    for (size_t i = 0; i < times.size(); ++i)
        into[i] = PositionAt(TimeDelta() + times[i] * SpeedModifier * Speed()) + clips.transform().rotation() * (at(now + times[i]) - at(now));
    return true;
}

// ---- its end

void GoblinBase::fall(AnimationEntry& clip) {
    StopCurrentEnumerator();
    beginDecomposition(clip);
    AudioManagerGenerated::Assets_SoundSFX_Goblin_voice_goblin_death_1_wav.Play();
}
void GoblinBase::beginDecomposition(AnimationEntry& clip) {
    if (!IsAlive()) return;
    clip.PlayAnimation(true, false);
    if (Status != FieldType::None && Status != FieldType::Fire) return;  // see endStatus
    Die(false);
    deathEntry_ = &clip;
    WaitForAnimationToFinishToken = CallbackManager::OnUpdate(this, MID_WAIT_FOR_ANIMATION_TO_FINISH);
}
void GoblinBase::endStatus() {
    Status = FieldType::None;
    if (IsAlive() && Health() <= 0) fall(AnimationController->ChestEntry);
}

bool GoblinBase::DieWhileJumping(const Blow&) {
    StopMovement();
    StopCurrentEnumerator();
    Die(true);
    AnimationController->FlyDeathEntry.PlayAnimation(true, false);
    if (auto* body = get<RigidBody>()) body->setKinematic(false);
    deathEntry_ = &AnimationController->FlyDeathEntry;
    WaitForAnimationToFinishToken = CallbackManager::OnUpdate(this, MID_WAIT_FOR_ANIMATION_TO_FINISH);
    return true;
}
bool GoblinBase::DieBallista(BaseBehaviourPoolable* bolt) {
    if (Status == FieldType::Frozen) {
        if (bolt) bolt->Despawn(true);
        Hit({.Zone = HitTypeEnum::Effect, .Arrow = ArrowType::Frozen, .Damage = 1000});
        return false;
    }
    BaseEnemy::DieBallista(bolt);
    if (Status == FieldType::Electric) {
        OnEffectDamage({.Zone = HitTypeEnum::Effect, .Arrow = ArrowType::Electric, .Damage = 1000});
        return false;
    }
    fall(AnimationController->BallistaEntry);
    return true;
}
void GoblinBase::OnExplosion(vec3, float, bool force) {
    if (!force) {
        if (!IsAlive() || Status == FieldType::Explosion) return;
        Status = FieldType::Explosion;
    }
    Die(false);
    DieChestShield(true);
    DieHeadShield(true);
    DieShield(true);
    Despawn(false);
}

void GoblinBase::OnBeforeDestroy() {
    BaseEnemy::OnBeforeDestroy();
    if (Transform* head = GetHitTransform(HitTypeEnum::Head, false)) Dandelion::Spawn(head->position());
}

// ---- fire: it turns round and runs home

void GoblinBase::OnFireEffect() {
    if (!IsAlive() || Status == FieldType::Fire) return;
    if (CurrentAction == ActionEnum::Jumping) return void(DieWhileJumping({.Zone = HitTypeEnum::Effect}));
    Status = FieldType::Fire;
    StartCurrentEnumerator(burn());
}
Routine GoblinBase::burn() {
    GoblinBaseAnimation& clips = *AnimationController;
    StopMovement();
    clips.FireStop.PlayAnimation(true, false);
    clips.FireRun.PlayAnimation(true, true);
    co_await seconds(clips.FireStop.Length() - clips.FireRun.CrossfadeDuration);
    SetSpeed(0);
    turnFrom_ = transform().rotation();
    turnTo_ = turnFrom_ * turnAbout({0, 1, 0}, 180);
    DieShield(true);
    OnTurnToken = CallbackManager::PeriodicCallback(this, MID_ON_TURN, FireDelay);
}
void GoblinBase::turnRound(float share) {
    transform().setRotation(blend(turnFrom_, turnTo_, share));
    if (share >= 0.35f) SetSpeed(-Properties().RunSpeed);
}
void GoblinBase::OnFireDeath() {
    StopCurrentEnumerator();
    beginDecomposition(AnimationController->FireDeath);
}

// ---- lightning and ice

void GoblinBase::OnElectricEffectStart(bool force) {
    if (!IsAlive() || (Status != FieldType::None && !force)) return;
    Status = FieldType::Electric;
    DieChestShield(true);
    DieHeadShield(true);
    DieShield(true);
    AnimationController->ElectricEffect.PlayAnimation(true, false);
    SetSpeed(Properties().ElectricSpeed);
}
void GoblinBase::OnElectricEffectEnd() {
    if (!IsAlive() || Status != FieldType::Electric || GameControl::Instance->FieldTracker->Query(*this, FieldType::Electric)) return;
    endStatus();
    if (!IsAlive()) return;
    StartMoveAnim(true, false);
    ResetMovement();
}

void GoblinBase::OnFrozenEffectStart() {
    if (!IsAlive() || (Status != FieldType::None && Status != FieldType::Electric)) return;
    StopCurrentEnumerator();
    Status = FieldType::Frozen;
    speedBefore_ = Speed();
    FrozenEffectToken = CallbackManager::PeriodicCallback(this, MID_FROZEN_EFFECT_START, FrostTime);
}
void GoblinBase::OnFrozenEffectEnd() {
    FieldTracker& fields = *GameControl::Instance->FieldTracker;
    if (!IsAlive() || Status != FieldType::Frozen || fields.Query(*this, FieldType::Frozen)) return;
    FrozenEffectToken.Cancel();        // the ice may have gone before it had closed
    CurrentAction = ActionEnum::None;  // what it has interrupted is over
    endStatus();
    if (!IsAlive()) return freeze(0, 1);
    if (fields.Query(*this, FieldType::Electric)) OnElectricEffectStart(false);
    else ResetMovement(), StartMoveAnim(true, false);
    speedBefore_ = Speed();
    FrozenEffectToken = CallbackManager::PeriodicCallback(this, MID_FROZEN_EFFECT_END, FrostTime);
}
void GoblinBase::freeze(float speed, float thawed) {
    SetPlainSpeed(speed);
    AnimationController->SetSpeed(thawed);
    AnimationController->Paint("_Level", vec4(lerp(FrozenEnd, FrozenStart, thawed)));
}

// ---- at the tower

void GoblinBase::StartTowerAnimation(bool playAnim) {
    Tower& tower = shooter_->Tower();
    if (TowerDestroyType != TowerDestroyTypeEnum::Normal) return tower.OnDamage(1000, TowerDestroyType);
    if (!playAnim) return;
    switch (tower.EnemiesOnTower().size()) {
    case 1: return OnTowerEntry1();
    case 2: return OnTowerEntry2();
    case 3: return OnTowerEntry3();
    }
}
void GoblinBase::OnTowerEntry1() { StartCurrentEnumerator(climb(&GoblinBaseAnimation::Tower1Entry, &GoblinBaseAnimation::Tower1IdleEntry)); }
void GoblinBase::OnTowerEntry2() { StartCurrentEnumerator(climb(&GoblinBaseAnimation::Tower2Entry, &GoblinBaseAnimation::Tower2IdleEntry)); }
void GoblinBase::OnTowerEntry3() {
    AnimationController->Tower3Entry.PlayAnimation(false, false);
    AnimationController->GameOverEntry.PlayAnimation(true, true);
}
Routine GoblinBase::climb(Clip which, Clip after) {
    AnimationEntry& clip = (*AnimationController).*which;
    CurrentAction = ActionEnum::Climbing;
    clip.PlayAnimation(false, false);
    ((*AnimationController).*after).PlayAnimation(true, true);
    while (clip.IsPlaying()) co_await nextFrame();
    co_await seconds(0.3f);
    CurrentAction = ActionEnum::None;
}

void GoblinBase::OnSlide() {
    Die(true);
    Status = FieldType::Tar;
    AnimationController->TarSlideEntry.PlayAnimation(true, false);
}
void GoblinBase::OnTarDeath(int place) {
    Die(true);
    if (place == 0) AnimationController->Tower1BurnEntry.PlayAnimation(true, false);
    if (place == 1) AnimationController->Tower2BurnEntry.PlayAnimation(true, false);
}
void GoblinBase::OnTurnBlack() { AnimationController->Paint("_TintColor", vec4(0.2f, 0.17f, 0.22f, 1)); }

// ---- jobs

void GoblinBase::OnCallback(int methodID, float time) {
    switch (methodID) {
    case MID_ON_TURN: return turnRound(time);
    case MID_FROZEN_EFFECT_START: return freeze(speedBefore_ * (1 - std::min(time * 1.2f, 1.f)), 1 - time);
    case MID_FROZEN_EFFECT_END: return freeze(speedBefore_ * time, time);
    case MID_WAIT_FOR_ANIMATION_TO_FINISH:
        if (deathEntry_->IsPlaying()) return;
        WaitForAnimationToFinishToken.Cancel();
        if (NeedDecomposition()) Decomposition::Spawn(*this, AnimationController->transform());
        return;
    }
    BaseEnemy::OnCallback(methodID, time);
}
void GoblinBase::FreeTokens() {
    BaseEnemy::FreeTokens();
    OnTurnToken.Cancel();
    FrozenEffectToken.Cancel();
    WaitForAnimationToFinishToken.Cancel();
}

void GoblinBase::describe(Types& types) {
    auto d = types.add<GoblinBase, BaseEnemy>("GoblinBase");
    FIELD(d, AnimationController);
    FIELD(d, Shield);
    FIELD(d, ChestShield);
    FIELD(d, HeadShield);
}

}  // namespace Mirk
