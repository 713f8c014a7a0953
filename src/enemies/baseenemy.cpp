/*
 * Leads one enemy along its lane, takes the blows on its zones and tells the spawner how it ended.
 * Where it stands follows from progress_, a share of the path that Advance moves and SetPosition
 * turns into a place. Initialize has to come before it can die or arrive, as Die and OnFinished
 * use the shooter and the spawner. Timers come back through OnCallback. A blow goes through Hit,
 * which takes points and lets react call the matching Hit or Die method; Die gives the reward and
 * ends in OnFinished.
 */
#include "enemies/baseenemy.h"
#include <ranges>
#include "app/events/eventqueue.h"
#include "app/pools/effectpool.h"
#include "battle/gamecontrol.h"
#include "battle/ibattlehud.h"
#include "ui/effects/hpbargui.h"
#include "battle/igamesequencecontrol.h"
#include "battle/isentry.h"
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/lanes.h"
#include "battle/level/pathcontroller.h"
#include "battle/level/playbalancer.h"
#include "battle/shooting/arrow.h"
#include "battle/tables.h"
#include "battle/tower/tower.h"
#include "content/sounds/audiomanagergenerated.h"
#include "economy/rewards/dailymissionmanager.h"
#include "enemies/baseanimation.h"
#include "enemies/effects/bloodpool.h"
#include "enemies/hitevent.h"
#include "enemies/loosepart.h"
#include "engine/scene/world.h"

namespace Mirk {

// ---- its life

void BaseEnemy::MirkAwake() {
    BaseBehaviour::MirkAwake();
    std::vector<HitEvent*> zones;
    object().getAllInChildren(zones, true);
    hitEvents_.assign(zones.begin(), zones.end());
    LoosePart::Find(object(), parts_);
    figure_ = object().getInChildren<BaseAnimation>(true);
}
void BaseEnemy::Initialize(IShooter& shooter, ISpawnController& spawner) {
    shooter_ = &shooter;
    spawner_ = &spawner;
}

void BaseEnemy::Reset(int lane, int enemyID) {
    static int lastID = 0;
    // Counted over all enemies, so a figure that is used again gets a new number.
    id_ = ++lastID;
    lane_ = lane;
    enemyID_ = enemyID;
    // Needs lane_, which it compares with the lanes of the arrows.
    UpdateColliders();
    Join();
    PathController& lanes = *GameControl::Instance->PathController;
    visibleFrom_ = lanes.CurrentPathways().OffScreenPoints.at(size_t(lane));
    path_ = lanes.Path(lane);
    VisibilityCheckToken = CallbackManager::RepeatCallback(this, MID_VISIBILITY_CHECK, 0.2f, GameTime);

    isAlive_ = true;
    properties_ = &EnemyDatabase::Instance().Get(enemyID);
    if (!properties_->IgnoreBalancer) balance_ = GameControl::Instance->PlayBalancer->EnemySpeedModifier();
    health_ = properties_->HP;
    shieldHealth_ = properties_->ShieldHP;
    headShieldHealth_ = properties_->HeadShieldHP;
    chestShieldHealth_ = properties_->ChestShieldHP;
    mapSign_ = BattleHud::Current().ShowEnemy(lane, properties_->Color);
    SetPosition(0);
    // Comes last: the speed is chosen from the points and properties set above, and multiplied by
    // balance_.
    StartMoveOnReset();
}
void BaseEnemy::StartMoveOnReset() {
    OnUpdateToken = CallbackManager::OnUpdate(this, MID_ON_UPDATE, GameTime);
    StartMove();
}
void BaseEnemy::ResetAt(int lane, int enemyID, float progress) {
    Reset(lane, enemyID);
    // After Reset, which puts it at 0.
    SetPosition(progress);
}

void BaseEnemy::Die(Corpse corpse) {
    if (!isAlive_) return;
    // Cleared before anything else, so that a second Die, even from inside OnDie, gives no second
    // reward.
    isAlive_ = false;
    health_ = 0;
    freeHPGUI();
    if (TowerPlace >= 0) shooter_->Tower().RemoveTowerEnemy(*this);
    if (corpse == LetsArrowsPass) object().setLayer(DeadEnemyLayer, true);
    OnReward();
    OnDie();
    OnFinished(FinishStateEnum::Killed);
}
void BaseEnemy::OnReward() {
    if (auto& sequence = GameControl::Instance->SequenceControl; sequence && properties_->Reward) sequence->AddReward(*properties_->Reward);
    DailyMissionManager::Consume(properties_->KillType, 1);
}
void BaseEnemy::OnFinished(FinishStateEnum state) {
    BattleHud::Current().HideEnemy(mapSign_);
    // However it ended, it must not be advanced any further, or it could reach a second end.
    OnUpdateToken.Cancel();
    freeHPGUI();
    LeaveSentry();
    switch (state) {
    case FinishStateEnum::Killed: return spawner_->OnEnemyKilled(*this);
    case FinishStateEnum::ReachedTower: return spawner_->EnemyReachedTower(*this);
    case FinishStateEnum::Disappeared: return spawner_->OnEnemyFinished(*this);
    }
}
void BaseEnemy::LieDown() {
    lieFrom_ = transform().rotation();
    // Tilts the present rotation by the slope of the ground, about the z axis of the lane; for
    // half a second the callbacks blend towards it.
    lieTo_ = turnAbout(LaneRotation(PathIndex()) * vec3(0, 0, 1), GroundSlope()) * lieFrom_;
    LieDownToken = CallbackManager::PeriodicCallback(this, MID_LIE_DOWN, 0.5f, GameTime);
}
void BaseEnemy::Despawn() {
    isAlive_ = false;  // also one that got away: the field in which it stood strikes it no more
    OnBeforeDestroy();
    object().setActive(false);
}
void BaseEnemy::DespawnIn(float seconds, JobTime clock) {
    // The last call counts: its wait replaces the one before.
    DespawnToken.Cancel();
    DespawnToken = CallbackManager::DelayedCallback(this, MID_DESPAWN, seconds, clock);
}
void BaseEnemy::OnBeforeDestroy() { releaseSpawnedObjects(); }

void BaseEnemy::AddSpawnedObject(BaseBehaviourPoolable& object) { spawnedObjects_.emplace_back(&object); }
void BaseEnemy::releaseSpawnedObjects() {
    // The list is emptied before the loop, so Despawn and onDisable can both call this and nothing
    // is released twice.
    for (auto& spawned : std::exchange(spawnedObjects_, {}))
        if (spawned) spawned->Despawn();
}

void BaseEnemy::onEnable() { EventQueue::LevelStateListeners.Add(this); }
void BaseEnemy::onDisable() {
    // No timer may move or despawn a body that is switched off.
    FreeTokens();
    releaseSpawnedObjects();
    EventQueue::LevelStateListeners.Remove(this);
}
void BaseEnemy::onDestroy() {
    Leave();
    for (auto& part : parts_)  // what fell off hangs on it no longer
        if (part) world().destroy(part->object());
}
bool BaseEnemy::HasVanished() const {
    // A body that is switched off has not vanished while one of its pieces is still active in the
    // scene.
    return !object().active() && std::ranges::none_of(parts_, [](auto& part) { return part && part->object().activeInScene(); });
}
void BaseEnemy::FreeTokens() {
    GetToFinalPositionToken.Cancel();
    ResetMovementToken.Cancel();
    VisibilityCheckToken.Cancel();
    OnUpdateToken.Cancel();
    DespawnToken.Cancel();
    LieDownToken.Cancel();
}
// For OnUpdate time is the seconds that passed, for getToFinalPosition and the lying down it is
// the share of the whole that is done; the other cases don't use it.
void BaseEnemy::OnCallback(int methodID, float time) {
    switch (methodID) {
    case MID_GET_TO_FINAL_POSITION: return getToFinalPosition(time);
    case MID_RESET_MOVEMENT: return ResetMovement();
    case MID_VISIBILITY_CHECK: return visibilityCheck();
    case MID_ON_UPDATE: return OnUpdate(time);
    case MID_DESPAWN: return Despawn();
    case MID_LIE_DOWN: return transform().setRotation(blend(lieFrom_, lieTo_, time));
    }
}

void BaseEnemy::StartCurrentEnumerator(Routine routine) {
    StopCurrentEnumerator();
    routine_ = startRoutine(std::move(routine));
}
// The handle is cleared as the routine is stopped, so stopping twice does not meet the old one
// again.
void BaseEnemy::StopCurrentEnumerator() { stopRoutine(std::exchange(routine_, {})); }

// ---- its way

vec3 BaseEnemy::PositionAt(float progress) const { return Interpolation(path_, progress); }
vec3 BaseEnemy::GetPositionDeltaAfterTime(float seconds) const {
    // Reckoned with the speed of this moment; the faster fall that Advance may apply is not
    // counted.
    return PositionAt(progress_ + seconds * SpeedModifier * speed_) - PositionAt(progress_);
}
void BaseEnemy::SetPosition(float progress) {
    progress_ = progress;
    CurrentPosition = PositionAt(progress);
    transform().setPosition(CurrentPosition);
}
bool BaseEnemy::IsDamaged() const {
    const EnemyData& whole = *properties_;
    // Shields count as well: a scratch on one of them is enough, even if health_ is still whole.
    return isAlive_ && GetCurrentHPSum() < whole.HP + whole.ShieldHP + whole.HeadShieldHP + whole.ChestShieldHP;
}
float BaseEnemy::GroundSlope() const { return Slope(path_, progress_); }
// The smaller, the sooner it arrives: one at 0.4 with a moveSpeed_ of 2 gives 0.3, one at 0.9 with
// 1 gives 0.1 and is the greater threat. These are no seconds, as SpeedModifier and balance_ are
// left out. Who runs back gets 1000, who is dead or to be ignored 10000, so both come after the
// others.
float BaseEnemy::Threat() const {
    if (!isAlive_ || IgnoreAtPathCalculation) return 10000;
    return moveSpeed_ < 0 ? 1000 : (1 - progress_) / moveSpeed_;
}

void BaseEnemy::SetSpeed(float speed) {
    speed_ = speed * balance_;
    // Remembers the last real gait, without the balance, for Threat. A halt with SetSpeed(0) or a
    // leap changes speed_ alone, so a standing enemy is still judged by how it goes.
    if (std::fabs(speed) > 0.5f && CurrentAction != ActionEnum::Jumping) moveSpeed_ = speed;
}
void BaseEnemy::StartMove() {
    if (levelEnded_) return;
    StartMoveAnim(CrossFade, Queued);
    ResetMovement();
}
void BaseEnemy::ResetMovement() {
    // A status other than Electric keeps the speed that it was given. Otherwise a shield makes it
    // walk as long as one point of it is left; without one, health decides: of 100 points 51 still
    // run, 50 go injured.
    const EnemyData& p = *properties_;
    if (Status == FieldType::Electric) SetSpeed(p.ElectricSpeed);
    else if (Status != FieldType::None) return;
    else if (shieldHealth_ >= 1) SetSpeed(p.WalkSpeed);
    else SetSpeed(float(health_) / float(p.HP) > 0.5f ? p.RunSpeed : p.InjuredSpeed);
}

void BaseEnemy::OnUpdate(float seconds) {
    if (progress_ <= 0 && Status == FieldType::Fire) {  // it ran all the way back, burning
        OnFinished(FinishStateEnum::Disappeared);
        return Despawn();
    }
    // Places it where the last tick's Advance left progress_. So the end of the path is noticed
    // one tick after it was passed, and the figure stands there when OnReachedTower is called.
    SetPosition(progress_);
    if (progress_ >= 1) return OnReachedTower();
    keepStep();
    Advance(seconds);
}
// Lanes are longer in the wood, and difficulty, ice and lost limbs change its speed: its feet follow from the ground below them.
void BaseEnemy::keepStep() {
    constexpr float stretch = 0.01f;
    // Measures how much ground a small piece of the path covers, height left out. If 0.01 of it is
    // 0.3 units long, a speed of 2 with a SpeedModifier of 0.05 makes 2 * 0.05 * 0.3 / 0.01 = 3
    // units a second. The sign is dropped, as legs also step when it runs back.
    const vec3 way = PositionAt(progress_ + stretch) - PositionAt(progress_);
    if (figure_) figure_->KeepStep(std::fabs(speed_) * SpeedModifier * std::hypot(way.x, way.z) / stretch);
}
void BaseEnemy::Advance(float seconds) {
    constexpr float onGround = 0.05f;
    float speed = speed_;
    // One that stands still stays where it is, even above the ground. For the others copysign
    // keeps the direction: -1 with a FlySpeed of 3 and a balance of 1 becomes -3.
    if (speed != 0 && !IsFlying() && CurrentAction != ActionEnum::Jumping && CurrentPosition.y > onGround)  // it comes down as fast as it leapt
        speed = std::copysign(std::max(std::fabs(speed), properties_->FlySpeed * balance_), speed);
    progress_ += seconds * SpeedModifier * speed;
    BattleHud::Current().MoveEnemy(mapSign_, progress_);
}
void BaseEnemy::visibilityCheck() {
    if (progress_ <= visibleFrom_) return;
    // Asked every 0.2 s until it is first seen; after that OnVisible must not be called again.
    VisibilityCheckToken.Cancel();
    isVisible_ = true;
    OnVisible();
}

void BaseEnemy::OnReachedTower() {
    OnUpdateToken.Cancel();
    OnFinished(FinishStateEnum::ReachedTower);
}
void BaseEnemy::OnReachedTowerWithNoSpecialAbility() {
    StartTowerAnimation(true);
    if (TowerDestroyType != TowerDestroyTypeEnum::Normal) return;
    currentRotation = transform().rotation();
    CurrentPosition = transform().position();
    GetToFinalPositionToken = CallbackManager::PeriodicCallback(this, MID_GET_TO_FINAL_POSITION, 0.5f);
}
void BaseEnemy::getToFinalPosition(float share) {
    // Each call starts from where the last one ended, so the place closes in faster than the share
    // grows: after shares of 0.5 and 0.75 only an eighth of the way is left. The rotation is
    // blended from the fixed currentRotation and keeps to the share; at 1 both have arrived.
    CurrentPosition = lerp(CurrentPosition, GameControl::Instance->PathController->CurrentPathways().BasePoint, share);
    transform().place(CurrentPosition, blend(currentRotation, quat(1, 0, 0, 0), share));
}

void BaseEnemy::OnLevelEnded(LevelEndType) {
    // Keeps StartMove from starting the gait again; with the update cancelled below, a speed that
    // is set later moves nothing either.
    levelEnded_ = true;
    speed_ = 0;
    OnUpdateToken.Cancel();
}
void BaseEnemy::OnTowerExploded() {
    if (progress_ > 0.95f) Explode(Anyway);
}

// ---- its zones

HitEvent* BaseEnemy::GetHitEvent(HitTypeEnum zone) const {
    for (auto& hit : hitEvents_)
        if (hit && hit->HitType == zone) return hit.get();
    return nullptr;
}
Collider* BaseEnemy::GetCollider(HitTypeEnum zone) const {
    HitEvent* hit = GetHitEvent(zone);
    return hit ? hit->HitCollider.get() : nullptr;
}
void BaseEnemy::UpdateColliders() {
    auto arrows = ArrowManager::InUsedArrows();
    // The zones can be struck only while an arrow in use belongs to this lane.
    EnableColliders(std::any_of(arrows.begin(), arrows.end(), [&](auto& arrow) { return arrow && arrow->PathIndex() == lane_; }));
}
void BaseEnemy::EnableColliders(bool on) {
    collidersOn_ = on;
    for (auto& hit : hitEvents_) {
        hit->HitCollider->enable(on);
        if (on) hit->KeepInLane();
    }
}
void BaseEnemy::onLate() {
    if (!collidersOn_) return;
    for (auto& hit : hitEvents_) hit->KeepInLane();  // clips have moved the bones since
}

// ---- blows

void BaseEnemy::UpdateUI() {
    // The bar is made at the first damage, not at Reset, so an unhurt enemy shows none.
    if (!hpGUI_) hpGUI_ = HPBarGUI::Spawn(HPTransform ? *HPTransform : transform(), float(properties_->HP));
    // health_ may lie below 0 after a heavy blow; the bar may not.
    if (hpGUI_) hpGUI_->SetCurrentHP(float(std::max(health_, 0)));
}
void BaseEnemy::freeHPGUI() { HPBarGUI::Despawn(hpGUI_); }

bool BaseEnemy::Damage(int amount) {
    // Damage(0) takes nothing and shows no bar; it only tells whether the points are used up.
    if (amount) {
        health_ = Subtract(health_, amount);
        UpdateUI();
    }
    return health_ <= 0;
}
int BaseEnemy::Subtract(int points, int damage) {
    // Reckoned in 64 bits and held at the limits: -2147483600 less 100 stays at -2147483648
    // instead of overflowing, so a dead enemy cannot come out with points again.
    return int(std::clamp(int64_t(points) - damage, int64_t(INT32_MIN), int64_t(INT32_MAX)));
}

// True exactly where the blow draws blood here; false also when it did harm, as on a shield or on
// a frozen body. The states come first: a leap, ice and fire each settle the blow by themselves,
// and only without them does the zone alone decide.
bool BaseEnemy::Hit(const Blow& blow) {
    using enum HitTypeEnum;
    if (!isAlive_ || !ValidArrowType(blow.Arrow)) return false;
    // Once the points are used up, later blows no longer change which zone was struck last.
    if (health_ >= 1) LastHitType = blow.Zone;
    const EnemyData& p = *properties_;
    int factor = DamageModificator(blow.Arrow);

    if (CurrentAction == ActionEnum::Jumping || CurrentAction == ActionEnum::PrepareToLand) {
        if (!DieWhileJumping(blow)) return false;
        Bleed(blow.Blood);
        return true;
    }
    if (Status == FieldType::Frozen) {  // hard all over: shields don't help, and it shatters
        // Goes by the order of HitTypeEnum: what is listed after Effect does nothing to a frozen
        // enemy.
        if (blow.Zone > Effect) return false;
        bool leg = blow.Zone == LegLeft || blow.Zone == LegRight;
        // An effect brings its own damage, without the factor. Head and legs have their own
        // values, and whatever else gets this far counts as the chest: with a factor of 2 and a
        // LegDMG of 30 a leg costs 60.
        if (Damage(blow.Zone == Effect ? blow.Damage : factor * (blow.Zone == Head ? p.HeadDMG : leg ? p.LegDMG : p.ChestDMG)))
            OnExplosion(transform().position() + vec3(0.1f, 0, 0), 100, Anyway);
        return false;
    }
    if (Status == FieldType::Fire) {
        if (blow.Zone == Effect) return Damage(blow.Damage), false;
        // While it burns, any blow that is not an effect ends it, however many points are left.
        OnFireDeath();
        Bleed(blow.Blood);
        return true;
    }

    // A shield takes the whole blow. With 30 points, a factor of 2 and a damage of 20 it falls to
    // -10 and breaks; the 10 too many are not passed on to health_. False, so it doesn't bleed.
    auto armor = [&](int& points, int damage) {
        points = Subtract(points, factor * damage);
        UpdateShieldUI();
        react(blow.Reaction, points <= 0);
        return false;
    };
    switch (blow.Zone) {
    // The zone sets the price and Reaction picks the answer of the body; the two may differ, as
    // with the traps below, which strike one zone but ask LegTrapHitAnim for the reaction.
    case Head: react(blow.Reaction, Damage(factor * p.HeadDMG)); break;
    case Chest: react(blow.Reaction, Damage(factor * p.ChestDMG)); break;
    case LegLeft: case LegRight: react(blow.Reaction, Damage(factor * p.LegDMG)); break;
    case Shield: return armor(shieldHealth_, p.ShieldDMG);
    case ChestShield: return armor(chestShieldHealth_, p.ChestShieldDMG);
    case HeadShield: return armor(headShieldHealth_, p.HeadShieldDMG);
    case Effect: OnEffectDamage(blow); return false;
    // Costs no points and gets no reaction, but still bleeds and counts as a hit.
    case ArmLeft: case ArmRight: case None: break;
    }
    Bleed(blow.Blood);
    return true;
}

void BaseEnemy::react(HitTypeEnum zone, bool dead) {
    using enum HitTypeEnum;
    switch (zone) {
    case Head: return dead ? DieHead() : HitHead();
    case Chest: return dead ? DieChest() : HitChest();
    case LegLeft: case LegRight: return dead ? DieLeg() : HitLeg();
    case Shield: return dead ? DieShield(Felt) : HitShield();
    case ChestShield: return dead ? DieChestShield(Felt) : HitChestShield();
    case HeadShield: return dead ? DieHeadShield(Felt) : HitHeadShield();
    default: return;
    }
}

void BaseEnemy::OnEffectDamage(const Blow& blow) {
    // Other effects take nothing here, and a shock that leaves points passes without any reaction.
    if (blow.Arrow != ArrowType::Electric || !Damage(blow.Damage)) return;
    AudioManagerGenerated::Assets_Resources_BundleResources_Internal_Audio_ELECTRICITY_kill_electric_kill_wav.Play();
    vanishInLightning();
}
void BaseEnemy::vanishInLightning() {
    // The lightning is placed while the body still stands; Despawn switches it off in the same
    // call, so no corpse is left.
    Transform* leg = GetHitTransform(HitTypeEnum::LegLeft);
    if (leg && GlobalPool::Instance) GlobalPool::Instance->LightningKill.Spawn(leg->position());
    Die(LetsArrowsPass);
    Despawn();
}
void BaseEnemy::Explode(Insist insist) { OnExplosion(CurrentPosition + LaneRotation(PathIndex()) * vec3(1, 0, 0), 500, insist); }

bool BaseEnemy::Lose(HitTypeEnum zone) {
    bool had = false;
    for (auto& part : parts_)
        if (part->Zone == zone) part->Release(), had = true;
    return had;
}
void BaseEnemy::FlyApart(vec3 point, float force) {
    // Without parts there is nothing to throw about, so it is gone at once.
    if (parts_.empty()) return Despawn();
    for (auto& part : std::views::reverse(parts_)) part->Blast(point, force);  // what hangs on others goes first
    DespawnIn(LoosePart::SecondsAfterBlast, RealTime);
}
void BaseEnemy::FallApart() {
    for (auto& part : std::views::reverse(parts_)) part->Crumble();
    // Both spans are added, or the body would be despawned while its pieces still lie or crumble.
    DespawnToken = CallbackManager::DelayedCallback(this, MID_DESPAWN, LoosePart::SecondsAsHeap + LoosePart::SecondsToCrumble, GameTime);
}

// ---- traps, cannon, sentry

bool BaseEnemy::OnWoodSpikeHit() {
    Hit({.Zone = HitTypeEnum::Chest, .Blood = CurrentPosition + vec3(0, 1, 0), .Reaction = LegTrapHitAnim()});
    // Also when Hit was refused: the answer says nothing about the damage.
    return true;
}
bool BaseEnemy::OnMetalSpikeHit() {
    Hit({.Zone = HitTypeEnum::Head, .Blood = CurrentPosition + vec3(0, 1, 0), .Reaction = LegTrapHitAnim()});
    return true;
}
bool BaseEnemy::OnBearTrapHit() {
    Hit({.Zone = HitTypeEnum::LegLeft, .Blood = CurrentPosition + vec3(0, 1, 0), .Reaction = LegTrapHitAnim()});
    return true;
}
Transform* BaseEnemy::GetHitTransform(HitTypeEnum zone, bool) {
    HitEvent* hit = GetHitEvent(zone);
    return hit ? &hit->transform() : nullptr;
}
void BaseEnemy::OnCannonBulletHit(HitTypeEnum zone, vec3 position) {
    Hit({.Zone = zone, .Arrow = ArrowType::ArmorPiercing, .Blood = position});
}

void BaseEnemy::StartFightWithSentry(ISentry& sentry) {
    sentry_ = &sentry;
    // Set directly, so moveSpeed_ and with it Threat stay as they were; OnSentryDie finds the
    // right speed again through ResetMovement.
    speed_ = 0;
}
void BaseEnemy::LeaveSentry() {
    // sentry_ is cleared before the call, so if the sentry comes back here, it finds no fight to
    // leave.
    if (sentry_) std::exchange(sentry_, nullptr)->RemoveEnemy(*this);
}
void BaseEnemy::DamageSentry() {
    // Called from a clip, which may still play when one of the two is already gone.
    if (isAlive_ && sentry_) sentry_->OnDamage(properties_->DamageToSentry);
}
void BaseEnemy::OnSentryHit() {
    if (!isAlive_) return;
    // Doesn't go through Hit: shields, ice and fire make no difference, and the plain ChestDMG is
    // taken without a factor.
    if (Damage(properties_->ChestDMG)) DieChest();
    if (Transform* chest = GetHitTransform(HitTypeEnum::Chest)) Bleed(chest->position());
}
void BaseEnemy::OnSentryDie() {
    // Only forgotten: the sentry is the one that ends the fight, so it is not asked to remove this
    // enemy.
    sentry_ = nullptr;
    ResetMovement();
    StartMoveAnim(HardCut, AtOnce);
}

// ---- abilities

bool BaseEnemy::KillableByNonTowerAbility() { return isAlive_ && progress_ < 0.93f && !MarkedAsDead; }
Transform* BaseEnemy::GetNonTowerAbilityTransform() { return GetHitTransform(HitTypeEnum::Chest); }
bool BaseEnemy::KillByLightning() {
    // Before Despawn, which clears isAlive_ too: Die would then return at once, and neither reward
    // nor report would be given.
    Die(LetsArrowsPass);
    Despawn();
    return true;
}

bool BaseEnemy::DieBallista(BaseBehaviourPoolable* bolt) {
    // The bolt shares the fate of the body from now on and is despawned with it. Nothing dies in
    // this base version.
    if (bolt) AddSpawnedObject(*bolt);
    return true;
}

void BaseEnemy::Bleed(vec3 position) { BloodPool::Spawn(position); }

// ---- clip events

void BaseEnemy::OnFootStep() {
    AudioManagerGenerated::Assets_SoundSFX_walk_FOOTSTEP_Run_Trainers_Compact_Gravel_RR1_mono_wav.Play(transform());
}
void BaseEnemy::OnShooterKill() {
    shooter_->OnFall();
    shooter_->OnKill();
}

void BaseEnemy::describe(Types& types) {
    auto d = types.add<BaseEnemy, BaseBehaviour, PoolManagement::IDespawn, ICallbackReceiver>("BaseEnemy");
    FIELD(d, TowerDestroyType);
    FIELD(d, HPTransform);
    ACTION(d, OnFootStep);
    ACTION(d, OnAttack);
    ACTION(d, OnTurnBlack);
    ACTION(d, ExplodeTower);
    ACTION(d, OnShooterKill);
    // These names differ from those of the methods; a method can be renamed here as long as the
    // string stays what the clips call.
    d.action("HitTheGround", &BaseEnemy::OnHitTheGround);
    d.action("DestroyEnemy", &BaseEnemy::destroyEnemy);
    d.action("OnEnemyHitsSentry", &BaseEnemy::DamageSentry);
    d.action("Explode", &BaseEnemy::explodeHere);
}

}  // namespace Mirk
