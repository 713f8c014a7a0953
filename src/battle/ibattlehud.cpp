#include "battle/ibattlehud.h"
#include "app/flow/app.h"

namespace Mirk {

void IBattleHud::LeaveBattle(LevelEndType) { App::LoadLevel(SCENE_MAIN_MENU); }
IBattleHud& BattleHud::Current() {
    static struct Nobody final : IBattleHud {} nobody;
    return Instance ? *Instance : nobody;
}

}  // namespace Mirk
