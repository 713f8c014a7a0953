/*
 * Leads a goblin from its run along the lane to its corpse, through blows, fire, lightning, ice
 * and the climb at the tower. Status holds the effect it is under and CurrentAction what it is
 * busy with; Pace and Gait derive speed and clip from them, so a change of either is followed by
 * ResetMovement and often StartMoveAnim. Reactions that take time are routines, while turning,
 * freezing, thawing and the wait for a death clip come back through OnCallback and are held by
 * tokens. Deaths must stop whichever of these could still change the body.
 */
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
#include "enemies/effects/passingparticles.h"
#include "enemies/fields/fieldtracker.h"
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
    // One that already burns, freezes or is busy has its clip and speed from there, and a run
    // would overwrite them.
    if (Status != FieldType::None || CurrentAction != ActionEnum::None) return;
    StartMoveAnim(CrossFade, AtOnce);
    ResetMovement();
    chatter();
}
void GoblinBase::chatter() {
    // Static, so all goblins share it: one that speaks silences the others until the pause is
    // over. A goblin with nobody near it on the lane says nothing.
    static double quietUntil = 0;  // they let each other finish
    auto inEarshot = [this](auto& other) { return other.get() != this && std::fabs(other->TimeDelta() - TimeDelta()) < Earshot; };
    if (time.now < quietUntil || std::ranges::none_of(spawner_->CurrentEnemies(), inEarshot)) return;
    AudioManagerGenerated::Goblins_chatter.Play(transform());
    quietUntil = time.now + ChatterPause;
}
void GoblinBase::Idle() {
    if (!IsAlive()) return;
    StopCurrentEnumerator();
    // No routine ends this state, so Pace stays 0 until another event changes the action.
    CurrentAction = ActionEnum::Idleing;
    ResetMovement();
    AnimationController->IdleEntry.PlayAnimation(CrossFade, AtOnce);
    AnimationController->IdleEntry.Random();
}

void GoblinBase::OnJumpStart() {
    if (CurrentAction == ActionEnum::Jumping || Status == FieldType::Frozen) return;
    // A routine that still waits would set the action to None in the middle of the jump.
    StopCurrentEnumerator();
    CurrentAction = ActionEnum::Jumping;
    ResetMovement();
    AnimationController->JumpEntry.PlayAnimation(CrossFade, AtOnce);
    AnimationController->FlyEntry.PlayAnimation(CrossFade, Queued);
}
void GoblinBase::OnJumpEnd() {
    if (CurrentAction != ActionEnum::Jumping) return;
    // While it lands it moves on at run speed, and PrepareToLand lets DieWhileJumping tell it from
    // one in the air.
    StartCurrentEnumerator(suffer(&GoblinBaseAnimation::LandEntry, ActionEnum::PrepareToLand, CrossFade));
}

void GoblinBase::StartFightWithSentry(ISentry& sentry) {
    BaseEnemy::StartFightWithSentry(sentry);
    // Unfelt, because a felt loss would start the ArmorHit routine and hold it in Suffering
    // instead of letting it fight.
    DieShield(Unfelt);
    StartMoveAnim(CrossFade, AtOnce);
}

// ---- what can be seen of its state: speed, clip and ice follow from it here alone. Whoever changes the state, the action, the
// sentry or the warmth asks for them again.

float GoblinBase::Pace() const {
    using enum ActionEnum;
    // The order of the checks is the rule. A jump goes on even when the level has ended or the
    // goblin suffers, since it cannot stop in the air. Fire comes before sentry and health, and
    // its minus sign sends the goblin back along the lane. No health gives 0 before lightning is
    // asked, for one that is killed under lightning waits for its end on the spot.
    const EnemyData& p = Properties();
    const float forwards = Status == FieldType::Fire ? -1.f : 1.f;
    if (CurrentAction == Jumping) return forwards * (p.FlySpeed > 0 ? p.FlySpeed : p.RunSpeed);
    if (levelEnded_ || CurrentAction == Suffering || CurrentAction == Climbing || CurrentAction == Idleing) return 0;
    if (Status == FieldType::Fire || CurrentAction == PrepareToLand) return forwards * p.RunSpeed;
    if (sentry_ || Health() <= 0) return 0;
    if (Status == FieldType::Electric) return p.ElectricSpeed;
    return ShieldHealth() > 0 ? p.WalkSpeed : isStrong() ? p.RunSpeed : p.InjuredSpeed;
}
// Exactly half does not count as strong: of 100 HP, 51 still runs and 50 limps.
bool GoblinBase::isStrong() const { return float(Health()) > float(Properties().HP) / 2; }
void GoblinBase::ResetMovement() {
    // Ice works on the speed from before the frost, not on Pace. Warmth 1 gives all of it, 0.5
    // gives 0.4 of it, and from about 0.17 downwards it is 0.
    if (Status == FieldType::Frozen) return SetPlainSpeed(speedBefore_ * std::max(0.f, 1.2f * warmth_ - 0.2f));  // stands before it is hard
    SetSpeed(Pace());
    // While it thaws, warmth is still below 1 and holds back the speed that Pace has just given.
    SetPlainSpeed(Speed() * warmth_);
}

// Null means that the playing clip is to be left alone, as StartMoveAnim then does nothing. That
// holds at the tower and for ice, tar and explosion; a frozen goblin thus stiffens in the pose it
// had.
AnimationEntry* GoblinBase::Gait() {
    GoblinBaseAnimation& clips = *AnimationController;
    if (TowerPlace >= 0) return nullptr;  // it climbs, or hangs there
    if (Status == FieldType::Fire) return &clips.FireRun;
    if (Status == FieldType::Electric) return &clips.ElectricEffect;
    if (Status != FieldType::None) return nullptr;
    if (levelEnded_) return &clips.IdleEntry;
    if (CurrentAction == ActionEnum::Jumping) return &clips.FlyEntry;
    if (sentry_) return &clips.AttackDwarfSentry;
    return ShieldHealth() > 0 ? &clips.ShieldWalkEntry : isStrong() ? &clips.RunEntry : &clips.RunInjuredEntry;
}
void GoblinBase::StartMoveAnim(Blend blend, Start start) {
    if (AnimationEntry* clip = Gait()) clip->PlayAnimation(blend, start);
}

// Takes 1 for warm and 0 for hard ice, and keeps clip speed, ice colour and movement in step. The
// warmth must be stored first, because ResetMovement reads it.
void GoblinBase::warm(float warmth) {
    warmth_ = warmth;
    AnimationController->SetSpeed(warmth);
    AnimationController->Paint("_Level", vec4(lerp(FrozenEnd, FrozenStart, warmth)));
    ResetMovement();
}

// ---- blows that it survives

static void yelp() { AudioManagerGenerated::Assets_SoundSFX_Goblin_voice_goblin_pain_1_wav.Play(); }

void GoblinBase::HitHead() {
    yelp();
    if (!keepsHold()) StartCurrentEnumerator(suffer(&GoblinBaseAnimation::HeadHitEntry, ActionEnum::Suffering, CrossFade));
}
void GoblinBase::HitChest() {
    yelp();
    if (!keepsHold()) StartCurrentEnumerator(suffer(&GoblinBaseAnimation::ChestHitEntry, ActionEnum::Suffering, CrossFade));
}
void GoblinBase::HitLeg() {
    yelp();
    if (!keepsHold()) StartCurrentEnumerator(stun());
}
void GoblinBase::ArmorHit() {
    if (AnimationController->ArmorHitEntry.AnimationExist() && !keepsHold())
        StartCurrentEnumerator(suffer(&GoblinBaseAnimation::ArmorHitEntry, ActionEnum::Suffering, HardCut));
}
// Not a mere question: at the tower it also plays the flinch. The callers then start no routine,
// which would otherwise take the place of the climb.
bool GoblinBase::keepsHold() {
    if (TowerPlace >= 0) AnimationController->Flinch(FlinchClip);
    return TowerPlace >= 0;
}

// The action is set before ResetMovement, as Pace reads it. The gait is queued at once and follows
// by itself, but the goblin gets its speed back only after the clip's length. Whoever stops this
// routine early must see to CurrentAction, for the last two lines then never run.
Routine GoblinBase::suffer(Clip which, ActionEnum action, Blend blend) {
    AnimationEntry& clip = (*AnimationController).*which;
    CurrentAction = action;
    ResetMovement();
    clip.PlayAnimation(blend, AtOnce);
    StartMoveAnim(CrossFade, Queued);
    co_await seconds(clip.Length());
    CurrentAction = ActionEnum::None;
    ResetMovement();
}
Routine GoblinBase::stun() {
    CurrentAction = ActionEnum::Suffering;
    ResetMovement();
    AnimationController->StunEntry.PlayAnimation(CrossFade, AtOnce);
    co_await seconds(Properties().StunDuration);
    // It stays in Suffering through both parts, and suffer clears the action at the end. With a
    // StunDuration of 2 and an exit clip of 1 second it stands for 3.
    co_await suffer(&GoblinBaseAnimation::StunExitEntry, ActionEnum::Suffering, CrossFade);
}

void GoblinBase::DieShield(Loss loss) {
    // Nothing happens when there is no shield to lose, so callers need not ask first. They pass
    // Unfelt when they start a clip of their own that ArmorHit would disturb.
    if (!Lose(HitTypeEnum::Shield)) return;
    BreakShield();
    if (loss == Felt) ArmorHit();
}
void GoblinBase::DieChestShield(Loss loss) {
    if (Lose(HitTypeEnum::ChestShield) && loss == Felt) ArmorHit();
}
void GoblinBase::DieHeadShield(Loss loss) {
    if (Lose(HitTypeEnum::HeadShield) && loss == Felt) ArmorHit();
}

// Its way on the lane, and how far the body part will have moved in the gait that it keeps.
bool GoblinBase::PositionsSampledAtTimeDelta(std::span<const float> times, HitTypeEnum zone, std::span<vec3> into) {
    AnimationEntry* gait = AnimationController->PredictableEntry();
    // In any other state the clip or the speed is about to change, so no forecast is given and the
    // caller gets false.
    if (!gait || CurrentAction != ActionEnum::None || Status != FieldType::None) return false;
    auto entries = AnimationSamples::Entries(*Properties().ResourcePath, gait->State()->clip(), zone);
    if (entries.empty()) return false;
    const float now = gait->State()->time, tempo = gait->State()->speed;
    auto at = [&](float time) {
        // Finds the place between two samples. With a clip of 1 second and a Delay of 0.1, time
        // 2.75 gives 0.75 / 0.1 = 7.5, halfway between samples 7 and 8. The modulo joins the last
        // sample to the first, as the gait repeats.
        const float entry = std::fmod(time, gait->Length()) / AnimationSamples::Delay;
        const size_t i = size_t(entry) % entries.size();
        return lerp(entries[i].Position, entries[(i + 1) % entries.size()].Position, entry - std::floor(entry));
    };
    // Only the difference between then and now is added, so the result is the goblin's place on
    // the lane plus the swing of the body part, not its full offset. The span into must have room
    // for as many entries as times.
    for (size_t i = 0; i < times.size(); ++i)
        into[i] = PositionAt(TimeDelta() + times[i] * SpeedModifier * Speed()) + AnimationController->transform().rotation() * (at(now + times[i] * tempo) - at(now));
    return true;
}

// ---- its end

void GoblinBase::fall(AnimationEntry& clip) {
    // A reaction still under way would otherwise end during the fall and give it back its speed.
    StopCurrentEnumerator();
    beginDecomposition(TowerPlace < 0 ? clip : AnimationController->TowerFallEntry);
    AudioManagerGenerated::Assets_SoundSFX_Goblin_voice_goblin_death_1_wav.Play();
}
void GoblinBase::OnHitTheGround() { AudioManagerGenerated::Goblins_fall.Play(); }
void GoblinBase::beginDecomposition(AnimationEntry& clip) {
    if (!IsAlive()) return;
    clip.PlayAnimation(CrossFade, AtOnce);
    // Under lightning or ice it falls but stays alive, with its death put off. For lightning, Pace
    // gives 0 once its health is gone. When the effect ends, endStatus calls fall again, and that
    // time it gets past this line.
    if (Status != FieldType::None && Status != FieldType::Fire) return ResetMovement();  // see endStatus
    Die(StopsArrows);
    OnTurnToken.Cancel();
    LieDown();
    deathEntry_ = &clip;
    WaitForAnimationToFinishToken = CallbackManager::OnUpdate(this, MID_WAIT_FOR_ANIMATION_TO_FINISH);
}
void GoblinBase::endStatus() {
    // Must be cleared before fall, or beginDecomposition would put the death off once more.
    Status = FieldType::None;
    if (IsAlive() && Health() <= 0) fall(AnimationController->ChestEntry);
}

bool GoblinBase::DieWhileJumping(const Blow&) {
    // Both ways return true. On the ground it loses the rest of its health and falls as others do;
    // in the air it dies at once, whatever its Status, without the delay in beginDecomposition.
    if (CurrentAction == ActionEnum::PrepareToLand) {  // it has ground under its feet, but no balance yet
        CurrentAction = ActionEnum::None;
        Damage(Health());
        fall(AnimationController->ChestEntry);
        return true;
    }
    StopMovement();
    StopCurrentEnumerator();
    // The next step of freezing or thawing would change the clip speed that is set below.
    FrozenEffectToken.Cancel();
    AnimationController->SetSpeed(1);  // also one that is stiff with ice falls
    Die(LetsArrowsPass);
    AnimationController->FlyDeathEntry.PlayAnimation(CrossFade, AtOnce);
    // No longer kinematic, the body is left to physics and drops.
    if (auto* body = get<RigidBody>()) body->setKinematic(false);
    deathEntry_ = &AnimationController->FlyDeathEntry;
    WaitForAnimationToFinishToken = CallbackManager::OnUpdate(this, MID_WAIT_FOR_ANIMATION_TO_FINISH);
    return true;
}
// True only if the ballista's own fall has been started. A frozen goblin uses up the bolt and
// takes 1000 damage as an ice effect instead; one under lightning goes through BaseEnemy first and
// then takes the same amount as lightning.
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
void GoblinBase::OnExplosion(vec3 point, float force, Insist insist) {
    // Each goblin is blown apart once. A dead one is passed over too, unless the caller insists.
    if (isBlown_ || (!IsAlive() && insist == IfFree)) return;
    isBlown_ = true;
    WaitForAnimationToFinishToken.Cancel();  // no corpse is left
    // Read before Status is overwritten, since it decides between splinters of ice and blood.
    const bool frozen = Status == FieldType::Frozen;
    Status = FieldType::Explosion;
    StopCurrentEnumerator();
    const vec3 middle = transform().position() + vec3(0, 1.2f, 0);
    if (frozen) {
        PassingParticles::Spawn("Effects/IceBroken", middle);
        AudioManagerGenerated::Assets_Resources_BundleResources_Internal_Audio_frozen_ice_broken_wav.Play();
    } else {
        Bleed(middle);
    }
    Die(LetsArrowsPass);
    FlyApart(point, force);
}
void GoblinBase::OnTowerCrushed() {
    // Without this, lightning or ice would put off the death in beginDecomposition.
    Status = FieldType::None;
    if (IsAlive()) fall(AnimationController->TowerFallEntry);
}

void GoblinBase::OnBeforeDestroy() {
    BaseEnemy::OnBeforeDestroy();
    if (Transform* head = GetHitTransform(HitTypeEnum::Head)) Dandelion::Spawn(head->position());
}

// ---- fire: it turns round and runs home

void GoblinBase::OnFireEffect() {
    if (!IsAlive() || Status == FieldType::Fire || levelEnded_) return;
    // One in the air cannot turn round and run, so fire kills it there.
    if (CurrentAction == ActionEnum::Jumping) return void(DieWhileJumping({.Zone = HitTypeEnum::Effect}));
    LeaveSentry();
    Status = FieldType::Fire;
    FrozenEffectToken.Cancel();
    // Status is already Fire here, so ResetMovement no longer takes the branch for ice. The token
    // had to go first, or its next call would cool the goblin again.
    if (warmth_ < 1) warm(1);  // ice melts at once
    StartCurrentEnumerator(burn());
}
Routine GoblinBase::burn() {
    GoblinBaseAnimation& clips = *AnimationController;
    CurrentAction = ActionEnum::Suffering;
    ResetMovement();
    clips.FireStop.PlayAnimation(CrossFade, AtOnce);
    AudioManagerGenerated::Battle_ignite.Play(transform());
    clips.FireRun.PlayAnimation(CrossFade, Queued);
    // Waits only until FireRun starts to fade in: a stop clip of 1.2 seconds with a crossfade of
    // 0.3 gives 0.9.
    co_await seconds(clips.FireStop.Length() - clips.FireRun.CrossfadeDuration);
    turnFrom_ = transform().rotation();
    turnTo_ = turnFrom_ * turnAbout({0, 1, 0}, 180);
    DieShield(Unfelt);
    if (Transform* chest = GetHitTransform(HitTypeEnum::Chest)) {
        auto* flames = PoolManagement::ObjectPool::Spawn<PassingParticles>("Effects/Burning", chest->position(), &chest->object());
        if (flames) AddSpawnedObject(*flames);
    }
    AnimationController->Paint("_TintColor", vec4(0.68f, 0.6f, 0.58f, 1));  // soot
    // The routine ends with the action still at Suffering; turnRound clears it.
    OnTurnToken = CallbackManager::PeriodicCallback(this, MID_ON_TURN, FireDelay);
}
void GoblinBase::turnRound(float share) {
    transform().setRotation(blend(turnFrom_, turnTo_, share));
    // For the first 35 percent of the turn it stands. Then the action is cleared and Pace gives
    // the negative run speed, so it sets off while still turning.
    if (share < 0.35f) return;
    CurrentAction = ActionEnum::None;
    ResetMovement();
}
void GoblinBase::OnFireDeath() {
    // Does without fall, so there is no death cry and the fire clip is used at the tower as well.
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
    // One in the air keeps Jumping, and with it its flying speed, until it lands.
    if (CurrentAction != ActionEnum::Jumping) {  // whatever it suffered from is nothing against this
        StopCurrentEnumerator();
        CurrentAction = ActionEnum::None;
    }
    StartMoveAnim(CrossFade, AtOnce);
    ResetMovement();
}
void GoblinBase::OnElectricEffectEnd() {
    // Leaving one field is not enough: while the tracker still finds it in lightning, the effect
    // goes on.
    if (!IsAlive() || Status != FieldType::Electric || GameControl::Instance->FieldTracker->Query(*this, FieldType::Electric)) return;
    endStatus();
    // endStatus may just have let it die, and a gait would then replace the death clip.
    if (!IsAlive()) return;
    StartMoveAnim(CrossFade, AtOnce);
    ResetMovement();
}

void GoblinBase::OnFrozenEffectStart() {
    // Ice takes over from lightning, but not from fire, tar or an explosion.
    if (!IsAlive() || (Status != FieldType::None && Status != FieldType::Electric)) return;
    StopCurrentEnumerator();
    if (CurrentAction == ActionEnum::PrepareToLand) CurrentAction = ActionEnum::None;  // it stands, and breaks as others do
    // Kept for ResetMovement, which scales this speed as the ice closes and never asks Pace
    // meanwhile. The stopped routine leaves CurrentAction as it was; OnFrozenEffectEnd clears it.
    speedBefore_ = Speed();
    Status = FieldType::Frozen;
    FrozenEffectToken = CallbackManager::PeriodicCallback(this, MID_FROZEN_EFFECT_START, FrostTime);
}
void GoblinBase::OnFrozenEffectEnd() {
    if (!IsAlive() || Status != FieldType::Frozen) return;
    // Asked without a kind, the answer is a set of bits, one for each kind of field, so ice and
    // lightning are both read from it.
    const int around = GameControl::Instance->FieldTracker->Query(*this);
    if (!IsAlive() || around & int(FieldType::Frozen)) return;
    FrozenEffectToken.Cancel();  // the ice may have gone before it had closed
    if (CurrentAction != ActionEnum::Jumping) CurrentAction = ActionEnum::None;  // what it has interrupted is over
    endStatus();
    // Its death was put off until now; full warmth lets the death clip run at its normal speed.
    if (!IsAlive()) return warm(1);
    // Status is None by now, so IfFree lets the lightning that is still around take hold.
    if (around & int(FieldType::Electric)) OnElectricEffectStart(IfFree);
    else StartMoveAnim(CrossFade, AtOnce), ResetMovement();
    FrozenEffectToken = CallbackManager::PeriodicCallback(this, MID_FROZEN_EFFECT_END, FrostTime);
}

// ---- at the tower

void GoblinBase::StartTowerAnimation(bool playAnim) {
    // A goblin with a special way to destroy the tower does not climb: it deals 1000 damage at
    // once, even if no clip is asked for.
    if (TowerDestroyType != TowerDestroyTypeEnum::Normal) return shooter_->Tower().OnDamage(1000, TowerDestroyType);
    if (!playAnim) return;
    switch (TowerPlace) {
    case 0: return OnTowerEntry1();
    case 1: return OnTowerEntry2();
    case 2: return OnTowerEntry3();
    }
}
// The first two hang where every lane's player sees them, the third comes up beside them. The object itself stands before the
// tower as all enemies do; only its figure goes round.
void GoblinBase::climbAt(float side) {
    towerSide_ = side;
    Transform& figure = AnimationController->transform();
    // The rotation is read before TurnsToPlayer is switched off and written back after it, so the
    // figure starts its way round from where it last faced.
    quat now = figure.rotation();
    if (auto* turns = AnimationController->get<TurnsToPlayer>()) turns->enable(false);
    figure.setRotation(now);
    if (Transform* head = GetHitTransform(HitTypeEnum::Head); head && HPTransform) {  // its bar goes with it
        HPTransform->setParent(head);
        HPTransform->setLocalPosition({0, 1.1f, 0});
    }
}
void GoblinBase::goToItsSide(float share) {
    Transform& figure = AnimationController->transform();
    // Turns about the vertical axis through the world's origin, so the figure moves on an arc.
    // With a side of 90, a share of 0.5 puts it 45 degrees round.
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
    // The third has no climb routine: its clip leads straight into the queued GameOverEntry.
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
    // Under Tar, Gait returns null, so a later StartMoveAnim cannot replace the slide.
    Status = FieldType::Tar;
    AnimationController->TarSlideEntry.PlayAnimation(CrossFade, AtOnce);
}
void GoblinBase::OnTarDeath(int place) {
    Die(LetsArrowsPass);
    // Only the two that hang at the tower have a burning clip; any other place keeps what it
    // plays.
    if (place == 0) AnimationController->Tower1BurnEntry.PlayAnimation(CrossFade, AtOnce);
    if (place == 1) AnimationController->Tower2BurnEntry.PlayAnimation(CrossFade, AtOnce);
}
void GoblinBase::OnTurnBlack() { AnimationController->Paint("_TintColor", vec4(0.2f, 0.17f, 0.22f, 1)); }

// ---- jobs

void GoblinBase::OnCallback(int methodID, float time) {
    switch (methodID) {
    case MID_GET_TO_FINAL_POSITION:
        // BaseEnemy has its turn first, because goToItsSide works from the object's position and
        // rotation.
        BaseEnemy::OnCallback(methodID, time);
        return goToItsSide(time);
    case MID_ON_TURN: return turnRound(time);
    case MID_FROZEN_EFFECT_START: return warm(1 - time);
    case MID_FROZEN_EFFECT_END: return warm(time);
    case MID_WAIT_FOR_ANIMATION_TO_FINISH:
        // Asked at every update until the death clip is over. The token is then cancelled, so no
        // second corpse appears.
        if (deathEntry_->IsPlaying()) return;
        WaitForAnimationToFinishToken.Cancel();
        if (NeedDecomposition()) Decomposition::Spawn("Enemies/GoblinCorpse", *this, AnimationController->transform());
        return;
    }
    BaseEnemy::OnCallback(methodID, time);
}
void GoblinBase::FreeTokens() {
    // Jobs left running would call into a goblin that is no longer on its way, so its own three go
    // along with those of BaseEnemy.
    BaseEnemy::FreeTokens();
    OnTurnToken.Cancel();
    FrozenEffectToken.Cancel();
    WaitForAnimationToFinishToken.Cancel();
}

void GoblinBase::describe(Types& types) {
    auto d = types.add<GoblinBase, BaseEnemy>("GoblinBase");
    FIELD(d, AnimationController);
}

}  // namespace Mirk
