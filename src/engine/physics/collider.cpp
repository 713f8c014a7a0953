/*
 * Turns a collider's local measures and its object's world matrix into the world-space shape that
 * physics works with. shape() splits the matrix into directions and lengths, and fill() of each
 * kind applies the lengths to its measures. Enabling enters a collider in physics, disabling takes
 * it out, and changes in between are passed on.
 */
#include "engine/physics/collider.h"
#include "engine/physics/physics.h"
#include "engine/physics/rigidbody.h"

namespace engine {

Shape Collider::shape() const {
    const mat4& world = transform().world();
    Shape shape;
    vec3 scale;
    for (int i = 0; i < 3; ++i) {
        vec3 axis(world[i]);
        scale[i] = glm::length(axis);
        // An axis scaled to nothing keeps the direction that Shape starts with, instead of
        // dividing by zero.
        if (scale[i] > 0) shape.axes[i] = axis / scale[i];
    }
    shape.center = transform().toWorld(center_);
    fill(shape, scale);
    return shape;
}

vec3 Collider::closestOnBounds(vec3 point) const {
    Bounds b = bounds();
    return glm::clamp(point, b.center - b.extents, b.center + b.extents);
}

RigidBody* Collider::body() const { return object().getInParents<RigidBody>(true); }

void Collider::onEnable() { physics().add(*this); }
void Collider::onDisable() { physics().remove(*this); }
void Collider::changed() {
    // Outside physics there is nothing to refresh; add() reads the shape once the collider is
    // enabled.
    if (place_ >= 0) physics().changed(*this);
}

void SphereCollider::fill(Shape& shape, vec3 scale) const {
    shape.kind = Shape::Sphere;
    // A sphere stays round, so the largest scale counts: radius 0.5 at (1, 2, 1) gives 1.
    shape.radius = radius_ * std::max({scale.x, scale.y, scale.z});
}

void CapsuleCollider::fill(Shape& shape, vec3 scale) const {
    shape.kind = Shape::Capsule;
    int a = (axis_ + 1) % 3, b = (axis_ + 2) % 3;
    shape.radius = radius_ * std::max(scale[a], scale[b]);
    // Half the core without its caps: height 1.6 and radius 0.2 give 0.8 - 0.2 = 0.6. One lower
    // than it is wide gets 0, a ball.
    shape.half = {0, std::max(0.f, height_ * scale[axis_] / 2 - shape.radius), 0};
    shape.axes = glm::mat3(shape.axes[b], shape.axes[axis_], shape.axes[a]);  // its core lies along the second
}

void BoxCollider::fill(Shape& shape, vec3 scale) const {
    shape.kind = Shape::Box;
    shape.half = glm::abs(size_) * scale * 0.5f;
}

void Collider::describe(Types& types) {
    auto d = types.add<Collider, Component>("Collider");
    d.field("trigger", &Collider::trigger_);
    d.field("center", &Collider::center_);
}
void SphereCollider::describe(Types& types) {
    auto d = types.add<SphereCollider, Collider>("SphereCollider");
    d.field("radius", &SphereCollider::radius_);
}
void CapsuleCollider::describe(Types& types) {
    types.enumeration<Axis>("CapsuleAxis", {{"X", X}, {"Y", Y}, {"Z", Z}});
    auto d = types.add<CapsuleCollider, Collider>("CapsuleCollider");
    d.field("radius", &CapsuleCollider::radius_);
    d.field("height", &CapsuleCollider::height_);
    d.field("axis", &CapsuleCollider::axis_);
}
void BoxCollider::describe(Types& types) {
    auto d = types.add<BoxCollider, Collider>("BoxCollider");
    d.field("size", &BoxCollider::size_);
}

}  // namespace engine
