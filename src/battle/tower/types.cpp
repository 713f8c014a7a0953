/*
 * Makes the tower classes known to the type registry in a single call, by passing the same Types
 * on to the describe function of each class.
 */
#include "battle/types.h"
#include "battle/tower/ben.h"
#include "battle/tower/bentower.h"
#include "battle/tower/bowarms.h"
#include "battle/tower/mainstorytower.h"
#include "battle/tower/shooter.h"
#include "battle/tower/shooters.h"
#include "battle/tower/tower.h"

namespace Mirk {

void describeTower(Types& types) {
    Tower::describe(types);
    MainStoryTower::describe(types);
    BenTower::describe(types);
    Shooters::describe(types);
    BowArms::describe(types);
    Shooter::describe(types);
    Ben::describe(types);
}

}  // namespace Mirk
