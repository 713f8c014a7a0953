// The words of a battle: states and kinds, with the numbers by which tables and saved plays know them.
#pragma once
#include "content/tables/arrowtype.h"

namespace Mirk {

enum class LevelEndType : int { Win, Defeat, Smith, Restart, Menu, None };  // None is only an answer: it goes on

enum class WeaponState : int { Prepared, Pulled, Released };
enum class ShooterState : int { Full, Hit, Died };
enum class KillCamState : int { None, OnArrow, OnEnemy };

// How an enemy harms the tower when it arrives.
enum class TowerDestroyTypeEnum : int { Normal, Orc, Bomber, JustDamage };  // Normal: it climbs, or knocks

}  // namespace Mirk
