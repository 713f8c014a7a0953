// Casts, touches and loose bodies. A ray among 200 colliders may cost at most 0.85 µs.
#include <benchmark/benchmark.h>
#include "engine/core/random.h"
#include "engine/core/time.h"
#include "engine/engine.h"
#include "engine/physics/physics.h"
#include "engine/physics/rigidbody.h"
#include "engine/scene/world.h"

namespace engine {
namespace {

// Gives a touch somewhere to arrive; followAndTouch puts one on each of ten zones.
struct Listener : Component {
    int n = 0;
    void onTouch(Collider&) override { ++n; }
    static void describe(Types& types) { types.add<Listener, Component>("Listener"); }
};

// Braces evaluate from left to right, so x, y and z take their random numbers in a fixed order.
vec3 anywhere() { return {random.range(-40.f, -5.f), random.range(0.f, 2.f), random.range(-15.f, 15.f)}; }

// A field of trigger zones of mixed shapes, scattered anew at construction. The destructor clears
// the whole world, so whatever a benchmark adds beside the zones goes with them, and two of these
// must not live at once.
struct Battle {
    std::vector<Transform*> parts;
    Battle(int count) {
        static Types types;
        describeEngine(types);
        if (!typeSlot<Listener>) Listener::describe(types);
        // The same seed for each Battle, so that the runs of a benchmark work on the same zones
        // and can be compared.
        random.seed(7);
        for (int i = 0; i < count; ++i) {
            SceneObject& o = world().create("Zone");
            o.setLayer(8 + i % 4);
            // Of five zones two are spheres, two boxes and one a capsule: 80, 80 and 40 of 200.
            // The casts give the branches of the conditional one common type.
            Collider* c = i % 5 < 2 ? static_cast<Collider*>(&o.add<SphereCollider>()) : i % 5 < 4 ? static_cast<Collider*>(&o.add<BoxCollider>()) : &o.add<CapsuleCollider>();
            c->setTrigger(true);
            o.transform().setLocalScale(random.range(0.2f, 0.7f));
            parts.push_back(&o.transform());
        }
        move();
    }
    ~Battle() { world().clear(); }
    void move() {
        for (auto* t : parts) t->place(anywhere(), euler(anywhere() * 9.f));
    }
    void walk() {
        // All zones shift by the same 0.02, so each has moved in every frame while their distances
        // to one another stay as they were.
        for (auto* t : parts) t->setLocalPosition(t->localPosition() + vec3(0.02f, 0, 0));
    }
};

void rayAmong200(benchmark::State& state) {
    Battle battle(200);
    std::vector<std::pair<vec3, vec3>> rays;
    for (int i = 0; i < 1000; ++i) {
        vec3 from = vec3(random.range(-2.f, 2.f), random.range(6.f, 8.f), random.range(-1.f, 1.f));
        // Aims at a zone and goes on 30% beyond its position, so that the ray does not end inside
        // it: from height 7 to a zone at height 1 it ends at -0.8. With 1000 rays each zone is
        // aimed at five times.
        rays.push_back({from, from + (battle.parts[size_t(i) % 200]->position() - from) * 1.3f});
    }
    size_t i = 0;
    for (auto _ : state) {
        // The rays were drawn before the loop, so the random numbers cost nothing here; the
        // remainder starts over after the last ray.
        auto& [from, to] = rays[++i % rays.size()];
        benchmark::DoNotOptimize(physics().line(from, to));
    }
}
BENCHMARK(rayAmong200);

void shortRayAfterAMove(benchmark::State& state) {  // an arrow's tip, with its own collider just moved
    Battle battle(200);
    vec3 place(-20, 1, 0);
    for (auto _ : state) {
        battle.parts[0]->setPosition(place);
        // The ray is only about 0.41 long, against zones spread over 35 by 30.
        benchmark::DoNotOptimize(physics().line(place, place + vec3(-0.4f, -0.1f, 0)));
    }
}
BENCHMARK(shortRayAfterAMove);

void followAndTouch(benchmark::State& state) {  // a frame: 200 zones have moved, 10 missiles look for touches
    Battle battle(200);
    for (int i = 0; i < 10; ++i) battle.parts[size_t(i)]->object().add<Listener>();
    time.beginFrame();
    for (auto _ : state) {
        battle.walk();
        physics().step();
    }
}
BENCHMARK(followAndTouch);

void looseBodies(benchmark::State& state) {  // 60 pieces from the burst until they lie
    Battle battle(200);
    auto& floor = world().create("Floor").add<BoxCollider>();
    floor.setSize({400, 0, 400});
    time.beginFrame();
    for (auto _ : state) {
        std::vector<SceneObject*> pieces;
        for (int i = 0; i < 60; ++i) {
            SceneObject& o = world().create("Piece");
            // The pieces start one above the other, from height 0.3 to 6.2, all above the flat
            // floor.
            o.transform().setLocalPosition({random.range(-1.f, 1.f), 0.3f + 0.1f * float(i), random.range(-1.f, 1.f)});
            o.add<BoxCollider>().setSize({0.3f, 0.2f, 0.4f});
            o.add<RigidBody>().addExplosion(400, {0, 0, 0}, 100, 1);
            pieces.push_back(&o);
        }
        for (int i = 0; i < 300; ++i) physics().step();
        for (auto* o : pieces) world().destroyNow(*o);
        world().endFrame();
    }
    // Turns the time into seconds for one physics step: the rate counts 300 steps a round and the
    // inversion makes time per step of it. A round of 60 ms shows as 0.2 ms, with making and
    // destroying the pieces included.
    state.counters["per frame"] = benchmark::Counter(300, benchmark::Counter::kIsIterationInvariantRate | benchmark::Counter::kInvert);
}
BENCHMARK(looseBodies)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace engine
