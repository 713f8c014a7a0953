#include "battle/ibattlehud.h"

namespace Mirk {

IBattleHud& BattleHud::Current() {
    static struct Nobody final : IBattleHud {} nobody;
    return Instance ? *Instance : nobody;
}

}  // namespace Mirk
