/*
 * Switches a component between loose and fixed, and passes pushes on to its Bullet body. loose_ is
 * the one mark of that state: update() fills or empties it when the component is enabled, disabled
 * or made kinematic. Without it pushes do nothing and speeds read as zero. Whatever changes the
 * speed also activates the body, as Bullet doesn't move a sleeping one.
 */
#include "engine/physics/rigidbody.h"
#include "engine/core/time.h"
#include "engine/physics/bodies.h"
#include "engine/physics/physics.h"

namespace engine {

// Both stand here, where LooseBody is complete: unique_ptr can't delete a type that is only
// declared.
RigidBody::RigidBody() = default;
RigidBody::~RigidBody() = default;

void RigidBody::update() {
    bool loose = activeAndEnabled() && !kinematic_;
    // Without a change the body stays, and its speed with it.
    if (loose == bool(loose_)) return;
    loose_ = loose ? physics().bodies().loosen(*this) : nullptr;
}
void RigidBody::onEnable() { update(); }
void RigidBody::onDisable() { update(); }
void RigidBody::setKinematic(bool on) {
    kinematic_ = on;
    update();
}
void RigidBody::setDetectsCollisions(bool on) {
    detectsCollisions_ = on;
    if (loose_) loose_->stale = true;
}

bool RigidBody::sleeping() const { return loose_ && !loose_->body.isActive(); }

vec3 RigidBody::velocity() const { return loose_ ? fromBullet(loose_->body.getLinearVelocity()) : vec3(0); }
vec3 RigidBody::spin() const { return loose_ ? fromBullet(loose_->body.getAngularVelocity()) * degrees : vec3(0); }
void RigidBody::setVelocity(vec3 velocity) {
    if (!loose_) return;
    loose_->body.setLinearVelocity(toBullet(velocity));
    loose_->body.activate(true);
}
void RigidBody::setSpin(vec3 spin) {
    if (!loose_) return;
    loose_->body.setAngularVelocity(toBullet(spin * radians));
    loose_->body.activate(true);
}

void RigidBody::addForce(vec3 force) { addImpulse(force * time.fixedStep); }
void RigidBody::addImpulse(vec3 impulse) {
    // An impulse of 6 on a mass of 2 adds 3 units a second.
    if (loose_) setVelocity(velocity() + impulse / mass_);
}
void RigidBody::addExplosion(float force, vec3 point, float radius, float upward) {
    if (!loose_) return;
    physics().bodies().refresh(*this);
    btRigidBody& body = loose_->body;
    vec3 middle = fromBullet(body.getCenterOfMassPosition());
    // Measured from the point itself, not the sunk one: 2 units away with a radius of 8 leaves
    // 0.75.
    float share = radius > 0 ? 1 - glm::length(middle - point) / radius : 1;
    if (share <= 0) return;
    vec3 from = point - vec3(0, upward, 0), away = middle - from;
    float distance = glm::length(away);
    away = distance > 1e-4f ? away / distance : vec3(0, 1, 0);
    // It takes hold of the side that it reaches first: that makes the body tumble.
    btVector3 low, high;
    body.getAabb(low, high);
    // applyImpulse takes the place relative to the centre of mass. When `from` lies within the
    // bounds, the push runs through the middle and gives no spin.
    vec3 side = glm::clamp(from, fromBullet(low), fromBullet(high)) - middle;
    body.applyImpulse(toBullet(away * (force * share * time.fixedStep)), toBullet(side));
    body.activate(true);
}

void RigidBody::describe(Types& types) {
    auto d = types.add<RigidBody, Component>("RigidBody");
    d.field("mass", &RigidBody::mass_);
    d.field("drag", &RigidBody::drag_);
    d.field("friction", &RigidBody::friction_);
    d.field("bounce", &RigidBody::bounce_);
    d.field("kinematic", &RigidBody::kinematic_);
    d.field("gravity", &RigidBody::gravity_);
}

}  // namespace engine
