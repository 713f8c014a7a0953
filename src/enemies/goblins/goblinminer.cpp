/*
 * Runs a goblin that stays in a hole before it walks like other goblins. Reset hides the figure
 * and spawns the hole; EnableGoblin then starts work, which alternates watching and throwing until
 * TimerToken stops, and StartMoveAsScout hands over to GoblinBase. Two flags steer the rest:
 * isHitable_ decides whether blows count, and isRunning_ whether the base class may move it or put
 * states on it.
 */
#include "enemies/goblins/goblinminer.h"
#include "battle/gamecontrol.h"
#include "battle/level/pathcontroller.h"
#include "battle/tables.h"
#include "enemies/goblins/goblinhole.h"
#include "enemies/goblins/goblinminerrock.h"
#include "ui/effects/hpbargui.h"

namespace Mirk {

using enum GoblinMiner::MinerBehaviourTypeEnum;

// ---- its hole

void GoblinMiner::Reset(int lane, int enemyID) {
    GoblinBase::Reset(lane, enemyID);
    SetPosition(GameControl::Instance->PathController->CurrentPathways().GoblinMinerPoints.at(size_t(lane)));
    StopMovement();
    Advance(0);  // on the small map, too
    isHitable_ = isRunning_ = false;
    BehaviourType = Watch;
    AnimationController->object().setActive(false);
    hole_ = GoblinHole::Spawn(*this);
    // With a hole, the routine waits until EnableGoblin is called; without one there is nothing to
    // wait for.
    if (!hole_) EnableGoblin();
}
void GoblinMiner::EnableGoblin() { StartCurrentEnumerator(work()); }

Routine GoblinMiner::work() {
    GoblinBaseAnimation& clips = *AnimationController;
    const float pause = random.range(0.f, LOOK_OUT_DELAY_MAX);
    co_await seconds(pause);
    clips.object().setActive(true);
    stay_ = random.range(Properties().TimeLow, Properties().TimeHigh);
    TimerToken = CallbackManager::PeriodicCallback(this, MID_UPDATE_TIMER, stay_, GameTime);
    // The timer is looked at only between turns, so a clip that has begun is played out with its
    // pause, and the stay can last a little longer than stay_.
    while (TimerToken.IsRunning()) {
        AnimationEntry& clip = BehaviourType == Watch ? clips.WatchOut : clips.Throw;
        Rock->setActive(BehaviourType == Throw);
        clip.PlayAnimation(HardCut, AtOnce);
        co_await seconds(clip.Length() + DELAY_BETWEEN_ANIMATIONS);
        // Hit reads BehaviourType to choose the death clip, so it has to change together with the
        // clip that is played.
        BehaviourType = BehaviourType == Watch ? Throw : Watch;
    }
    BehaviourType = AsScout;
    Rock->setActive(false);
    clips.JumpOut.PlayAnimation(HardCut, AtOnce);
    co_await seconds(clips.JumpOut.Length());
    // The StartRun clip event may have come first; isRunning_ makes the second call do nothing.
    StartMoveAsScout();  // if the clip hasn't said so
}
void GoblinMiner::OnThrowRock() {
    if (!IsAlive() || levelEnded_) return;
    constexpr vec3 hand{0, 1.9f, 0};
    // The rock in the hand gives way to the flying one; work shows it again at the next throwing
    // turn.
    Rock->setActive(false);
    GoblinMinerRock::Throw("Enemies/GoblinMinerRock", CurrentPosition + hand, PathIndex());
}
void GoblinMiner::StartMoveAsScout() {
    if (isRunning_ || !IsAlive()) return;
    isRunning_ = isHitable_ = true;
    GoblinBase::StartMoveOnReset();
}

void GoblinMiner::OnVisible() {
    if (isRunning_) GoblinBase::OnVisible();
}
void GoblinMiner::Idle() {
    GoblinBase::Idle();
    hideTimer();
    if (hole_) hole_->StartDespawn();
}
void GoblinMiner::OnLevelEnded(LevelEndType type) {
    GoblinBase::OnLevelEnded(type);
    hideTimer();
}
// In the hole it stays where it is, so a forecast of its movement has to be zero.
vec3 GoblinMiner::GetPositionDeltaAfterTime(float seconds) const { return isRunning_ ? GoblinBase::GetPositionDeltaAfterTime(seconds) : vec3(0); }
void GoblinMiner::hideTimer() {
    // Cancelling the token also ends the loop in work, which goes on only while the timer runs.
    TimerToken.Cancel();
    HPBarGUI::Despawn(timerGUI_);
}

// ---- what strikes it. In its hole no state takes hold of it: a field's next tick ends it as soon as it looks out.

bool GoblinMiner::Hit(const Blow& blow) {
    if (!isHitable_ || !IsAlive()) return false;
    if (BehaviourType == AsScout) {
        // During the jump isRunning_ may still be false, and the effect handlers below would then
        // ignore the blow. Starting the run first lets the base class treat it like any walking
        // goblin.
        StartMoveAsScout();  // it is out, or nearly so
        return GoblinBase::Hit(blow);
    }
    // A direct blow goes straight to the fall that suits the pose; its damage isn't read.
    if (blow.Zone != HitTypeEnum::Effect) {
        fall(BehaviourType == Throw ? AnimationController->ThrowDeath : AnimationController->WatchOutDeath);
        return true;
    }
    if (blow.Arrow == ArrowType::Frozen) {
        Status = FieldType::Frozen;
        Explode(Anyway);
    } else {
        // Every effect but frost is passed on as an electric one with 100000 damage, whatever the
        // arrow was.
        OnEffectDamage({.Zone = HitTypeEnum::Effect, .Arrow = ArrowType::Electric, .Damage = 100000});
    }
    return false;
}
void GoblinMiner::OnFireEffect() {
    if (isRunning_) GoblinBase::OnFireEffect();
}
void GoblinMiner::OnElectricEffectStart(Insist insist) {
    if (isRunning_) GoblinBase::OnElectricEffectStart(insist);
}
void GoblinMiner::OnFrozenEffectStart() {
    if (isRunning_) GoblinBase::OnFrozenEffectStart();
}
void GoblinMiner::OnExplosion(vec3 point, float force, Insist insist) {
    if (isHitable_) GoblinBase::OnExplosion(point, force, insist);
}
bool GoblinMiner::DieBallista(BaseBehaviourPoolable* bolt) {
    SceneObject& figure = AnimationController->object();
    // The figure is inactive from Reset until work has waited out its pause, so an inactive one
    // means that the hole must be sent away here. The figure is then shown for its death.
    if (!figure.active() && hole_) hole_->StartDespawn();  // it still dug
    figure.setActive(true);
    return GoblinBase::DieBallista(bolt);
}

void GoblinMiner::OnDie() {
    GoblinBase::OnDie();
    hideTimer();
    Rock->setActive(false);
}
void GoblinMiner::onDisable() {
    GoblinBase::onDisable();
    if (hole_) hole_->StartDespawn();
}
void GoblinMiner::FreeTokens() {
    GoblinBase::FreeTokens();
    hideTimer();
}
void GoblinMiner::OnCallback(int methodID, float time) {
    if (methodID != MID_UPDATE_TIMER) return GoblinBase::OnCallback(methodID, time);
    if (time >= 1) return hideTimer();
    // Progress times stay_ gives the seconds gone by. With a stay of 5 the bar appears at progress
    // 0.14, after 0.7 seconds, and starts with 4.3 seconds left. Testing timerGUI_ keeps later
    // ticks from spawning another.
    if (!timerGUI_ && time * stay_ >= ActivateHPDelay) timerGUI_ = HPBarGUI::Spawn(TimerTransform ? *TimerTransform : transform(), stay_, HPBarGUI::blue);
    if (timerGUI_) timerGUI_->SetCurrentHP((1 - time) * stay_);
}

void GoblinMiner::describe(Types& types) {
    auto d = types.add<GoblinMiner, GoblinBase>("GoblinMiner");
    FIELD(d, TimerTransform);
    FIELD(d, Rock);
    // These clip events open and close the time in which the miner can be struck, so the
    // animations decide when it is exposed.
    d.action("MinerHitable", &GoblinMiner::becomeHitable);
    d.action("MinerNonHitable", &GoblinMiner::hide);
    d.action("OnMinerAttack", &GoblinMiner::OnThrowRock);
    d.action("StartRun", &GoblinMiner::StartMoveAsScout);
}

}  // namespace Mirk
