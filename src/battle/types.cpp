/*
 * Gathers the battle's lists into one call; describeShooting runs before describeTraps, whose
 * TrapBullet builds on BaseArrow from battle/shooting.
 */
#include "battle/types.h"
#include "battle/levelscene.h"
#include "battle/tutorial/intro.h"

namespace Mirk {

void describeBattle(Types& types) {
    describeLevel(types);
    describeShooting(types);
    describeCameras(types);
    describeAbilities(types);
    describeTower(types);
    describeTraps(types);
    LevelScene::describe(types);
    Intro::describe(types);
}

}  // namespace Mirk
