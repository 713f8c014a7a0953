#include "screens/types.h"
#include "screens/level/dayhintgui.h"
#include "screens/level/enemiesgui.h"
#include "screens/level/ingameslotgui.h"
#include "screens/level/levelhud.h"
#include "screens/level/minimapgui.h"
#include "screens/level/resultgui.h"
#include "screens/menu/dayfragmentgui.h"
#include "screens/menu/gamemodebuttongui.h"
#include "screens/menu/mainmenucontrol.h"
#include "screens/menu/startgamegui.h"
#include "screens/menu/storygui.h"

namespace Mirk {

void describeScreens(Types& types) {
    EnemyNode::describe(types);
    MiniMapGUI::describe(types);
    IngameSlotGUI::describe(types);
    EnemiesGUI::describe(types);
    ResultGUI::describe(types);
    DayHintGUI::describe(types);
    LevelHud::describe(types);
    StartGameGUI::describe(types);
    GameModeButtonGUI::describe(types);
    DayFragmentGUI::describe(types);
    StoryGUI::describe(types);
    MainMenuControl::describe(types);
}

}  // namespace Mirk
