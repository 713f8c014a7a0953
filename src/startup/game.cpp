#include "startup/game.h"
#include "app/types.h"
#include "battle/types.h"
#include "content/types.h"
#include "enemies/types.h"
#include "persistence/records/types.h"
#include "screens/mainmenucontrol.h"
#include "startup/rtinvoker.h"

namespace Mirk {

void describeGame(engine::Types& types) {
    describeApp(types);
    describeRecords(types);
    describeContent(types);
    MainMenuControl::describe(types);
    describeEnemies(types);
    describeBattle(types);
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
