/*
 * Registers one edge of a gap as a jumping field on its lane, and makes enemies that are close to
 * it begin or end their leap when it is asked about them.
 */
#include "battle/level/jumpeffect.h"
#include "battle/gamecontrol.h"
#include "enemies/baseenemy.h"
#include "enemies/fields/fieldtracker.h"

namespace Mirk {

void JumpEffect::onStart() { GameControl::Instance->FieldTracker->Track(*this, FieldType::Jumping, PathIndex); }

bool JumpEffect::CheckForCollision(BaseEnemy& enemy) {
    constexpr float reach = 0.015f;
    if (!enemy.IsAlive() || std::fabs(enemy.TimeDelta() - PlacementDelta) > reach) return false;
    // Both sides agree for an unburnt enemy at the start edge and for a burning one at the far
    // edge: these leap, and the other two cases land.
    if (IsStart == (enemy.Status != FieldType::Fire)) enemy.OnJumpStart();
    else enemy.OnJumpEnd();
    return true;
}

void JumpEffect::describe(Types& types) {
    auto d = types.add<JumpEffect, BaseBehaviour>("JumpEffect");
    FIELD(d, IsStart);
    FIELD(d, PathIndex);
    FIELD(d, PlacementDelta);
}

}  // namespace Mirk
