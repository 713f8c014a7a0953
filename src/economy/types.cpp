#include "economy/types.h"
#include "economy/rewards/achievements.h"
#include "economy/rewards/missions.h"

namespace Mirk {

void describeEconomy(Types& types) {
    Missions::describe(types);
    Achievements::describe(types);
}

}  // namespace Mirk
