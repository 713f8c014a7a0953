#include "enemies/goblins/goblinbase.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/lanes.h"
#include "battle/level/pathcontroller.h"
#include "battle/states.h"
#include "battle/tables.h"
#include "battle/tower/tower.h"
#include "content/sounds/audiomanagergenerated.h"
#include "enemies/animationsamples.h"
#include "enemies/effects/dandelion.h"
#include "enemies/effects/decomposition.h"
#include "enemies/fieldtracker.h"
#include "enemies/turnstoplayer.h"
#include "engine/physics/rigidbody.h"

namespace Mirk {

// ---- on its way

void GoblinBase::Reset(int lane, int enemyID) {
    BaseEnemy::Reset(lane, enemyID);
    ForceRun();
}
void GoblinBase::ForceRun() {  // until it is seen: at its plain speed, shield or not
    AnimationController->RunEntry.PlayAnimation(HardCut, AtOnce);
    SetPlainSpeed(Properties().RunSpeed);
    moveSpeed_ = ShieldHealth() > 0 ? Properties().WalkSpeed : Properties().RunSpeed;
}
void GoblinBase::OnVisible() {
    if (Status != FieldType::None || CurrentAction != ActionEnum::None) return;
    StartMoveAnim(CrossFade, AtOnce);
    ResetMovement();
    chatter();
}
void GoblinBase::chatter() {
    static double quietUntil = 0;  // they let each other finish
    auto inEarshot = [this](auto& other) { return other.get() != this && std::fabs(other->TimeDelta() - TimeDelta()) < Earshot; };
    if (time.now < quietUntil || std::ranges::none_of(spawner_->CurrentEnemies(), inEarshot)) return;
    AudioManagerGenerated::Goblins_chatter.Play(transform());
    quietUntil = time.now + ChatterPause;
}
void GoblinBase::StartMoveAnim(Blend blend, Start start) {
    GoblinBaseAnimation& clips = *AnimationController;
    bool strong = float(Health()) > float(Properties().HP) / 2;
    (ShieldHealth() > 0 ? clips.ShieldWalkEntry : strong ? clips.RunEntry : clips.RunInjuredEntry).PlayAnimation(blend, start);
}
void GoblinBase::Idle() {
    if (!IsAlive()) return;
    StopCurrentEnumerator();
    AnimationController->IdleEntry.PlayAnimation(CrossFade, AtOnce);
    StopMovement();
    CurrentAction = ActionEnum::Idleing;
}

void GoblinBase::OnJumpStart() {
    if (CurrentAction == ActionEnum::Jumping) return;
    CurrentAction = ActionEnum::Jumping;
    SetSpeed(Properties().FlySpeed > 0 ? fireSign() * Properties().FlySpeed : fireSign() * Properties().RunSpeed);
    AnimationController->JumpEntry.PlayAnimation(CrossFade, AtOnce);
    AnimationController->FlyEntry.PlayAnimation(CrossFade, Queued);
}
void GoblinBase::OnJumpEnd() {
    if (CurrentAction != ActionEnum::Jumping) return;
    SetSpeed(fireSign() * Properties().RunSpeed);
    StartCurrentEnumerator(suffer(&GoblinBaseAnimation::LandEntry, ActionEnum::PrepareToLand));
}

void GoblinBase::StartFightWithSentry(ISentry& sentry) {
    BaseEnemy::StartFightWithSentry(sentry);
    DieShield(Unfelt);
    AnimationController->AttackDwarfSentry.PlayAnimation(CrossFade, AtOnce);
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
    clip.PlayAnimation(CrossFade, AtOnce);
    if (Status == FieldType::Fire) AnimationController->FireRun.PlayAnimation(CrossFade, Queued);
    else if (Status == FieldType::Electric) AnimationController->ElectricEffect.PlayAnimation(CrossFade, Queued);
    else if (Status == FieldType::None) StartMoveAnim(CrossFade, Queued);
    co_await seconds(clip.Length());
    CurrentAction = ActionEnum::None;
    ResetMovement();
}
Routine GoblinBase::stun() {
    GoblinBaseAnimation& clips = *AnimationController;
    CurrentAction = ActionEnum::Suffering;
    StopMovement();
    clips.StunEntry.PlayAnimation(CrossFade, AtOnce);
    co_await seconds(Properties().StunDuration);
    if (Status == FieldType::None) clips.StunExitEntry.PlayAnimation(CrossFade, AtOnce), StartMoveAnim(CrossFade, Queued);
    else if (Status == FieldType::Electric) clips.ElectricEffect.PlayAnimation(CrossFade, Queued);
    else if (Status == FieldType::Fire) clips.FireRun.PlayAnimation(CrossFade, Queued);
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
    clip.PlayAnimation(HardCut, AtOnce);
    StartMoveAnim(CrossFade, Queued);
    co_await seconds(clip.Length());
    ResetMovement();
    CurrentAction = ActionEnum::None;
}

void GoblinBase::DieShield(Loss loss) {
    if (!Shield) return;
    BreakShield();
    if (loss == Felt) ArmorHit();
    Shield->Release();
}
void GoblinBase::DieChestShield(Loss loss) {
    if (!ChestShield) return;
    if (loss == Felt) ArmorHit();
    ChestShield->Release();
}
void GoblinBase::DieHeadShield(Loss loss) {
    if (!HeadShield) return;
    if (loss == Felt) ArmorHit();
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
void GoblinBase::OnHitTheGround() { AudioManagerGenerated::Goblins_fall.Play(); }
void GoblinBase::beginDecomposition(AnimationEntry& clip) {
    if (!IsAlive()) return;
    clip.PlayAnimation(CrossFade, AtOnce);
    if (Status != FieldType::None && Status != FieldType::Fire) return;  // see endStatus
    Die(StopsArrows);
    lieDown();
    deathEntry_ = &clip;
    WaitForAnimationToFinishToken = CallbackManager::OnUpdate(this, MID_WAIT_FOR_ANIMATION_TO_FINISH);
}
void GoblinBase::lieDown() {
    OnTurnToken.Cancel();
    turnFrom_ = transform().rotation();
    turnTo_ = turnAbout(LaneRotation(PathIndex()) * vec3(0, 0, 1), GroundSlope()) * turnFrom_;
    DeathRotationToken = CallbackManager::PeriodicCallback(this, MID_DEATH_ROTATION, LiesDownIn, GameTime);
}
void GoblinBase::endStatus() {
    Status = FieldType::None;
    if (IsAlive() && Health() <= 0) fall(AnimationController->ChestEntry);
}

bool GoblinBase::DieWhileJumping(const Blow&) {
    StopMovement();
    StopCurrentEnumerator();
    Die(LetsArrowsPass);
    AnimationController->FlyDeathEntry.PlayAnimation(CrossFade, AtOnce);
    if (auto* body = get<RigidBody>()) body->setKinematic(false);
    deathEntry_ = &AnimationController->FlyDeathEntry;
    WaitForAnimationToFinishToken = CallbackManager::OnUpdate(this, MID_WAIT_FOR_ANIMATION_TO_FINISH);
    return true;
}
bool GoblinBase::DieBallista(BaseBehaviourPoolable* bolt) {
    if (Status == FieldType::Frozen) {
        if (bolt) bolt->Despawn();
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
void GoblinBase::OnExplosion(vec3, float, Insist insist) {
    if (insist == IfFree) {
        if (!IsAlive() || Status == FieldType::Explosion) return;
        Status = FieldType::Explosion;
    }
    Die(StopsArrows);
    DieChestShield(Unfelt);
    DieHeadShield(Unfelt);
    DieShield(Unfelt);
    Despawn();
}

void GoblinBase::OnBeforeDestroy() {
    BaseEnemy::OnBeforeDestroy();
    if (Transform* head = GetHitTransform(HitTypeEnum::Head)) Dandelion::Spawn(head->position());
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
    clips.FireStop.PlayAnimation(CrossFade, AtOnce);
    clips.FireRun.PlayAnimation(CrossFade, Queued);
    co_await seconds(clips.FireStop.Length() - clips.FireRun.CrossfadeDuration);
    SetSpeed(0);
    turnFrom_ = transform().rotation();
    turnTo_ = turnFrom_ * turnAbout({0, 1, 0}, 180);
    DieShield(Unfelt);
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

void GoblinBase::OnElectricEffectStart(Insist insist) {
    if (!IsAlive() || (Status != FieldType::None && insist == IfFree)) return;
    Status = FieldType::Electric;
    DieChestShield(Unfelt);
    DieHeadShield(Unfelt);
    DieShield(Unfelt);
    AnimationController->ElectricEffect.PlayAnimation(CrossFade, AtOnce);
    SetSpeed(Properties().ElectricSpeed);
}
void GoblinBase::OnElectricEffectEnd() {
    if (!IsAlive() || Status != FieldType::Electric || GameControl::Instance->FieldTracker->Query(*this, FieldType::Electric)) return;
    endStatus();
    if (!IsAlive()) return;
    StartMoveAnim(CrossFade, AtOnce);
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
    if (fields.Query(*this, FieldType::Electric)) OnElectricEffectStart(IfFree);
    else ResetMovement(), StartMoveAnim(CrossFade, AtOnce);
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
// The first two hang where every lane's player sees them, the third comes up beside them. The object itself stands before the
// tower as all enemies do; only its figure goes round.
void GoblinBase::climbAt(float side) {
    towerSide_ = side;
    Transform& figure = AnimationController->transform();
    quat now = figure.rotation();
    if (auto* turns = AnimationController->get<TurnsToPlayer>()) turns->enable(false);
    figure.setRotation(now);
}
void GoblinBase::goToItsSide(float share) {
    Transform& figure = AnimationController->transform();
    quat round = turnAbout({0, 1, 0}, towerSide_ * share);
    figure.place(round * transform().position(), blend(figure.rotation(), round * transform().rotation(), share));
}
void GoblinBase::OnTowerEntry1() {
    climbAt(90);
    StartCurrentEnumerator(climb(&GoblinBaseAnimation::Tower1Entry, &GoblinBaseAnimation::Tower1IdleEntry));
}
void GoblinBase::OnTowerEntry2() {
    climbAt(45);
    StartCurrentEnumerator(climb(&GoblinBaseAnimation::Tower2Entry, &GoblinBaseAnimation::Tower2IdleEntry));
}
void GoblinBase::OnTowerEntry3() {
    climbAt(GameControl::Instance->PathController->CurrentPathIndex() > middleLane ? 143 : -8);
    AnimationController->Tower3Entry.PlayAnimation(HardCut, AtOnce);
    AnimationController->GameOverEntry.PlayAnimation(CrossFade, Queued);
}
Routine GoblinBase::climb(Clip which, Clip after) {
    AnimationEntry& clip = (*AnimationController).*which;
    CurrentAction = ActionEnum::Climbing;
    clip.PlayAnimation(HardCut, AtOnce);
    ((*AnimationController).*after).PlayAnimation(CrossFade, Queued);
    while (clip.IsPlaying()) co_await nextFrame();
    co_await seconds(0.3f);
    CurrentAction = ActionEnum::None;
}

void GoblinBase::OnSlide() {
    Die(LetsArrowsPass);
    Status = FieldType::Tar;
    AnimationController->TarSlideEntry.PlayAnimation(CrossFade, AtOnce);
}
void GoblinBase::OnTarDeath(int place) {
    Die(LetsArrowsPass);
    if (place == 0) AnimationController->Tower1BurnEntry.PlayAnimation(CrossFade, AtOnce);
    if (place == 1) AnimationController->Tower2BurnEntry.PlayAnimation(CrossFade, AtOnce);
}
void GoblinBase::OnTurnBlack() { AnimationController->Paint("_TintColor", vec4(0.2f, 0.17f, 0.22f, 1)); }

// ---- jobs

void GoblinBase::OnCallback(int methodID, float time) {
    switch (methodID) {
    case MID_GET_TO_FINAL_POSITION:
        BaseEnemy::OnCallback(methodID, time);
        return goToItsSide(time);
    case MID_ON_TURN: return turnRound(time);
    case MID_DEATH_ROTATION: return transform().setRotation(blend(turnFrom_, turnTo_, time));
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
    DeathRotationToken.Cancel();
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
