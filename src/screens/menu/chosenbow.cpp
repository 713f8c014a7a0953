/*
 * Shows the equipped bow of an archer and hides his others; index 0 belongs to the child named
 * "Bow1".
 */
#include "screens/menu/chosenbow.h"
#include "content/tables/equipmentdatabase.h"
#include "foundation/scene/hierarchy.h"

namespace Mirk {

void ShowChosenBow(SceneObject& archer, LevelSettingTypeEnum map) {
    const int equipped = EquipmentDatabase::EquipmentIndexBySetting(map);
    for (int bow = 0; bow < bowsPerMap; ++bow) GetFirstChildByNameRecursive(archer, "Bow" + std::to_string(bow + 1))->setActive(bow == equipped);
}

}  // namespace Mirk
