// Blood flies where somebody is hit, away from the archer; a few chips, if the player doesn't want to see it.
#pragma once
#include "engine/core/math.h"
#include "foundation/mirk.h"

namespace Mirk {

class BloodPool {
public:
    static void Spawn(vec3 position);
};

}  // namespace Mirk
