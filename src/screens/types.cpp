#include "screens/types.h"
#include "screens/level/enemiesgui.h"
#include "screens/level/ingameslotgui.h"
#include "screens/level/levelhud.h"
#include "screens/level/minimapgui.h"
#include "screens/level/resultgui.h"
#include "screens/menu/mainmenucontrol.h"

namespace Mirk {

void describeScreens(Types& types) {
    EnemyNode::describe(types);
    MiniMapGUI::describe(types);
    IngameSlotGUI::describe(types);
    EnemiesGUI::describe(types);
    ResultGUI::describe(types);
    LevelHud::describe(types);
    MainMenuControl::describe(types);
}

}  // namespace Mirk
