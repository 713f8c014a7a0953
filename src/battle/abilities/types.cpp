/*
 * Registers the abilities of the battle with the given Types. The two interfaces go in first, then
 * each class is handed the same Types and adds itself through its own describe, naming its bases
 * and, as Tar does, its fields and actions. A new ability needs its header and its describe call
 * here to be registered along with the others.
 */
#include "battle/types.h"
#include "battle/abilities/abilityinfo.h"
#include "battle/abilities/ballista.h"
#include "battle/abilities/dwarfnontowerability.h"
#include "battle/abilities/dwarftowerability.h"
#include "battle/abilities/elfnontowerability.h"
#include "battle/abilities/graveyardtowerability.h"
#include "battle/abilities/lightning.h"
#include "battle/abilities/mannontowerability.h"
#include "battle/abilities/tar.h"
#include "battle/abilities/graveyardnontowerability.h"
#include "battle/abilities/wolf.h"
#include "battle/iingameability.h"

namespace Mirk {

void describeAbilities(Types& types) {
    types.interface<IIngameAbility>("IIngameAbility");
    types.interface<IIngameTowerAbility>("IIngameTowerAbility");
    AbilityInfo::describe(types);
    Tar::describe(types);
    Ballista::describe(types);
    ManNonTowerAbility::describe(types);
    ElfNonTowerAbility::describe(types);
    DwarfTowerAbility::describe(types);
    Lightning::describe(types);
    DwarfNonTowerAbility::describe(types);
    GraveyardTowerAbility::describe(types);
    GraveyardNonTowerAbility::describe(types);
    WolfMover::describe(types);
    Wolf::describe(types);
}

}  // namespace Mirk
