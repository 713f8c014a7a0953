// The geometry of a battle. The tower stands on the world's vertical axis; five lanes run out from it like the fingers of a
// hand, numbered from far to near as the player sees them. Each lies in its own vertical plane through that axis:
//
//   lane 2 leaves the tower towards -x; the others are it, turned about the axis by their yaw of -60, -30, 30 and 60 degrees.
//   So in its own frame every lane lies in x and y: outward is -x, towards the tower is +x, and the player looks on it from +z.
//
// Whatever stands or flies on a lane gets its yaw; the archer and the camera turn by it. A place on a lane is a progress from
// 0, where enemies begin, to 1 at the tower.
#pragma once
#include <span>
#include <vector>
#include "engine/core/math.h"
#include "foundation/mirk.h"

namespace Mirk {

constexpr int laneCount = 5, middleLane = 2;
constexpr float LaneYaw(int lane) { return 30.f * float(lane) - 60; }
inline quat LaneRotation(int lane) { return turnAbout({0, 1, 0}, LaneYaw(lane)); }

// A soft curve through all points but the first and the last, which only steer it: 0 is the second one, 1 the last but one.
// Evenly spaced points give an even speed. Fewer than four are no curve: the origin.
vec3 Interpolation(std::span<const vec3> points, float t);

// Such a curve through all the given points: with one more beyond each end, which only steers it.
std::vector<vec3> SplinePointGenerator(std::span<const vec3> path);
void SteerEnds(std::span<vec3> points);  // the same where there is room for these two already

// Degrees by which such a curve rises there: what stands or lies on a lane tilts by them about the lane's z.
float Slope(std::span<const vec3> points, float t);

}  // namespace Mirk
