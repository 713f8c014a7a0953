// What a drawn frame of the range costs at 1280x720: land, archer, running goblin, kegs and the panel. DrawFrame ends when
// the picture stands; most of it is the processor's work where there is no graphics card.
#include <benchmark/benchmark.h>
#include <epoxy/gl.h>
#include "engine/scene/scenes.h"
#include "engine/screen.h"
#include "range/range.h"

namespace {

void DrawFrame(benchmark::State& state) {
    [[maybe_unused]] static const bool ready = (engine::openScreen(range::game().describe), true);
    engine::scenes().loadOnly("range");
    for (int i = 0; i < 60; ++i) engine::frame(engine::Draw::No);
    for (auto _ : state) {
        engine::frame(engine::Draw::Yes);
        glFinish();
    }
    if (const char* file = std::getenv("SCREENSHOT")) engine::renderer().screenshot(file);
    engine::scenes().clear();
}
BENCHMARK(DrawFrame)->Unit(benchmark::kMillisecond)->UseRealTime()->MinTime(2);

}  // namespace
