// What those abilities share that strike every living enemy: whom they may still strike.
#pragma once
#include <algorithm>
#include "battle/gamecontrol.h"
#include "battle/ispawncontroller.h"
#include "enemies/baseenemy.h"

namespace Mirk {

inline bool IsVolleyTarget(const BaseEnemy& enemy) { return enemy.IsAlive() && !enemy.MarkedAsDead; }
inline bool HasVolleyTarget() {
    return std::ranges::any_of(GameControl::Instance->SpawnController->CurrentEnemies(), [](auto& enemy) { return enemy && IsVolleyTarget(*enemy); });
}

}  // namespace Mirk
