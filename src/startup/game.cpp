#include "startup/game.h"
#include "app/types.h"
#include "startup/rtinvoker.h"

namespace Mirk {

engine::Game game() {
    return {
        .title = "Wexholt",
        .folder = "wexholt",
        .icon = "title/app",
        .scenes = {"Startup", "Logo", "Loading", "Main_menu", "Level1", "Level2", "Level3", "Level4"},
        .describe = [](engine::Types& types) { describeApp(types); },
        .beforeFirstScene = RTInvoker::OnBSL,
        .afterFirstScene = RTInvoker::OnASL,
    };
}

}  // namespace Mirk
