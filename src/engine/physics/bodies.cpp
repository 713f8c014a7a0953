/*
 * Has Bullet move the loose rigid bodies and tells components how hard they struck. A step first
 * brings Bullet up to the scene: colliders outside loose bodies become solids, and a loose body is
 * rebuilt or moved where others changed it. Then the world advances, places of active bodies go
 * back into their transforms, and new contacts are reported. The transform's version tells the
 * body's own moves from those of others. Solids are kept by the collider's slot and made anew
 * after a change of form.
 */
#include "engine/physics/bodies.h"
#include <algorithm>
#include "engine/core/log.h"
#include "engine/core/time.h"
#include "engine/physics/physics.h"
#include "engine/physics/rigidbody.h"

namespace engine {
namespace {

constexpr float floorDepth = 1;  // below a box without height, so that nothing falls through

btTransform placeOf(vec3 position, glm::mat3 axes) {
    if (glm::determinant(axes) < 0) axes[2] = -axes[2];  // mirrored: the shapes look the same
    quat q = glm::quat_cast(axes);
    return btTransform(btQuaternion(q.x, q.y, q.z, q.w), toBullet(position));
}

// The form has its middle at the shape's centre, but for a floor, which lies on top of it.
std::unique_ptr<btCollisionShape> formOf(const Shape& s, bool floor) {
    switch (s.kind) {
    case Shape::Sphere: return std::make_unique<btSphereShape>(s.radius);
    // Bullet's height leaves out the caps: radius 0.2 and half.y 0.6 give 1.2 between the cap
    // centres, 1.6 overall.
    case Shape::Capsule: return std::make_unique<btCapsuleShape>(s.radius, s.half.y * 2);
    case Shape::Box: break;
    }
    vec3 half = glm::max(s.half, vec3(0.01f));
    if (floor) half.y = floorDepth / 2;
    return std::make_unique<btBoxShape>(toBullet(half));
}

bool same(const Shape& a, const Shape& b) { return a.kind == b.kind && a.half == b.half && a.radius == b.radius; }

}  // namespace

// ---- loose bodies

LooseBody::LooseBody(Bodies& all, RigidBody& owner) : all(all), owner(owner), body(0, nullptr, &shape) { all.loose_.push_back(this); }
// Leaves the world before the members go, since Bullet holds plain pointers to body and shape.
LooseBody::~LooseBody() {
    all.world_.removeRigidBody(&body);
    std::erase(all.loose_, this);
}

std::unique_ptr<LooseBody> Bodies::loosen(RigidBody& owner) {
    auto loose = std::make_unique<LooseBody>(*this, owner);
    loose->body.setUserPointer(loose.get());
    loose->body.setDamping(owner.drag_, 0.3f);
    loose->body.setFriction(owner.friction_);
    loose->body.setRestitution(owner.bounce_);
    loose->body.setSleepingThresholds(1, 1.5f);
    // Must come before rebuild(): Bullet hands the world's gravity to a body as it is added,
    // unless this flag is set.
    if (!owner.gravity_) loose->body.setFlags(BT_DISABLE_WORLD_GRAVITY);
    rebuild(*loose);
    return loose;
}

void Bodies::refresh(RigidBody& owner) {
    LooseBody& loose = *owner.loose_;
    Transform& t = owner.transform();
    // Small changes of scale keep the old shape: at (1, 1, 1) the difference must exceed 0.05 *
    // 1.73, about 0.087.
    if (loose.stale || glm::distance(t.scale(), loose.scale) > 0.05f * glm::length(loose.scale)) return rebuild(loose);
    if (t.version() == loose.version) return;  // nobody else has moved it
    quat q = t.rotation();
    loose.body.setWorldTransform(btTransform(btQuaternion(q.x, q.y, q.z, q.w), toBullet(t.position() + q * loose.middle)));
    // Bullet doesn't move a sleeping body, so one that was put into the air would hang there.
    loose.body.activate(true);
    loose.version = t.version();
}

void Bodies::rebuild(LooseBody& loose) {
    RigidBody& owner = loose.owner;
    Transform& t = owner.transform();
    // Bullet takes group, mask and gravity when a body is added, so it leaves here and joins again
    // below.
    world_.removeRigidBody(&loose.body);
    while (loose.shape.getNumChildShapes()) loose.shape.removeChildShapeByIndex(loose.shape.getNumChildShapes() - 1);
    // The compound held plain pointers to these, so its children had to be removed before they are
    // freed.
    loose.parts.clear();
    loose.colliders.clear();

    std::vector<Collider*> colliders;
    owner.object().getAllInChildren(colliders);
    std::erase_if(colliders, [&](Collider* c) { return !c->enabled() || c->trigger() || c->body() != &owner; });
    vec3 middle{0};
    float weight = 0;
    int group = 0, mask = 0;
    for (Collider* c : colliders) {
        Shape s = c->shape();
        // The middle is weighted by rough volume: a capsule with radius 0.5 and half.y 0.5 counts
        // 0.51 * 1.01 * 0.51, about 0.26. The extra 0.01 keeps a flat collider from weighing
        // nothing.
        vec3 size = s.half + s.radius + 0.01f;
        middle += s.center * (size.x * size.y * size.z);
        weight += size.x * size.y * size.z;
        // A body has one group and one mask, so it gets the union: colliders on layers 3 and 5
        // give 8 | 32 = 40.
        group |= int(1u << c->object().layer());
        mask |= int(layers().touchedBy(c->object().layer()));
        // It may have stood as a solid until now, and the body would collide with its own
        // collider.
        forget(*c);
    }
    vec3 position = t.position();
    quat rotation = t.rotation(), back = glm::inverse(rotation);
    middle = weight > 0 ? middle / weight : position;
    // Parts, colliders and children are filled in the same order, because report() looks up a
    // collider by the child's index.
    for (Collider* c : colliders) {
        Shape s = c->shape();
        loose.parts.push_back(formOf(s, false));
        loose.colliders.emplace_back(c);
        loose.shape.addChildShape(placeOf(back * (s.center - middle), glm::mat3_cast(back) * s.axes), loose.parts.back().get());
    }
    // The small sphere gives Bullet a shape for the inertia, the empty collider keeps index 0
    // valid, and mask 0 prevents contacts.
    if (loose.parts.empty()) {  // it only falls
        loose.parts.push_back(std::make_unique<btSphereShape>(0.1f));
        loose.colliders.emplace_back();
        loose.shape.addChildShape(btTransform::getIdentity(), loose.parts.back().get());
        mask = 0;
    }
    if (!owner.detectsCollisions_) mask = 0;

    btVector3 inertia;
    loose.shape.calculateLocalInertia(owner.mass_, inertia);
    loose.body.setMassProps(owner.mass_, inertia);
    loose.body.updateInertiaTensor();
    loose.body.setWorldTransform(btTransform(btQuaternion(rotation.x, rotation.y, rotation.z, rotation.w), toBullet(middle)));
    world_.setGravity(toBullet(physics().gravity));
    world_.addRigidBody(&loose.body, mask ? group : 0, mask);
    loose.body.activate(true);
    loose.middle = back * (middle - position);
    loose.scale = t.scale();
    loose.version = t.version();
    loose.stale = false;
}

// ---- what they fall on

void Bodies::changed(Collider& collider) {
    // Dropped, not corrected: the next step() makes the solid again with its new shape and layer,
    // if it still is one.
    forget(collider);
    if (loose_.empty()) return;
    if (RigidBody* body = collider.body(); body && body->loose_) body->loose_->stale = true;
}

void Bodies::forget(Collider& collider) {
    auto found = solids_.find(collider.handle().slot);
    if (found == solids_.end()) return;
    world_.removeCollisionObject(&found->second->object);
    solids_.erase(found);
}

void Bodies::stand(Collider& collider, const Shape& shape) {
    auto& solid = solids_[collider.handle().slot];
    // A form can't change its kind or measures here, so it starts over; the second call finds no
    // entry and goes on.
    if (solid && !same(solid->shape, shape)) {
        forget(collider);
        return stand(collider, shape);
    }
    bool floor = shape.kind == Shape::Box && shape.half.y < 0.01f;
    bool fresh = !solid, moved = fresh || solid->shape.center != shape.center || solid->shape.axes != shape.axes;
    if (fresh) {
        solid = std::make_unique<Solid>();
        solid->form = formOf(shape, floor);
        solid->object.setCollisionShape(solid->form.get());
        solid->object.setUserPointer(&collider);
        solid->object.setFriction(0.8f);
    }
    btCollisionObject& o = solid->object;
    // Kinematic only while it moves: such an object lets nobody sleep on it.
    o.setCollisionFlags(moved && !fresh ? btCollisionObject::CF_KINEMATIC_OBJECT : btCollisionObject::CF_STATIC_OBJECT);
    if (moved) {
        solid->shape = shape;
        // A floor's box is sunk by half its depth, 0.5 along its own second axis, so that its
        // upper face lies on the collider's plane.
        o.setWorldTransform(placeOf(shape.center - (floor ? shape.axes[1] * (floorDepth / 2) : vec3(0)), shape.axes));
    }
    int layer = collider.object().layer();
    // The layer is read only on joining; after a change of layer, changed() has dropped the solid
    // and it joins anew.
    if (fresh) world_.addCollisionObject(&o, int(1u << layer), int(layers().touchedBy(layer)));
    else if (moved) world_.updateSingleAabb(&o);
}

// ---- a step

void Bodies::step(float seconds) {
    if (loose_.empty()) return;
    ++steps_;
    for (auto& e : physics().entries_) {
        if (e.trigger) continue;
        RigidBody* body = e.collider->body();
        if (body && (body->loose_ || !body->detectsCollisions_)) forget(*e.collider);
        else stand(*e.collider, e.shape);
    }
    for (LooseBody* loose : loose_) {
        refresh(loose->owner);
        // Kept for report(), because the solver is about to change these speeds.
        loose->velocity = loose->body.getLinearVelocity();
        loose->spin = loose->body.getAngularVelocity();
    }
    world_.setGravity(toBullet(physics().gravity));
    // Parts of about 1/60 s at most: 0.05 s gives ceil(2.99) = 3. The 0.01 keeps rounding from
    // adding another.
    int parts = std::max(1, int(std::ceil(seconds * 60 - 0.01f)));
    for (int i = 0; i < parts; ++i) world_.stepSimulation(seconds / float(parts), 0);

    for (LooseBody* loose : loose_) {
        if (!loose->body.isActive()) continue;
        const btTransform& now = loose->body.getWorldTransform();
        btQuaternion r = now.getRotation();
        quat rotation(r.w(), r.x(), r.y(), r.z());
        Transform& t = loose->owner.transform();
        // The reverse of refresh(): a body at height 2 with middle (0, 0.8, 0) and no rotation
        // puts its object at 1.2.
        t.place(fromBullet(now.getOrigin()) - rotation * loose->middle, rotation);
        loose->version = t.version();
    }
    report();
}

// Tells the components of both sides, once for each time that two come together.
void Bodies::report() {
    // Gathered first and told later, since a hook may remove colliders while the manifolds are
    // being walked.
    struct Blow {
        Ref<Collider> a, b;
        float speed;
    };
    std::vector<Blow> blows;
    auto colliderOf = [](const btCollisionObject* o, int part) -> Collider* {
        if (o->getInternalType() != btCollisionObject::CO_RIGID_BODY) return static_cast<Collider*>(o->getUserPointer());
        return static_cast<LooseBody*>(o->getUserPointer())->colliders[size_t(std::max(part, 0))].get();
    };
    // Speed at the contact point, spin included; a solid counts as still, even while it is being
    // moved.
    auto speedOf = [](const btCollisionObject* o, const btVector3& point) {
        if (o->getInternalType() != btCollisionObject::CO_RIGID_BODY) return btVector3(0, 0, 0);
        auto* loose = static_cast<LooseBody*>(o->getUserPointer());
        return loose->velocity + loose->spin.cross(point - o->getWorldTransform().getOrigin());
    };
    for (int m = 0; m < dispatcher_.getNumManifolds(); ++m) {
        btPersistentManifold& manifold = *dispatcher_.getManifoldByIndexInternal(m);
        for (int i = 0; i < manifold.getNumContacts(); ++i) {
            btManifoldPoint& p = manifold.getContactPoint(i);
            // Bullet also keeps points of shapes that are merely close; apart and without impulse,
            // they didn't strike.
            if (p.getDistance() > 0 && p.getAppliedImpulse() <= 0) continue;
            Collider* a = colliderOf(manifold.getBody0(), p.m_index0);
            Collider* b = colliderOf(manifold.getBody1(), p.m_index1);
            if (!a || !b) continue;
            auto known = std::find_if(contacts_.begin(), contacts_.end(), [&](auto& c) { return c.a == a->handle() && c.b == b->handle(); });
            if (known != contacts_.end()) {
                // Still together: only the step is renewed, so a resting body isn't told again.
                known->step = steps_;
                continue;
            }
            contacts_.push_back({a->handle(), b->handle(), steps_});
            btVector3 point = p.getPositionWorldOnB();
            btVector3 against = speedOf(manifold.getBody0(), point) - speedOf(manifold.getBody1(), point);
            // Only the part along the normal counts: falling at 5 while sliding at 3 over level
            // ground gives 5.
            blows.push_back({a, b, std::fabs(against.dot(p.m_normalWorldOnB))});
        }
    }
    // Pairs not seen in this step go, so that meeting again counts as new.
    std::erase_if(contacts_, [&](auto& c) { return c.step != steps_; });
    for (auto& blow : blows) {
        physics().tell(blow.a, blow.b, [&](Component& c, Collider& other) { c.onHit(other, blow.speed); });
        physics().tell(blow.b, blow.a, [&](Component& c, Collider& other) { c.onHit(other, blow.speed); });
    }
}

}  // namespace engine
