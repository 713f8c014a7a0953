/*
 * Answers where a ray enters a shape, which way the surface faces there, and whether a moving
 * shape meets another. The rays use a closed formula for each kind, seen from the shape's centre;
 * meet() runs Bullet's GJK on the cores alone and adds the radii afterwards. Ray directions must
 * have length 1, or the distances come out wrong.
 */
#include "engine/physics/shape.h"
#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wextra"
#include <BulletCollision/NarrowPhaseCollision/btGjkEpa3.h>
#pragma GCC diagnostic pop

namespace engine {
namespace {

constexpr float never = -1;

// From (0, 0, -5) along +z with radius 1, the point nearest to the centre is 5 ahead and half the
// chord is 1, so the ray enters at 4.
float enterSphere(vec3 from, vec3 direction, float radius) {  // `from` is seen from its centre
    float ahead = -glm::dot(from, direction);
    vec3 nearest = from + direction * ahead;
    float depth = radius * radius - glm::dot(nearest, nearest);
    return ahead <= 0 || depth < 0 || glm::dot(from, from) <= radius * radius ? never : ahead - std::sqrt(depth);
}

float enterCapsule(vec3 from, vec3 direction, vec3 axis, float half, float radius) {
    float along = glm::dot(from, axis), rise = glm::dot(direction, axis);
    vec3 inside = from - axis * std::clamp(along, -half, half);
    if (glm::dot(inside, inside) <= radius * radius) return never;
    // The endless cylinder first: where the ray enters it tells which part of the capsule it can meet.
    vec3 side = from - axis * along, run = direction - axis * rise;
    float speed = glm::dot(run, run);
    if (speed > 1e-9f) {
        float ahead = -glm::dot(side, run) / speed;
        vec3 nearest = side + run * ahead;
        float depth = radius * radius - glm::dot(nearest, nearest);
        if (depth < 0) return never;
        // `speed` is the squared length of `run`, so dividing by it under the root turns half the
        // chord into a distance along the ray.
        float t = ahead - std::sqrt(depth / speed);
        if (t >= 0) {
            along += rise * t;
            if (std::fabs(along) <= half) return t;
        }
    }
    // The ray can only meet one cap: the one beyond whose end it entered the cylinder or, if it
    // runs parallel or starts within the cylinder, the one on the side of its start.
    return enterSphere(from - axis * std::copysign(half, along), direction, radius);
}

float enterBox(vec3 from, vec3 direction, vec3 half) {
    float in = 0, out = 1e30f;
    bool inside = true;
    for (int i = 0; i < 3; ++i) {
        inside &= std::fabs(from[i]) <= half[i];
        if (std::fabs(direction[i]) < 1e-9f) {
            if (std::fabs(from[i]) > half[i]) return never;
            continue;
        }
        // The ray is between these two faces from middle - width to middle + width: 4 to 6 when it
        // starts 5 before the centre, heads straight on and half is 1.
        float middle = -from[i] / direction[i], width = half[i] / std::fabs(direction[i]);
        in = std::max(in, middle - width);
        out = std::min(out, middle + width);
    }
    // `in` starts at 0, so a box behind the ray ends with out below in.
    return inside || in > out ? never : in;
}

// What Bullet's distance algorithm asks of a convex thing: a core, drawn out along its way.
struct Swept {
    const Shape& shape;
    vec3 center, motion;
    btVector3 getLocalSupportWithMargin(const btVector3& d) const {
        vec3 direction(d.x(), d.y(), d.z()), p = center;
        for (int i = 0; i < 3; ++i) p += shape.axes[i] * std::copysign(shape.half[i], glm::dot(direction, shape.axes[i]));
        // If the motion runs against `direction`, the place where it began reaches further than
        // the place where it ends.
        if (glm::dot(direction, motion) < 0) p -= motion;
        return {p.x, p.y, p.z};
    }
};

}  // namespace

Bounds Shape::bounds() const {
    Bounds b{center, vec3(radius)};
    // A square with half 1, turned by 45 degrees, reaches 0.71 + 0.71 = 1.41 along x.
    for (int i = 0; i < 3; ++i) b.extents += glm::abs(axes[i]) * half[i];
    return b;
}

float Shape::entry(vec3 origin, vec3 direction) const {
    vec3 from = origin - center;
    switch (kind) {
    case Sphere: return enterSphere(from, direction, radius);
    case Capsule: return enterCapsule(from, direction, axes[1], half.y, radius);
    // A vector times the matrix is the product with its transpose, which turns it into the box's
    // own axes.
    case Box: return enterBox(from * axes, direction * axes, half);
    }
    return never;
}

vec3 Shape::normal(vec3 point, vec3 direction) const {
    vec3 p = (point - center) * axes;
    if (kind == Box) {
        vec3 gap = glm::abs(glm::abs(p) - half);
        // The entry point lies on a face, so the smallest gap names it; rounding keeps the gap
        // from being exactly 0.
        int face = gap.x <= gap.y && gap.x <= gap.z ? 0 : gap.y <= gap.z ? 1 : 2;
        return glm::dot(axes[face], direction) > 0 ? -axes[face] : axes[face];
    }
    return axes * ((p - glm::clamp(p, -half, half)) / radius);
}

bool meet(const Shape& moved, vec3 motion, const Shape& other) {
    // Seen from the other's centre: single floats are finer near zero.
    Swept a{moved, moved.center - other.center, motion}, b{other, vec3(0), vec3(0)};
    MinkowskiDiff<Swept> pair(a, b);
    pair.EnableMargin(false);
    pair.m_toshape0.setIdentity();
    pair.m_toshape1.setIdentity();
    GJK<Swept> search(a, b);
    bool apart = search.Evaluate(pair, btVector3(a.center.x, a.center.y, a.center.z)) == eGjkValid;
    // Cores that overlap give no valid distance, and they meet in any case. Touching counts as
    // meeting.
    return !apart || search.m_distance <= moved.radius + other.radius;
}

}  // namespace engine
