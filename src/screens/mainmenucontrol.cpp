#include "screens/mainmenucontrol.h"
#include "app/flow/app.h"

namespace Mirk {

void MainMenuControl::StartLevel(int index) { App::LoadLevel(index); }

void MainMenuControl::describe(Types& types) {
    auto d = types.add<MainMenuControl, WexaAppControlBehaviour, IControl>("MainMenuControl");
    ACTION(d, StartLevel);
}

}  // namespace Mirk
