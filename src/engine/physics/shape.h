// Shape: the plain geometry of a collider where it stands in the world. Every shape is a core box with a radius around
// it: a sphere's core is a point, a capsule's a line, a box has no radius.
#pragma once
#include "engine/core/math.h"

namespace engine {

struct Shape {
    enum Kind : uint8_t { Sphere, Capsule, Box } kind = Sphere;
    vec3 center{0};
    glm::mat3 axes{1};  // of the core, unit vectors
    vec3 half{0};       // half the core's size along them; a capsule's lies along the second
    float radius = 0;

    Bounds bounds() const;
    float reach() const { return glm::length(half) + radius; }  // radius of a sphere around it all

    // Distance along a unit direction at which a ray enters; negative: it never does, or starts inside.
    float entry(vec3 origin, vec3 direction) const;
    vec3 normal(vec3 point, vec3 direction) const;  // at the point where it enters
};

// Do the two meet while the first one comes by `motion` to where it stands now?
bool meet(const Shape& moved, vec3 motion, const Shape& other);

}  // namespace engine
