#include "devtools/workshop.h"
#include "devtools/overlay/debugui.h"
#include "devtools/types.h"
#include "startup/game.h"

namespace Mirk {

engine::Game workshop() {
    engine::Game all = game();
    all.title += " workshop";
    all.folder += "-workshop";  // its maker's own progress stays as he earned it
    all.describe = [](Types& types) {
        game().describe(types);
        describeDevtools(types);
    };
    all.afterFirstScene = [] {
        game().afterFirstScene();
        DebugUI::Initialize();
    };
    return all;
}

}  // namespace Mirk
