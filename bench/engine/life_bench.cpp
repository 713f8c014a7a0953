// What an object's life costs: making one with a behaviour, its per-frame callback, copies of a small tree.
#include <benchmark/benchmark.h>
#include "engine/engine.h"
#include "engine/scene/template.h"
#include "engine/scene/world.h"

namespace engine {
namespace {

struct Counter : Component {
    int n = 0;
    void onFrame() override { ++n; }
    static void describe(Types& types) { auto d = types.add<Counter, Component>("Counter"); FIELD(d, n); }
};
void setUp() {
    static Types types;
    describeEngine(types);
    if (!typeSlot<Counter>) Counter::describe(types);
}

void makeAndDestroy(benchmark::State& state) {  // 1000 at a time, with their end; at most 1.3 µs each to make
    setUp();
    for (auto _ : state) {
        for (int i = 0; i < 1000; ++i) benchmark::DoNotOptimize(world().create("Object").add<Counter>());
        state.PauseTiming();
        world().clear();
        state.ResumeTiming();
    }
    state.SetItemsProcessed(state.iterations() * 1000);
}
BENCHMARK(makeAndDestroy);

void perFrameCallback(benchmark::State& state) {  // at most 0.08 µs each
    setUp();
    for (int i = 0; i < 1000; ++i) world().create("Object").add<Counter>();
    for (auto _ : state) world().framePass();
    state.SetItemsProcessed(state.iterations() * 1000);
    world().clear();
}
BENCHMARK(perFrameCallback);

void copyOfATree(benchmark::State& state) {  // 11 objects with a behaviour each
    setUp();
    std::string text = "<object><Counter/>";
    for (int i = 0; i < 10; ++i) text += "<object name='Part'><Counter n='3'/></object>";
    auto t = Template::parse(text + "</object>", "bench.xml");
    for (auto _ : state) {
        world().destroyNow(t->make());
        world().endFrame();
    }
}
BENCHMARK(copyOfATree);

}  // namespace
}  // namespace engine
