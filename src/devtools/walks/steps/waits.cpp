/*
 * Waits by asking the recent events again and again for the one that matters, and turns what it
 * tells into the step's Result.
 */
#include "devtools/walks/steps/waits.h"
#include "app/flow/app.h"
#include "battle/gamecontrol.h"
#include "battle/states.h"
#include "devtools/walks/recentevents.h"

namespace Mirk {

Routine WaitforLevelToStart::Test() { co_await WaitFor<BoolCondition>("a battle is on its way", [this] { return isOnItsWay(); }); }
bool WaitforLevelToStart::isOnItsWay() {
    auto scene = Recent().Take(RecentEvents::SceneChangeStarted);
    return scene && App::IsGameScene(*scene);
}

Routine WaitforSceneStart::Test() { co_await WaitFor<BoolCondition>("the menu or a battle stands", [this] { return stands(); }); }
bool WaitforSceneStart::stands() {
    auto scene = Recent().Take(RecentEvents::SceneChanged);
    // A change to some other scene leaves Result empty, so the wait goes on until the menu or a
    // battle comes.
    if (scene && App::IsMainMenuScene(*scene)) Result = "OnMainMenu";
    if (scene && App::IsGameScene(*scene)) Result = "OnGame";
    return !Result.empty();
}

Routine WaitforLevelEndTest::Test() {
    co_await WaitFor<ObjectAppeared<GameControl>>();
    co_await WaitFor<BoolCondition>("the battle is over", [this] { return isOver(); });
}
bool WaitforLevelEndTest::isOver() {
    auto end = Recent().Take(RecentEvents::LevelEnded);
    // Any recorded end stops the wait, but only a win or a defeat sets Result.
    if (end == int(LevelEndType::Win)) Result = "OnVictory";
    if (end == int(LevelEndType::Defeat)) Result = "OnDefeat";
    return end.has_value();
}

}  // namespace Mirk
