/*
 * Registers the smith screen's GUI classes by handing the same Types object to each class's own
 * describe, with SmithGUI last; a class that has a describe but no call here isn't registered by
 * this function.
 */
#include "screens/smith/equipmentgui.h"
#include "screens/smith/smithbubblegui.h"
#include "screens/smith/smithgui.h"
#include "screens/smith/smithslotgroupgui.h"
#include "screens/types.h"

namespace Mirk {

void describeSmith(Types& types) {
    SmithProductionGroupGUI::describe(types);
    SmithArrowItemGUI::describe(types);
    SmithStoreLimitGUI::describe(types);
    SmithSlotItemGUI::describe(types);
    SmithSlotGroupGUI::describe(types);
    BowItemGUI::describe(types);
    BowInformationGUI::describe(types);
    EquipmentSlotItemGUI::describe(types);
    EquipmentGUI::describe(types);
    TrapGUI::describe(types);
    SmithBubbleGUI::describe(types);
    SmithGUI::describe(types);
}

}  // namespace Mirk
