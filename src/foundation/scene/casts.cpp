/*
 * Casts pairs of lines or rays and reduces them to one result that also tells which cast supplied
 * it. Either the nearer hit wins, or the second direction only stands in when the first meets
 * nothing.
 */
#include "foundation/scene/casts.h"
#include "engine/core/format.h"

namespace Mirk {
namespace {
// A missing a never wins, and an equal distance goes to b.
bool closer(const CastHit& a, const CastHit& b) { return a && (!b || a.distance < b.distance); }
}  // namespace

LinecastClosest3DResult LinecastClosest3D(vec3 startA, vec3 endA, vec3 startB, vec3 endB,
                                          uint32_t layerMaskA, uint32_t layerMaskB) {
    CastHit a = physics().line(startA, endA, layerMaskA), b = physics().line(startB, endB, layerMaskB);
    return {a, b, closer(a, b)};
}

RaycastInfo RaycastClosest(vec3 position, vec3 firstDirection, vec3 secondDirection, float distance, uint32_t layerMask) {
    CastHit first = physics().ray(position, firstDirection, distance, layerMask);
    CastHit second = physics().ray(position, secondDirection, distance, layerMask);
    // FirstHit only says that the first ray met something; Hit may still come from the second when
    // that is nearer.
    return {closer(first, second) ? first : second, bool(first)};
}
RaycastInfo RaycastPriority(vec3 position, vec3 firstDirection, vec3 secondDirection, float distance, uint32_t layerMask, Triggers triggers) {
    CastHit first = physics().ray(position, firstDirection, distance, layerMask, triggers);
    // The second ray is cast only after the first has missed.
    return {first ? first : physics().ray(position, secondDirection, distance, layerMask, triggers), bool(first)};
}
RaycastInfo RaycastPriority(vec3 positionA, vec3 positionB, vec3 firstDirection, vec3 secondDirection, float distance, uint32_t layerMask,
                            Triggers triggers, Between between) {
    RaycastInfo a = RaycastPriority(positionA, firstDirection, secondDirection, distance, layerMask, triggers);
    RaycastInfo b = RaycastPriority(positionB, firstDirection, secondDirection, distance, layerMask, triggers);
    // A single hit is returned as it is, without averaging; with none, b carries the empty result.
    if (!a.DidHit() || !b.DidHit()) return a.DidHit() ? a : b;
    // Read before the next line overwrites a's point. Heights 1 and 3 give 2 for Middle and 1 for
    // Lowest; x and z are averaged either way, and everything but the point stays a's.
    float lowest = std::min(a.Hit.point.y, b.Hit.point.y);
    a.Hit.point = (a.Hit.point + b.Hit.point) * 0.5f;
    if (between == Between::Lowest) a.Hit.point.y = lowest;
    return a;
}

std::string RaycastInfo::ToString() const {
    const vec3 at = Hit.point;
    const std::string what = Hit ? format("{0} ({1:F2}, {2:F2}, {3:F2})", Hit.collider->object().name(), at.x, at.y, at.z) : "nothing";
    return format("Didhit: {0} it was the first? {1} Info: {2}", DidHit(), FirstHit, what);
}

}  // namespace Mirk
