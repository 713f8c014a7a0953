/*
 * Has itself tracked from the start and plays its clip when an enemy is within Radius of Center.
 */
#include "enemies/fields/boat.h"
#include "battle/gamecontrol.h"
#include "enemies/baseenemy.h"
#include "enemies/fields/fieldtracker.h"
#include "foundation/scene/casts.h"

namespace Mirk {

void Boat::onStart() { GameControl::Instance->FieldTracker->Track(*this, FieldType::None, PathIndex); }

bool Boat::CheckForCollision(BaseEnemy& enemy) {
    if (!PointOnSphere(transform().position() + Center, enemy.transform().position(), Radius)) return false;
    // It is asked many times while an enemy passes; a clip that already runs is left to finish.
    if (!BoatAnimation->playing()) BoatAnimation->play("boat_idle");
    return true;
}

void Boat::describe(Types& types) {
    auto d = types.add<Boat, BaseBehaviour>("Boat");
    FIELD(d, BoatAnimation);
}

}  // namespace Mirk
