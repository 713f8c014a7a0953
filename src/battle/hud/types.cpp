/*
 * Hands one registry to the display classes in turn; HPBarGUI, for one, adds itself under its own
 * name with BaseBehaviour as its base.
 */
#include "battle/types.h"
#include "battle/hud/enemiesgui.h"
#include "battle/hud/hpbargui.h"
#include "battle/hud/ingameslotgui.h"
#include "battle/hud/levelhud.h"
#include "battle/hud/minimapgui.h"
#include "battle/hud/resultgui.h"

namespace Mirk {

void describeHud(Types& types) {
    HPBarGUI::describe(types);
    EnemyNode::describe(types);
    MiniMapGUI::describe(types);
    IngameSlotGUI::describe(types);
    EnemiesGUI::describe(types);
    ResultGUI::describe(types);
    LevelHud::describe(types);
}

}  // namespace Mirk
