#include "battle/types.h"
#include "battle/tower/shooter.h"
#include "battle/tower/tower.h"

namespace Mirk {

void describeTower(Types& types) {
    Tower::describe(types);
    Shooter::describe(types);
}

}  // namespace Mirk
