// Bodies: the loose rigid bodies and what they fall on, moved by Bullet. Nothing outside this folder includes this.
#pragma once
#include <memory>
#include <unordered_map>
#include <vector>
#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Woverloaded-virtual"
#include <btBulletDynamicsCommon.h>
#pragma GCC diagnostic pop
#include "engine/physics/collider.h"

namespace engine {

inline btVector3 toBullet(vec3 v) { return {v.x, v.y, v.z}; }
inline vec3 fromBullet(const btVector3& v) { return {v.x(), v.y(), v.z()}; }

class Bodies;

// A rigid body while it is loose. Its place is that of its middle, not of its object.
struct LooseBody {
    Bodies& all;
    RigidBody& owner;
    btCompoundShape shape;
    std::vector<std::unique_ptr<btCollisionShape>> parts;
    std::vector<Ref<Collider>> colliders;  // of each part
    btRigidBody body;
    vec3 middle{0}, scale{0};              // of the object, when the shape was made
    uint32_t version = 0;                  // of the object's transform, as the body left it
    bool stale = true;                     // the shape is out of date
    btVector3 velocity, spin;              // before the last step: how hard it struck

    LooseBody(Bodies& all, RigidBody& owner);
    ~LooseBody();
};

class Bodies {
public:
    std::unique_ptr<LooseBody> loosen(RigidBody& body);
    void refresh(RigidBody& body);   // its shape and place, where they have changed
    void changed(Collider& collider);
    void forget(Collider& collider);
    void step(float seconds);

private:
    friend struct LooseBody;
    struct Solid {  // what loose bodies fall on: a collider that isn't part of one
        Shape shape;
        std::unique_ptr<btCollisionShape> form;
        btCollisionObject object;
        uint32_t layer = 0;
    };
    void stand(Collider& collider, const Shape& shape);
    void rebuild(LooseBody& loose);
    void report();

    btDefaultCollisionConfiguration configuration_;
    btCollisionDispatcher dispatcher_{&configuration_};
    btDbvtBroadphase broadphase_;
    btSequentialImpulseConstraintSolver solver_;
    btDiscreteDynamicsWorld world_{&dispatcher_, &broadphase_, &solver_, &configuration_};
    std::vector<LooseBody*> loose_;
    std::unordered_map<uint32_t, std::unique_ptr<Solid>> solids_;  // by the collider's slot

    struct Contact {
        Handle a, b;
        uint32_t step;
    };
    std::vector<Contact> contacts_;
    uint32_t steps_ = 0;
};

}  // namespace engine
