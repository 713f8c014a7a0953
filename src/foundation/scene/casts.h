// Casts along two lines at once, simple tests of distance, and the way up against gravity.
#pragma once
#include "engine/physics/physics.h"
#include "foundation/mirk.h"
#include "foundation/space/vectors.h"

namespace Mirk {

// Strictly inside the sphere.
constexpr bool PointOnSphere(vec3 sphere, vec3 point, float radius) { return SqrDistance(sphere, point) < radius * radius; }
constexpr bool ContainsXCheck(float enemyDelta, float trapDelta, float xThreshold) {
    return trapDelta - xThreshold <= enemyDelta && enemyDelta <= trapDelta + xThreshold;
}

// The closer of two hits, each by the way from its own start.
struct LinecastClosest3DResult {
    CastHit HitA, HitB;
    bool IsAClosest = false;
    bool DidHit() const { return HitA || HitB; }
    const CastHit& ClosestHit() const { return IsAClosest ? HitA : HitB; }
};
LinecastClosest3DResult LinecastClosest3D(vec3 startA, vec3 endA, vec3 startB, vec3 endB, uint32_t layerMaskA, uint32_t layerMaskB);
inline LinecastClosest3DResult LinecastClosest3D(vec3 startA, vec3 endA, vec3 startB, vec3 endB, uint32_t layerMask) {
    return LinecastClosest3D(startA, endA, startB, endB, layerMask, layerMask);
}

// The nearer of two hits from one point.
struct RaycastInfo {
    CastHit Hit;
    bool FirstHit = false;  // the first direction met something
    bool DidHit() const { return bool(Hit); }
};
RaycastInfo RaycastClosest(vec3 position, vec3 firstDirection, vec3 secondDirection, float distance, uint32_t layerMask);

// How fast something must leave upwards to rise so high, and how high it gets at that speed.
inline float GetForceForHeight(float height) { return std::sqrt(-2 * physics().gravity.y * height); }
inline float GetHeightByForce(float speed) { return speed * speed / (-2 * physics().gravity.y); }

}  // namespace Mirk
