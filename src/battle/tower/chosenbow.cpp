/*
 * Shows the bow and the spade whose last digit matches the equipped index, and hides the other
 * parts of these two kinds.
 */
#include "battle/tower/chosenbow.h"
#include "content/tables/equipmentdatabase.h"
#include "foundation/scene/hierarchy.h"

namespace Mirk {

void ShowChosenBow(SceneObject& owner, LevelSettingTypeEnum map) {
    const char equipped = char('1' + EquipmentDatabase::EquipmentIndexBySetting(map));
    // Index 0 gives '1', so Bow1 and Spade1 show and Bow2 is hidden. A single digit serves indexes
    // 0 to 8.
    ForEach(owner, [=](SceneObject& part) {
        const std::string_view name = part.name(), kind = name.substr(0, name.size() - 1);
        if (kind == "Bow" || kind == "Spade") part.setActive(name.back() == equipped);
    });
}

}  // namespace Mirk
