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

// One hit of several rays.
struct RaycastInfo {
    CastHit Hit;
    bool FirstHit = false;  // the first direction met something
    bool DidHit() const { return bool(Hit); }
    std::string ToString() const;  // for the log
};
// The nearer of two hits from one point.
RaycastInfo RaycastClosest(vec3 position, vec3 firstDirection, vec3 secondDirection, float distance, uint32_t layerMask);
// What lies in the first direction; where nothing does, what lies in the second.
RaycastInfo RaycastPriority(vec3 position, vec3 firstDirection, vec3 secondDirection, float distance, uint32_t layerMask,
                            Triggers triggers = Triggers::Meet);
inline RaycastInfo RaycastPriority(vec3 position, float distance, uint32_t layerMask, Triggers triggers = Triggers::Meet) {
    return RaycastPriority(position, {0, -1, 0}, {0, 1, 0}, distance, layerMask, triggers);
}
// The same under something that stands on two points: the middle between their hits, or as low as the lower one.
enum class Between { Middle, Lowest };
RaycastInfo RaycastPriority(vec3 positionA, vec3 positionB, vec3 firstDirection, vec3 secondDirection, float distance, uint32_t layerMask,
                            Triggers triggers = Triggers::Meet, Between between = Between::Middle);

// How fast something must leave upwards to rise so high, and how high it gets at that speed.
inline float GetForceForHeight(float height) { return std::sqrt(-2 * physics().gravity.y * height); }
inline float GetHeightByForce(float speed) { return speed * speed / (-2 * physics().gravity.y); }

}  // namespace Mirk
