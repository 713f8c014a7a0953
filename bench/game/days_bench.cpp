// What the page of days costs. FirstOpening and NextOpening: the longest frame on its way in, while its pictures were read before;
// the first in real time with its drawing, the others in processor time without. DrawnDays: a frame with the page over the blurred world.
#include <epoxy/gl.h>
#include "persistence/profile/wexadatacontroller.h"
#include "screens/menu/storygui.h"
#include "started.h"
#include "ui/effects/uiblur.h"

namespace Mirk {
namespace {
using Clock = std::chrono::steady_clock;

// Measures how long frames take around the page of days, by running the engine frame by frame and
// keeping the slowest. begin() puts the game into the heath with 24 finished levels; the frame
// helpers return seconds, which longest() compares. FirstOpening calls Prepare, lets frames pass,
// then calls Show. NextOpening doesn't call begin() but works on what FirstOpening left behind, so
// it has to run after it in the same process. DrawnDays begins afresh and clears the scenes at its
// end.
double drawnFrame() {
    auto before = Clock::now();
    engine::frame(engine::Draw::Yes);
    glFinish();
    return std::chrono::duration<double>(Clock::now() - before).count();
}
double plainFrame() {
    auto before = std::clock();
    engine::frame();
    return double(std::clock() - before) / CLOCKS_PER_SEC;
}
// With no frames to run it gives 0. Some callers drop the result and use it just to let frames
// pass.
double longest(double (*frame)(), int frames) {
    double most = 0;
    while (frames-- > 0) most = std::max(most, frame());
    return most;
}

// start() works once per process, but the levels are replaced at each call, so earlier runs leave
// nothing in this list.
void begin() {
    start();
    engine::scenes().loadOnly("heath");
    auto& levels = WexaDataController::SelectedMapSetting().Normal.emplace();
    while (levels.size() < 24) levels.emplace_back(std::make_shared<CompletedLevel>())->m_StarCount = 2;
    longest(drawnFrame, 10);
}

void FirstOpening(benchmark::State& state) {
    begin();
    for (auto _ : state) {
        auto before = Clock::now();
        StoryGUI::Prepare();
        double made = std::chrono::duration<double>(Clock::now() - before).count();
        double read = longest(drawnFrame, 60);
        before = Clock::now();
        StoryGUI::Show();
        double shown = std::chrono::duration<double>(Clock::now() - before).count();
        double first = drawnFrame();
        state.counters["made"] = made * 1000;
        state.counters["read"] = read * 1000;
        state.counters["shown"] = (shown + first) * 1000;
        // Show and the frame after it count as one: 4 ms and 12 ms make 16 ms, which beats a later
        // frame of 14 ms. The time is given in seconds, the counters above in milliseconds.
        state.SetIterationTime(std::max(shown + first, longest(drawnFrame, 90)));
    }
}
BENCHMARK(FirstOpening)->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond);

void NextOpening(benchmark::State& state) {
    for (auto _ : state) {
        // Hiding and preparing stay outside the time that is set by hand below.
        StoryGUI::Hide();
        longest(plainFrame, 90);
        StoryGUI::Prepare();
        longest(plainFrame, 60);
        auto before = std::clock();
        StoryGUI::Show();
        double shown = double(std::clock() - before) / CLOCKS_PER_SEC;
        state.SetIterationTime(std::max(shown + plainFrame(), longest(plainFrame, 90)));
    }
}
BENCHMARK(NextOpening)->UseManualTime()->Iterations(20)->Unit(benchmark::kMillisecond);

void DrawnDays(benchmark::State& state) {
    begin();
    UIBlur::Instance()->StartBlur();
    StoryGUI::Show();
    longest(drawnFrame, 90);
    // The renderer's count runs on from earlier frames, so the difference is taken: 12,000 parts
    // in 100 frames are 120 calls.
    long before = engine::renderer().partsDrawn;
    for (auto _ : state) drawnFrame();
    state.counters["calls"] = double(engine::renderer().partsDrawn - before) / double(state.iterations());
    engine::scenes().clear();
}
BENCHMARK(DrawnDays)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
}  // namespace Mirk
