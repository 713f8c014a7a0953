// What a blow throws up: splinters of grass, stone, wood, metal or a shield.
#pragma once
#include "engine/core/math.h"
#include "enemies/zones.h"
#include "foundation/mirk.h"

namespace Mirk {

class HitEffect {
public:
    static void OnHit(HitEffectTypeEnum, vec3 /*position*/) {}
};

// Knows what the ground of each lane is made of.
class HitEffectManager {
public:
    static void SpawnEffect(vec3 /*point*/, int /*lane*/) {}
};

}  // namespace Mirk
