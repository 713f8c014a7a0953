// How much a camera sees: field of view (vertical, in degrees), distance, and the height that is seen there.
#pragma once
#include <cmath>
#include "engine/core/math.h"
#include "foundation/mirk.h"

namespace Mirk {

float GetCurrentTangent();  // of the main camera; 0 without one
inline float GetCurrentTangent(float fieldOfView) { return std::tan(fieldOfView * 0.5f * radians); }  // of half the field
inline float GetFrustumHeightWithTangent(float distance, float tangent) { return 2 * distance * tangent; }
inline float GetFrustumHeight(float distance, float fieldOfView) { return GetFrustumHeightWithTangent(distance, GetCurrentTangent(fieldOfView)); }
inline float GetDistanceFromFrustumHeightWithTangent(float height, float tangent) { return height * 0.5f / tangent; }
inline float GetDistanceFromFrustumHeight(float height, float fieldOfView) {
    return GetDistanceFromFrustumHeightWithTangent(height, GetCurrentTangent(fieldOfView));
}
inline float GetFieldOfView(float distance, float height) { return 2 * std::atan(height * 0.5f / distance) * degrees; }
inline float GetFrustumWidthFromHeight(float height, float aspect) { return height * aspect; }

}  // namespace Mirk
