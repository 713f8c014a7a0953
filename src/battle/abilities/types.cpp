#include "battle/types.h"
#include "battle/abilities/abilityinfo.h"
#include "battle/iingameability.h"

namespace Mirk {

void describeAbilities(Types& types) {
    types.interface<IIngameAbility>("IIngameAbility");
    types.interface<IIngameTowerAbility>("IIngameTowerAbility");
    AbilityInfo::describe(types);
}

}  // namespace Mirk
