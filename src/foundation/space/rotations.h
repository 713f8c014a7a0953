// Rotations of many points at once, and in the x-y plane.
#pragma once
#include <span>
#include "engine/core/math.h"
#include "foundation/mirk.h"

namespace Mirk {

void Mul(std::span<const vec3> points, quat rotation, std::span<vec3> into);  // may be the same points
vec3 MulSkipZ(quat rotation, vec3 point);                      // as if the point lay at z 0
inline vec3 MulXY(quat rotation, vec3 point) { return {vec2(rotation * point), 0}; }
inline vec3 MulX(quat rotation, vec3 point) { return {(rotation * point).x, 0, 0}; }

quat LookRotation2D(vec3 from, vec3 to);  // about z: +x shows from one to the other
constexpr vec4 ToVector4(quat q) { return {q.x, q.y, q.z, q.w}; }
constexpr quat ToQuaternion(vec4 v) { return {v.w, v.x, v.y, v.z}; }

quat RandomZ();  // about z, by whole degrees

}  // namespace Mirk
