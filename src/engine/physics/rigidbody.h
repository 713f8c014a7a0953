// RigidBody: lets an object fall, fly and tumble with all colliders that belong to it. While it is kinematic, as most
// are until something breaks, scripts and clips move the object, and it costs nothing.
//
// A force acts for one fixed step, so a single call gives a push of force / 60 / mass. Loose bodies move in every
// frame, by as much as its scaled time: slow motion stays smooth.
#pragma once
#include <memory>
#include "engine/core/math.h"
#include "engine/scene/component.h"

namespace engine {

struct LooseBody;

class RigidBody : public Component {
public:
    RigidBody();
    ~RigidBody() override;

    bool kinematic() const { return kinematic_; }
    void setKinematic(bool on);
    bool detectsCollisions() const { return detectsCollisions_; }  // off: loose bodies go through it, and it through all
    void setDetectsCollisions(bool on);
    bool sleeping() const;                                         // has come to rest; a push wakes it

    // These act on a loose body only.
    vec3 velocity() const;                    // units a second
    void setVelocity(vec3 velocity);
    vec3 spin() const;                        // degrees a second about each axis
    void setSpin(vec3 spin);
    void addForce(vec3 force);
    void addImpulse(vec3 impulse);
    // Away from the point, weaker with the distance up to the radius (0: nowhere weaker). `upward` sinks the point
    // from which it pushes, so that things are thrown up.
    void addExplosion(float force, vec3 point, float radius, float upward = 0);

    void onEnable() override;
    void onDisable() override;
    static void describe(Types&);

private:
    friend class Bodies;
    void update();
    float mass_ = 1, drag_ = 0, friction_ = 0.7f, bounce_ = 0;
    bool kinematic_ = false, gravity_ = true, detectsCollisions_ = true;
    std::unique_ptr<LooseBody> loose_;
};

}  // namespace engine
