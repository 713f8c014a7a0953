/*
 * Holds the faced lane and turns the view to another. A wish for a lane, from outside or from
 * turnToWorstPath, is kept in requested_ and tried on updates until nothing forbids the turn. The
 * turn then slows time, sends out its start, progress and finish, and restores the speed. While a
 * level runs, the most urgent enemy is looked up on updates and also when one spawns, is killed or
 * reaches the tower.
 */
#include "battle/level/pathcontroller.h"
#include "app/events/eventqueue.h"
#include "battle/gamecontrol.h"
#include "battle/ibattlehud.h"
#include "battle/icameracontroller.h"
#include "battle/ispawncontroller.h"
#include "battle/level/scenemanager.h"
#include "battle/tables.h"
#include "battle/states.h"
#include "enemies/baseenemy.h"

namespace Mirk {

void PathController::OnInitialize() { Join(); }
void PathController::OnRelease() {
    Leave();
    TryToTurnToPathToken.Cancel();
    OnTurnToken.Cancel();
    TryToChangeToWorstPathToken.Cancel();
}

void PathController::OnLevelInit() {
    // Closes all lanes but the faced one. Another opens when GetPath is asked for it, as happens
    // when an enemy is placed there.
    opened_ = 0;
    OpenPath(current_);
    enabled_ = true;
    TryToChangeToWorstPathToken = CallbackManager::OnUpdate(this, MID_TRY_TO_CHANGE_TO_WORST_PATH);
}
void PathController::OnLevelEnded(LevelEndType) {  // a turn that has begun goes on: the view doesn't stay between two lanes
    enabled_ = false;
    TryToTurnToPathToken.Cancel();
    TryToChangeToWorstPathToken.Cancel();
    GameControl::SetTimeScale(1, TimeKey::CAMERA_TURN_TIMESCALE_KEY);
}
void PathController::OnWeaponStateChanged(WeaponState state) { isShooting_ = state != WeaponState::Prepared; }

void PathController::OnCallback(int methodID, float time) {
    switch (methodID) {
    case MID_TRY_TO_TURN_TO_PATH:
        if (enabled_ && !isTurning_ && current_ != OverridePath && !gameControl().KillCamController->IsActive()) startTurn();  // one slow motion at a time
        break;
    case MID_ON_TURN: EventQueue::NotifyOnLaneTransitionChanged(previous_, current_, smoothStep(0, 1, time)); break;
    case MID_ON_TURN_END: endTurn(); break;
    case MID_TRY_TO_CHANGE_TO_WORST_PATH: turnToWorstPath(); break;
    }
}

// ---- turns

void PathController::TurnToPath(int lane) {
    if (lane == current_ || current_ == OverridePath) return;
    // A job that already waits reads this only when the turn begins, so a newer wish just replaces
    // the lane.
    requested_ = lane;
    if (!TryToTurnToPathToken.IsRunning()) TryToTurnToPathToken = CallbackManager::OnUpdate(this, MID_TRY_TO_TURN_TO_PATH);
}
void PathController::startTurn() {
    TryToTurnToPathToken.Cancel();
    isTurning_ = true;
    // Has to be kept before face overwrites current_. From here on current_ is the lane the view
    // is turning to, not the one still seen.
    previous_ = current_;
    face(requested_);
    EventQueue::NotifyOnLaneTransitionStarted(previous_, current_);
    // At a tenth of the speed, a turn of half a second costs only 0.05 seconds of the battle.
    GameControl::SetTimeScale(0.1f, TimeKey::CAMERA_TURN_TIMESCALE_KEY);
    OnTurnToken = CallbackManager::PeriodicCallback(this, MID_ON_TURN, MID_ON_TURN_END, TurnDuration);
}
void PathController::endTurn() {
    isTurning_ = false;
    GameControl::SetTimeScale(1, TimeKey::CAMERA_TURN_TIMESCALE_KEY);
    EventQueue::NotifyOnLaneTransitionFinished(previous_, current_);
}
void PathController::face(int lane) {
    current_ = lane;
    BattleHud::Current().OnSelectedPathChanged(lane);
}

// The lowest Threat is the most urgent, and of equals the first in the list: 4, 2, 2 gives the
// second enemy. A visible one with AlwaysOnFocus is taken at once when others are about. Null when
// there are no enemies.
BaseEnemy* PathController::worstEnemy() const {
    auto enemies = gameControl().SpawnController->CurrentEnemies();
    BaseEnemy* worst = nullptr;
    for (auto& enemy : enemies) {
        if (enemies.size() > 1 && enemy->Properties().AlwaysOnFocus && enemy->IsVisible()) return enemy.get();
        if (!worst || enemy->Threat() < worst->Threat()) worst = enemy.get();
    }
    return worst;
}
BaseEnemy* PathController::GetWorstEnemyOnCurrentPath() const {
    BaseEnemy* worst = nullptr;
    for (auto& enemy : gameControl().SpawnController->CurrentEnemies())
        if (enemy->PathIndex() == current_ && (!worst || enemy->TimeDelta() > worst->TimeDelta())) worst = enemy.get();
    return worst;
}
void PathController::turnToWorstPath() {
    BaseEnemy* worst = worstEnemy();
    if (!worst || (worst->IgnoreAtPathCalculation && isTurning_)) return;  // who flies comes after the view only when it has turned
    // A shot holds the view only while somebody is on the faced lane; an empty lane may be left
    // even with the bow drawn.
    const bool isAimedAt = isShooting_ && GetWorstEnemyOnCurrentPath();
    // TurnToPath ignores the lane already faced, so a wish still waiting has to be withdrawn here,
    // or the view would turn away from the enemy that now matters.
    if (worst->PathIndex() != current_ && !isAimedAt) TurnToPath(worst->PathIndex());
    else if (!worst->IgnoreAtPathCalculation) TryToTurnToPathToken.Cancel();  // whoever was more urgent has ended while a turn waited
}

// ---- lanes

void PathController::OpenPath(int lane) {
    opened_ |= 1 << lane;
    BattleHud::Current().OnPathOpened(lane);
}
// Skips closed lanes: with 0 and 3 open and 0 faced, a step of 1 passes 1 and 2 and gives 3. Going
// down, the walk ends at -1 by itself; going up it ends at laneCount, which becomes -1 too.
int PathController::next(int step) const {
    int lane = current_ + step;
    while (lane >= 0 && lane < laneCount && !IsOpened(lane)) lane += step;
    return lane < laneCount ? lane : -1;
}
const LevelPathways& PathController::CurrentPathways() const {
    return PathDatabase::Instance().Get(SceneManager::Instance->PathIndexToUse);
}
std::span<const vec3> PathController::Path(int lane) const { return CurrentPathways().GetPath(lane); }
std::span<const vec3> PathController::GetPath(int lane) {
    if (!IsOpened(lane)) OpenPath(lane);
    return Path(lane);
}

}  // namespace Mirk
