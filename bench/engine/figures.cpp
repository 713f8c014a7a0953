// 40 goblins on their way: what clips, poses and world places cost in a frame, and what a figure costs to load and make.
#include <benchmark/benchmark.h>
#include "engine/animation/animation.h"
#include "engine/animation/rig.h"
#include "engine/core/time.h"
#include "engine/engine.h"
#include "engine/scene/world.h"

using namespace engine;

namespace {
// The types are static because what is loaded and made later still relies on them after this
// function returns.
void prepare() {
    static Types types;
    describeEngine(types);
    Resources::setFolder("assets");
}

void fortyFigures(benchmark::State& state) {
    prepare();
    auto warrior = Resources::load<Template>("Rigs/Goblin/Warrior");
    std::vector<SceneObject*> all;
    for (int i = 0; i < 40; ++i) {
        SceneObject& goblin = warrior->make(vec3(float(i), 0, 0), quat(1, 0, 0, 0));
        goblin.get<Animation>()->play("shield_walk");
        // Spreads the goblins over the clip, so that they do not all stand in the same pose:
        // number 0 starts at 0, number 10 at 0.25, number 39 at 0.975.
        goblin.get<Animation>()->state("shield_walk")->setNormalizedTime(float(i) / 40);
        all.push_back(&goblin);
    }
    bool fading = state.range(0);
    std::vector<Transform*> bones;
    for (auto* goblin : all) goblin->getAllInChildren(bones);
    for (auto _ : state) {
        engine::time.beginFrame();
        // Starts a fade on every 15th frame. Multiples of 15 are odd and even in turn, so the clip
        // changes each time: frame 15 gives chest_hit, frame 30 head_hit, frame 45 chest_hit
        // again.
        if (fading && engine::time.frame % 15 == 0)
            for (auto* goblin : all) goblin->get<Animation>()->crossFade(engine::time.frame % 2 ? "chest_hit" : "head_hit");
        animateAll();
        // Asks each bone for its world place, as drawing would, and keeps the compiler from
        // dropping the call.
        for (auto* bone : bones) benchmark::DoNotOptimize(&bone->world());
    }
    state.counters["bones"] = double(bones.size());
    // The world outlives this function; goblins left in it would add to the work of the next run.
    for (auto* goblin : all) world().destroyNow(*goblin);
    world().endFrame();
}
BENCHMARK(fortyFigures)->ArgName("fading")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

void makeFigure(benchmark::State& state) {
    prepare();
    auto warrior = Resources::load<Template>("Rigs/Goblin/Warrior");
    for (auto _ : state) {
        SceneObject& goblin = warrior->make();
        goblin.get<Animation>()->play("shield_walk");
        animateAll();
        world().destroyNow(goblin);
        world().endFrame();
    }
}
BENCHMARK(makeFigure)->Unit(benchmark::kMicrosecond);

void loadFamily(benchmark::State& state) {
    prepare();
    for (auto _ : state) {
        // The loads below drop their result, so nothing here holds on to the templates and they
        // can be let go before the next round. Its own time is measured too.
        Resources::unloadUnused();
        for (const char* kind : {"Scout", "Warrior", "Phalanx"}) Resources::load<Template>(std::string("Rigs/Goblin/") + kind);
    }
}
BENCHMARK(loadFamily)->Unit(benchmark::kMillisecond);
}  // namespace
