/*
 * Turns points by quaternions and builds rotations about z.
 */
#include "foundation/space/rotations.h"
#include <algorithm>
#include <cmath>

namespace Mirk {

void Mul(std::span<const vec3> points, quat rotation, std::span<vec3> into) {
    // Converted once, so each point costs only a matrix product.
    glm::mat3 matrix(rotation);
    // The shorter span sets the count.
    for (size_t i = 0, count = std::min(points.size(), into.size()); i < count; ++i) into[i] = matrix * points[i];
}
vec3 MulSkipZ(quat rotation, vec3 point) { return rotation * vec3(point.x, point.y, 0); }

// A target straight above gives 90 degrees.
quat LookRotation2D(vec3 from, vec3 to) { return turnAbout({0, 0, 1}, std::atan2(to.y - from.y, to.x - from.x) * degrees); }
quat RandomZ() { return turnAbout({0, 0, 1}, float(random.range(0, 360))); }

}  // namespace Mirk
