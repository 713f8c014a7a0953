// What a drawn frame of the menu costs at 1280x720: the castle's yard with its five figures.
#include <epoxy/gl.h>
#include "started.h"

namespace Mirk {
namespace {

void YardFrame(benchmark::State& state) {
    start();
    engine::scenes().loadOnly("Main_menu");
    for (int i = 0; i < 150; ++i) engine::frame(engine::Draw::Yes);
    long before = engine::renderer().partsDrawn;
    for (auto _ : state) {
        engine::frame(engine::Draw::Yes);
        glFinish();
    }
    state.counters["calls"] = double(engine::renderer().partsDrawn - before) / double(state.iterations());
    engine::scenes().clear();
}
BENCHMARK(YardFrame)->Unit(benchmark::kMillisecond)->UseRealTime()->MinTime(2);

}  // namespace
}  // namespace Mirk
