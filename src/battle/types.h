// Every described class of this folder; each part of it has a list of its own.
#pragma once
#include "engine/core/type.h"

namespace Mirk {
void describeBattle(engine::Types&);
void describeLevel(engine::Types&);     // battle/level
void describeShooting(engine::Types&);  // battle/shooting
void describeCameras(engine::Types&);   // battle/camera
void describeAbilities(engine::Types&);  // battle/abilities
void describeTower(engine::Types&);     // battle/tower
void describeTraps(engine::Types&);     // battle/traps
}  // namespace Mirk
