#include "screens/tutorial/tutoriallinedrawer.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "battle/lanes.h"
#include "battle/level/pathcontroller.h"
#include "battle/shooting/physicssystem.h"

namespace Mirk {

void TutorialLineDrawer::SetTutorialLine(vec3 force) {
    GameControl& game = *GameControl::Instance;
    auto line = get<LineRenderer>();
    line->setCount(PhysicsSystem::CalculationDensity);
    line->setCount(PhysicsSystem::CalculateArrowPath(line->points, game.Shooter->ProjectileStartPosition(), LaneRotation(game.PathController->CurrentPathIndex()), force));
}
void TutorialLineDrawer::SetValidTutorialLine(bool valid) {
    auto line = get<LineRenderer>();
    line->startWidth = line->endWidth = valid ? ValidWidth : Width;
}
void TutorialLineDrawer::ForceClear() {
    if (Initialized()) Instance()->get<LineRenderer>()->setCount(0);
}

}  // namespace Mirk
