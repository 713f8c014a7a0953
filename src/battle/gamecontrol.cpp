#include "battle/gamecontrol.h"
#include "app/flow/app.h"

namespace Mirk {

void GameControl::BackToMenu() { App::LoadLevel(SCENE_MAIN_MENU); }

void GameControl::describe(Types& types) {
    auto d = types.add<GameControl, WexaAppControlBehaviour, IControl>("GameControl");
    ACTION(d, BackToMenu);
}

}  // namespace Mirk
