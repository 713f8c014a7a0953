/*
 * Fills in the record by which the engine knows the game: its scenes, the function that describes
 * its types, the hooks around the first scene, and the text for a damaged file. describeGame works
 * upward through the layers, from the app to the screens.
 */
#include "startup/game.h"
#include "app/behaviours/basebehaviour.h"
#include "app/global.h"
#include "app/types.h"
#include "battle/types.h"
#include "content/tables/types.h"
#include "content/types.h"
#include "economy/services/componentsettings.h"
#include "economy/types.h"
#include "enemies/types.h"
#include "persistence/records/types.h"
#include "persistence/records/wexadata.h"
#include "screens/types.h"
#include "startup/rtinvoker.h"
#include "ui/types.h"

namespace Mirk {

void describeGame(engine::Types& types) {  // tests may have described the lower layers already
    // BaseBehaviour stands for the whole of describeApp here, and WexaData below for the whole of
    // describeRecords. The later lists run without such a test.
    if (!typeSlot<BaseBehaviour>) describeApp(types);
    if (!typeSlot<WexaData>) describeRecords(types);
    describeTables(types);
    describeContent(types);
    describeGui(types);
    describeEconomy(types);
    describeEnemies(types);
    describeBattle(types);
    describeScreens(types);
}

engine::Game game() {
    return {
        .title = std::string(ComponentSettings::AppName),
        .folder = "wexholt",
        .icon = "title/app",
        .scenes = {"Startup", "Logo", "Loading", "Main_menu", "Level1", "Level2", "Level3", "Level4"},
        .shown = Global::IsDebugBuild ? LogLevel::Message : LogLevel::Error,
        .describe = describeGame,
        .beforeFirstScene = RTInvoker::OnBSL,
        .afterFirstScene = RTInvoker::OnASL,
        .damaged = [](const std::string& cause) { return RTInvoker::Tell(cause); },
    };
}

}  // namespace Mirk
