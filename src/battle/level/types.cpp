#include "battle/types.h"
#include "battle/level/scenemanager.h"

namespace Mirk {

void describeLevel(Types& types) { SceneManager::describe(types); }

}  // namespace Mirk
