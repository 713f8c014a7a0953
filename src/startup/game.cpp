#include "startup/game.h"
#include "app/types.h"
#include "battle/gamecontrol.h"
#include "content/types.h"
#include "persistence/records/types.h"
#include "screens/mainmenucontrol.h"
#include "startup/rtinvoker.h"

namespace Mirk {

void describeGame(engine::Types& types) {
    describeApp(types);
    describeRecords(types);
    describeContent(types);
    MainMenuControl::describe(types);
    GameControl::describe(types);
}

engine::Game game() {
    return {
        .title = "Wexholt",
        .folder = "wexholt",
        .icon = "title/app",
        .scenes = {"Startup", "Logo", "Loading", "Main_menu", "Level1", "Level2", "Level3", "Level4"},
        .describe = describeGame,
        .beforeFirstScene = RTInvoker::OnBSL,
        .afterFirstScene = RTInvoker::OnASL,
    };
}

}  // namespace Mirk
