// The fields that special arrows leave on a lane where they stop: the names by which arrows ask for them. None of them does
// anything yet: until they are built, a special arrow hurts only whom it hits.
#pragma once
#include "battle/states.h"
#include "engine/physics/physics.h"

namespace Mirk {

class HitEvent;

struct ExplosionField {
    static void Spawn(vec3 /*place*/, int /*lane*/, HitEvent* /*hit*/) {}  // hit: where the arrow sticks; null: in nobody
};
struct FireField {
    static void Spawn(vec3 /*ground*/, int /*lane*/) {}                    // follows an explosion
};
struct ElectricField {
    static void Spawn(vec3 /*place*/, int /*lane*/, const CastHit& /*below*/, ArrowCollisionType) {}  // below: the ground there
};
struct FrozenField {
    static void Spawn(vec3 /*place*/, int /*lane*/, const CastHit& /*below*/, ArrowCollisionType) {}
};

}  // namespace Mirk
