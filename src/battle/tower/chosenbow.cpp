#include "battle/tower/chosenbow.h"
#include "content/tables/equipmentdatabase.h"
#include "foundation/scene/hierarchy.h"

namespace Mirk {

void ShowChosenBow(SceneObject& archer, LevelSettingTypeEnum map) {
    const int equipped = EquipmentDatabase::EquipmentIndexBySetting(map);
    for (int bow = 0; bow < bowsPerMap; ++bow)
        if (SceneObject* own = GetFirstChildByNameRecursive(archer, "Bow" + std::to_string(bow + 1))) own->setActive(bow == equipped);
}

}  // namespace Mirk
