/*
 * Runs the boss as one routine, started by Reset(): he walks in, attacks while his charge pays,
 * gathers, and repeats this until layer_ is Heart. state_ decides whether he walks and which blows
 * count, while layer_ and open_ together name the one zone that lets a blow through. Blows come
 * from outside the routine and reach it through shared fields: breakLayer() lowers layer_ and
 * fills charge_, which ends the loop in gather(), and HitLeg() sets CurrentAction, for which
 * fight() waits. Idle() and OnDie() stop the routine at whatever wait it has reached, then tidy up
 * with rest().
 */
#include "enemies/skeletons/skeletonboss.h"
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/lanes.h"
#include "battle/states.h"
#include "battle/tables.h"
#include "battle/tower/tower.h"
#include "content/sounds/audiomanagergenerated.h"
#include "economy/rewards/rewardcontroller.h"
#include "enemies/skeletons/ghost.h"
#include "enemies/skeletons/skeletonbase.h"
#include "enemies/skeletons/skeletonhole.h"
#include "enemies/skeletons/tombstone.h"
#include "enemies/turnstoplayer.h"
#include "engine/physics/collider.h"
#include "foundation/numbers/bits.h"
#include "ui/effects/hpbargui.h"

namespace Mirk {

using enum HitTypeEnum;
using State = SkeletonBossBehaviourState;
using Layer = SkeletonBossDefendState;
using Sounds = AudioManagerGenerated;

// ---- the fight

void SkeletonBoss::Reset(int lane, int enemyID) {
    // Written directly and not through setCharge(), so no charge bar appears until the first
    // attack is paid for.
    charge_ = MaxCharge;
    layer_ = StartState;
    state_ = State::WalkToIdlePosition;
    BaseEnemy::Reset(lane, enemyID);
    RewardController::Instance().DisableRestriction();  // who has come so far may find any number of chests
    StartCurrentEnumerator(fight());
}

// A round that breaks no layer changes nothing but the charge, so he attacks again in the same
// armour. With StartState at Heart the loop is skipped and he goes on to the tower from his place.
Routine SkeletonBoss::fight() {
    while (TimeDelta() < IdlePosition || CurrentAction != ActionEnum::None) co_await nextFrame();
    while (layer_ != Layer::Heart) {
        // With the default costs a full charge of 100 pays for two to four attacks: Summon leaves
        // 50, Ghost then leaves 25, Tombstone leaves 0, and the next choice is Empty.
        for (AttackType next = chooseAttack(); next != AttackType::Empty; next = chooseAttack()) {
            enter(State::PrepareToAttack);
            const float delay = random.range(DelayBeforeAttack.x, DelayBeforeAttack.y);
            // If his ward is struck during this delay, the loop below holds the attack back until
            // CurrentAction is None again. Once attack() has set its state, HitLeg() no longer
            // plays the gesture, so the clip runs undisturbed.
            co_await seconds(delay);
            while (CurrentAction != ActionEnum::None) co_await nextFrame();  // he defends himself
            co_await attack(next);
        }
        co_await gather();
    }
    HPBarGUI::Despawn(chargeBar_);
    enter(State::GoToTower);
    open(true);
}
// The order matters: ResetMovement() takes the speed from state_, and StartMoveAnim() picks walk
// or idle from that speed. attack() and gather() set state_ themselves, because he stands already
// and they play clips of their own.
void SkeletonBoss::enter(State state) {
    state_ = state;
    ResetMovement();
    StartMoveAnim(CrossFade, AtOnce);
}

// Collects the affordable types as bits numbered by their enum value and draws one. At a charge of
// 25 and default costs, bits 1 and 2 are set, Tombstone and Ghost. Empty never gets a bit, so an
// empty set means that nothing can be paid.
SkeletonBoss::AttackType SkeletonBoss::chooseAttack() const {
    int affordable = 0;
    for (auto [type, cost] : {std::pair{AttackType::Tombstone, TombstoneChargeCost}, {AttackType::Ghost, GhostChargeCost}, {AttackType::Summon, SummonChargeCost}})
        if (cost <= charge_) affordable = AddBit(affordable, int(type));
    return affordable ? AttackType(RandomBit(affordable)) : AttackType::Empty;
}

// The clip says when he strikes. One that doesn't say so strikes as it ends.
Routine SkeletonBoss::attack(AttackType type) {
    state_ = State::Attack;
    // Still true from the last attack if its clip had the event; left so, he would strike in the
    // first frame.
    strikes_ = false;
    AnimationEntry& clip = type == AttackType::Tombstone ? AnimationController->TombstoneAttackEntry
                           : type == AttackType::Ghost   ? AnimationController->GhostAttackEntry
                                                         : AnimationController->SummonEntry;
    // Paid before the clip starts. chooseAttack() has offered only what charge_ covers, so this
    // doesn't go below zero.
    setCharge(charge_ - (type == AttackType::Tombstone ? TombstoneChargeCost : type == AttackType::Ghost ? GhostChargeCost : SummonChargeCost));
    clip.PlayAnimation(CrossFade, AtOnce);
    StartMoveAnim(CrossFade, Queued);
    // Serves twice: as the latest moment to strike, and below to let the rest of the clip play
    // out.
    const double end = time.now + clip.Length();
    while (!strikes_ && time.now < end) co_await nextFrame();

    const vec3 hand = CurrentPosition + vec3(0, Stone->transform().position().y - CurrentPosition.y, 0);  // in the plane of the lane
    Stone->setActive(false);
    if (type == AttackType::Tombstone) Tombstone::Throw(hand, shooter_->Position());
    if (type == AttackType::Ghost) Ghost::Spawn(GhostNode->position(), shooter_->Position());
    if (type == AttackType::Summon) co_await summon();
    // A clip of 3 seconds that strikes at 1.2 leaves 1.8 to wait. After a long summon the end is
    // past, and AfterAttack alone counts.
    const double rest = std::max(end - time.now, double(AfterAttack));
    co_await seconds(rest);
    holdSword(true);
}

// He waits until as many have ended as he has called, whoever they were.
Routine SkeletonBoss::summon() {
    // A set of the lanes still free. Each one drawn is taken out, so no two of a call share a
    // lane; range() leaves out its upper end, so two or three are called and the set suffices.
    int lanes = AddBit(AddBit(AddBit(0, 2), 3), 4), called = 0;
    // Read before the first is called, so that one who ends while others are still coming up is
    // counted. With 7 finished and 3 called, the wait below lasts until 10.
    const int before = spawner_->EnemiesFinished();
    IgnoreAtPathCalculation = true;  // they are what the player has to see
    for (int left = random.range(2, 4); left > 0; --left) {
        const int lane = RandomBit(lanes);
        lanes = RemoveBit(lanes, lane);
        const int kind = random.range(int(EnemyDatabase::SKELETON_SCOUT), int(EnemyDatabase::SKELETON_ELIT) + 1);
        // Indexed by lane. The first two entries are never read, since the set holds only 2, 3 and
        // 4.
        constexpr std::array<float, laneCount> places{0, 0, 0.74f, 0.72f, 0.78f};  // between him and the tower, in the picture
        if (auto* minion = dynamic_cast<SkeletonBase*>(spawner_->SpawnEnemy(kind, lane, places[size_t(lane)]))) {
            SkeletonHole::Spawn(minion->transform().position());
            minion->DigOut();
            // Counts only those who really came: waiting for one that wasn't spawned could hold
            // the fight up for good.
            ++called;
        }
        co_await seconds(SPAWN_DELAY);
    }
    while (spawner_->EnemiesFinished() < before + called) co_await nextFrame();
    IgnoreAtPathCalculation = false;
}

// The player's chance: he is open from the end of the start clip until the charge is full. From 0
// at the default speed of 8 a second that takes 12.5 seconds, unless breakLayer() fills the charge
// at once.
Routine SkeletonBoss::gather() {
    state_ = State::Recharge;
    broke_ = false;
    SkeletonBossAnimation& clips = *AnimationController;
    clips.RechargeStartEntry.PlayAnimation(CrossFade, AtOnce);
    clips.RechargeLoopEntry.PlayAnimation(CrossFade, Queued);
    Beam->setActive(true);
    const float start = clips.RechargeStartEntry.Length();
    co_await seconds(start);
    gathering_ = Sounds::Graveyard_skeleton_king_reload.Play(transform());
    open(true);
    while (charge_ < MaxCharge) {
        setCharge(charge_ + RechargeSpeed * time.delta);
        co_await nextFrame();
    }
    // After a broken layer he is closed already; this closes him when time alone has filled the
    // charge.
    open(false);
    gathering_.Stop(0.4f);
    // Lets the large hit clip, started by breakLayer(), play out before the end clip replaces it.
    const float mourns = broke_ ? clips.RechargeHitLargeEntry.Length() : 0;
    co_await seconds(mourns);
    Beam->setActive(false);
    showHimself(false);
    clips.RechargeEndEntry.PlayAnimation(CrossFade, AtOnce);
    clips.IdleEntry.PlayAnimation(CrossFade, Queued);
    const float end = clips.RechargeEndEntry.Length();
    co_await seconds(end);
    holdSword(true);
}

void SkeletonBoss::setCharge(float charge) {
    charge_ = std::min(charge, MaxCharge);
    if (!chargeBar_ && IsAlive()) chargeBar_ = HPBarGUI::Spawn(*ChargeBarPosition, MaxCharge, HPBarGUI::blue);
    if (chargeBar_) chargeBar_->SetCurrentHP(charge_);
}

// ---- how he moves

void SkeletonBoss::ResetMovement() {
    CurrentAction = ActionEnum::None;
    // Called again after each defend gesture, so it must work out from state_ alone whether he
    // goes on. With a place at the tower, or after the level's end, he stands.
    const bool walks = (state_ == State::WalkToIdlePosition || comes()) && TowerPlace < 0 && !levelEnded_;
    SetSpeed(walks ? Properties().WalkSpeed : 0);
    // Fits the steps to the ground covered: at a speed of 2 the clip runs at 2 / 4, half its pace.
    if (walks) AnimationController->WalkEntry.SetSpeed(Speed() / StrideSpeed);
}
void SkeletonBoss::StartMoveAnim(Blend blend, Start start) {
    (Speed() > 0 ? AnimationController->WalkEntry : AnimationController->IdleEntry).PlayAnimation(blend, start);
}
void SkeletonBoss::Idle() {
    if (!IsAlive()) return;
    StopCurrentEnumerator();
    rest();
    // At the tower he keeps his state and the clip that is playing there.
    if (TowerPlace < 0) enter(State::Idle);
}
// Undoes what a routine stopped halfway can no longer undo, such as the beam and the sound of
// gather() or the stone of attack().
void SkeletonBoss::rest() {
    Beam->setActive(false);
    showHimself(false);
    Ward->setActive(false);
    Stone->setActive(false);
    gathering_.Stop(0.4f);
    HPBarGUI::Despawn(armorBar_);
    HPBarGUI::Despawn(chargeBar_);
}
void SkeletonBoss::holdSword(bool on) {
    Sword->setActive(on);
    PlantedSword->setActive(!on);
}
void SkeletonBoss::PlantSword() {
    holdSword(false);
    showHimself(true);
}
void SkeletonBoss::showHimself(bool on) {
    if (auto* turns = AnimationController->get<TurnsToPlayer>()) turns->Rest = on ? 15 : TurnsToPlayer::UsualRest;
}

// ---- his armour

HitTypeEnum SkeletonBoss::OpenZone() const {
    // Indexed by layer_, so the order must be that of SkeletonBossDefendState, as in the tables of
    // open() and UpdateShieldUI(). ShoulderShield is 2 and gives HeadShield.
    constexpr std::array zones{Chest, ChestShield, HeadShield, Shield};
    return open_ ? zones[size_t(layer_)] : LegLeft;
}
void SkeletonBoss::EnableColliders(bool on) {
    BaseEnemy::EnableColliders(on);
    // Narrows what the base has switched on to a single zone, so it has to come after it.
    for (HitTypeEnum other : {Chest, ChestShield, HeadShield, Shield, LegLeft})
        if (Collider* place = GetCollider(other)) place->enable(on && other == OpenZone());
}
void SkeletonBoss::open(bool on) {
    // Set first, because OpenZone(), by which EnableColliders() chooses, reads it.
    open_ = on;
    UpdateColliders();
    HPBarGUI::Despawn(armorBar_);
    // Also done when closing: breakLayer() lowers layer_ before it calls open(false), so the heart
    // shows as soon as the last shield is gone.
    Heart->setActive(layer_ == Layer::Heart);
    if (!on) return;
    Ward->setActive(false);
    const EnemyData& whole = Properties();
    const std::array most{0, whole.ChestShieldHP, whole.HeadShieldHP, whole.ShieldHP};
    // A new bar each time, since every layer has its own maximum. UpdateShieldUI() then sets what
    // earlier rounds have left of it.
    if (layer_ != Layer::Heart) armorBar_ = HPBarGUI::Spawn(*HPTransform, float(most[size_t(layer_)]));
    UpdateShieldUI();
}
void SkeletonBoss::UpdateShieldUI() {
    const std::array left{0, chestShieldHealth_, headShieldHealth_, shieldHealth_};
    // A blow may take more than was left: 10 less 25 is shown as 0, not -15.
    if (armorBar_) armorBar_->SetCurrentHP(float(std::max(left[size_t(layer_)], 0)));
}

bool SkeletonBoss::Hit(const Blow& blow) {
    // While he is closed OpenZone() is LegLeft, so blows on the ward pass here too. On his way to
    // the tower every zone counts.
    if (comes() || blow.Reaction == OpenZone()) BaseEnemy::Hit(blow);
    return false;
}
void SkeletonBoss::HitLeg() {
    if (!Ward->active()) Sounds::Graveyard_skeleton_king_shield_on.Play(transform());
    Ward->setActive(true);
    // In the other states only the ward lights up, since a gesture would cut into clips whose
    // length the routine is waiting out.
    if (state_ != State::WalkToIdlePosition && state_ != State::PrepareToAttack) return;
    CurrentAction = ActionEnum::Suffering;
    StopMovement();
    AnimationController->DefendEntry.PlayAnimation(CrossFade, AtOnce);
    (state_ == State::PrepareToAttack ? AnimationController->IdleEntry : AnimationController->WalkEntry).PlayAnimation(CrossFade, Queued);
    // A second blow starts the gesture anew, and the old callback would end it too early. With a
    // clip of 1 second and blows at 0 and 0.5, he moves on at 1.5.
    ResetMovementToken.Cancel();
    ResetMovementToken = CallbackManager::DelayedCallback(this, MID_RESET_MOVEMENT, AnimationController->DefendEntry.Length(), GameTime);
}
void SkeletonBoss::flinch() {
    Sounds::Graveyard_skeleton_impact.Play(transform());
    if (state_ != State::Recharge) return;  // nothing stops him on his last way
    AnimationController->RechargeHitEntry.PlayAnimation(CrossFade, AtOnce);
    AnimationController->RechargeLoopEntry.PlayAnimation(CrossFade, Queued);
}
void SkeletonBoss::breakLayer(HitTypeEnum zone) {
    if (!open_ || zone != OpenZone()) return;
    Lose(zone);
    // Can't fall below Heart: the callers pass only the three shields, and with Heart left
    // OpenZone() is Chest, which the test above turns away.
    layer_ = Layer(int(layer_) - 1);
    broke_ = true;
    open(false);
    setCharge(MaxCharge);  // he has no time to lose now
    Sounds::Graveyard_skeleton_king_step_armor.Play(transform());
    Sounds::Graveyard_skeleton_scream.Play(transform());
    AnimationController->RechargeHitLargeEntry.PlayAnimation(CrossFade, AtOnce);
    AnimationController->RechargeLoopEntry.PlayAnimation(CrossFade, Queued);
}

// ---- what else could harm him

void SkeletonBoss::OnEffectDamage(const Blow& blow) {
    // The type is tested first because Damage() already takes the health.
    if (blow.Arrow == ArrowType::Electric && Damage(blow.Damage)) DieChest();  // he neither burns nor freezes
}
void SkeletonBoss::OnExplosion(vec3 point, float, Insist) {
    // Reaction can be left out, as comes() alone lets the blow through Hit().
    if (comes()) Hit({.Zone = Chest, .Arrow = ArrowType::Explosive, .Blood = point});
}
// Uses the factor that DamageModificator() gives for special arrows. With a ChestDMG of 30 and a
// factor of 2 it holds from a health of 60 down.
bool SkeletonBoss::WillNonTowerHitKillEnemy() { return Health() <= SpecialArrowDamageModificator * Properties().ChestDMG; }
bool SkeletonBoss::KillByLightning() {
    if (comes()) Hit({.Zone = Chest, .Arrow = ArrowType::Electric, .Blood = CurrentPosition});
    return !IsAlive();
}
bool SkeletonBoss::DieBallista(BaseBehaviourPoolable* bolt) {
    KillByLightning();
    return BaseEnemy::DieBallista(bolt);
}

// ---- his end, or the tower's

void SkeletonBoss::OnDie() {
    BaseEnemy::OnDie();
    StopCurrentEnumerator();
    // Must come before CrumbleToken is set below, since it cancels that token and he would never
    // fall apart.
    FreeTokens();
    rest();
    Heart->setActive(false);
    AnimationController->DeathEntry.PlayAnimation(CrossFade, AtOnce);
    Sounds::Graveyard_skeleton_king_death.Play(transform());
    constexpr float lies = 2;
    CrumbleToken = CallbackManager::DelayedCallback(this, MID_CRUMBLE, AnimationController->DeathEntry.Length() + lies, GameTime);
}
void SkeletonBoss::StartTowerAnimation(bool) {
    ResetMovement();
    AnimationController->AttackEntry.PlayAnimation(CrossFade, AtOnce);
    AnimationController->IdleEntry.PlayAnimation(CrossFade, Queued);
}
void SkeletonBoss::ExplodeTower() {
    if (IsAlive()) shooter_->Tower().OnDamage(1000, TowerDestroyType);
}

// ---- clip events

void SkeletonBoss::PrepareAttack() {
    holdSword(false);
    Stone->setActive(true);
}
void SkeletonBoss::TombstoneSound() { Sounds::Graveyard_skeleton_king_tombstone.Play(transform()); }
void SkeletonBoss::GhostAttackSound() { Sounds::Graveyard_skeleton_king_ghost_attack.Play(transform()); }
void SkeletonBoss::OnBreath() { Sounds::Graveyard_skeleton_king_breath.Play(transform()); }
void SkeletonBoss::OnFootStep() {
    Sounds::Graveyard_skeleton_king_step.Play(transform());
    Sounds::Graveyard_skeleton_king_step_armor.Play(transform());
}
void SkeletonBoss::OnHitTheGround() { OnFootStep(); }

// ---- jobs

void SkeletonBoss::OnCallback(int methodID, float time) {
    // Other jobs belong to the base, among them MID_RESET_MOVEMENT, which ends the defend gesture.
    if (methodID == MID_CRUMBLE) return FallApart();
    BaseEnemy::OnCallback(methodID, time);
}
void SkeletonBoss::FreeTokens() {
    BaseEnemy::FreeTokens();
    CrumbleToken.Cancel();
    HPBarGUI::Despawn(armorBar_);
    HPBarGUI::Despawn(chargeBar_);
    gathering_.Stop();
}

void SkeletonBoss::describe(Types& types) {
    types.enumeration<Layer>("SkeletonBossDefendState", {
        {"Heart", Layer::Heart}, {"ChestShield", Layer::ChestShield}, {"ShoulderShield", Layer::ShoulderShield}, {"Shield", Layer::Shield}});
    auto d = types.add<SkeletonBoss, BaseEnemy>("SkeletonBoss");
    FIELD(d, AnimationController); FIELD(d, StartState);
    FIELD(d, MaxCharge); FIELD(d, RechargeSpeed); FIELD(d, TombstoneChargeCost); FIELD(d, GhostChargeCost); FIELD(d, SummonChargeCost);
    FIELD(d, IdlePosition); FIELD(d, SpecialArrowDamageModificator);
    FIELD(d, ChargeBarPosition); FIELD(d, GhostNode); FIELD(d, Ward); FIELD(d, Beam); FIELD(d, Heart);
    FIELD(d, Sword); FIELD(d, PlantedSword); FIELD(d, Stone);
    // The clips call these by the quoted names, which differ from the methods. Without
    // "BossAttack" strikes_ stays false and the blow falls at the clip's end.
    d.action("BossPrepareAttack", &SkeletonBoss::PrepareAttack);
    d.action("BossAttack", &SkeletonBoss::Attack);
    d.action("BossPlantsSword", &SkeletonBoss::PlantSword);
    d.action("BossTakesSword", &SkeletonBoss::TakeSword);
    d.action("OnBossBreath", &SkeletonBoss::OnBreath);
    ACTION(d, TombstoneSound);
    ACTION(d, GhostAttackSound);
}

}  // namespace Mirk
