// Physics: casts against colliders where they stand now, touches between colliders that scripts move, and loose bodies.
//
//   if (CastHit hit = physics().line(from, to, mask)) hit.collider->get<IHit>()...
//
// Casts meet triggers too, unless told otherwise, and never what they start inside of.
#pragma once
#include <functional>
#include <memory>
#include <span>
#include "engine/physics/collider.h"
#include "engine/scene/layers.h"

namespace engine {

class Bodies;

struct CastHit {
    vec3 point{0}, normal{0};
    float distance = 0;
    Ref<Collider> collider;
    explicit operator bool() const { return bool(collider); }
};
enum class Triggers { Meet, Ignore };

class Physics {
public:
    vec3 gravity{0, -9.81f, 0};

    // The nearest hit; an empty one when there is none.
    CastHit line(vec3 from, vec3 to, uint32_t mask = allLayers, Triggers triggers = Triggers::Meet);
    CastHit ray(vec3 origin, vec3 direction, float length, uint32_t mask = allLayers, Triggers triggers = Triggers::Meet);
    // All hits, the nearest first, as many as there is room for; the answer is how many were written.
    size_t line(vec3 from, vec3 to, std::span<CastHit> into, uint32_t mask = allLayers, Triggers triggers = Triggers::Meet);
    size_t ray(vec3 origin, vec3 direction, float length, std::span<CastHit> into, uint32_t mask = allLayers, Triggers triggers = Triggers::Meet);

    // Once a frame, for its scaled time: touches since the last step, then the loose bodies.
    void step();

    Physics();
    ~Physics();

private:
    friend class Bodies;
    friend class Collider;
    friend class RigidBody;
    void add(Collider& collider);
    void remove(Collider& collider);
    void changed(Collider& collider);  // its shape, trigger flag or layer
    void follow();                     // brings all shapes to where their objects stand now
    void update(size_t place);
    void touch();
    Bodies& bodies();
    // Calls the components of a collider's object, and those of its body's, which may end either side.
    void tell(const Ref<Collider>& own, const Ref<Collider>& other, const std::function<void(Component&, Collider&)>& hook);
    template <class F> void cast(vec3 origin, vec3 direction, float length, uint32_t mask, Triggers triggers, const F& met);

    // One entry for each enabled collider. What every cast looks at lies in blocks of eight, so that it runs as vector code.
    struct Block {
        float x[8], y[8], z[8], reach[8];
        uint32_t layer[8];
    };
    struct Entry {
        Collider* collider;
        Shape shape;
        vec3 before;  // its centre at the last step
        bool trigger;
    };
    std::vector<Block> blocks_;
    std::vector<Entry> entries_;
    std::vector<int32_t> bySlot_;  // first entry of the object whose transform has that slot; -1: none

    struct Pair {
        Handle a, b;
        uint32_t step;  // in which they were last seen together
    };
    std::vector<Pair> touching_;
    uint32_t steps_ = 0;
    std::unique_ptr<Bodies> bodies_;
};
Physics& physics();

void describePhysics(Types&);

}  // namespace engine
