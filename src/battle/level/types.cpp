/*
 * Hands one type registry to three classes of the level, each of which describes itself.
 */
#include "battle/types.h"
#include "battle/level/jumpeffect.h"
#include "battle/level/pathmanager.h"
#include "battle/level/scenemanager.h"

namespace Mirk {

void describeLevel(Types& types) {
    SceneManager::describe(types);
    PathManager::describe(types);
    JumpEffect::describe(types);
}

}  // namespace Mirk
