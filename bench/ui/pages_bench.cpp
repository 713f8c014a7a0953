// What panels cost. FirstPage: the longest of the first drawn frames of a page whose pictures nobody has seen yet, without what other
// threads do. OpenPanel: the longest frame, without the drawing, of a panel of 150 elements that was open before. ClosedPanels:
// a frame with thirty of them. DrawnPage and DayTiles: drawn frames of pages of the gallery, and how often they call the graphics card.
#include <ctime>
#include <epoxy/gl.h>
#include "engine/scene/world.h"
#include "ready.h"
#include "ui/canvas/canvasprovider.h"
#include "ui/canvas/sharedeventsystem.h"
#include "ui/panels/fadeablegui.h"

namespace Mirk {
namespace {

// Builds panels and pages from template text and times the frames in which they appear, stay or
// are hidden. BenchPanel makes its initialisation public, because panel() calls it by hand. Times
// come from the processor clock of this thread, except where the benchmark library measures a loop
// itself. Each benchmark prepares its own canvas or panel and clears the scenes at the end.
class BenchPanel final : public FadeablePanel {
public:
    void OnSingletonInitComplete() override { FadeablePanel::OnSingletonInitComplete(); }
    static void describe(Types& types) { types.add<BenchPanel, FadeablePanel>("BenchPanel"); }
};

BenchPanel& panel() {
    ready();
    // The slot is filled by the first description, so later calls skip it. The types are static
    // and stay for the rest of the run.
    if (!typeSlot<BenchPanel>) {
        static Types types;
        BenchPanel::describe(types);
    }
    SharedEventSystem::Initilize();
    std::string text = R"(<rect name="Panel" anchors="0 0 1 1" size="0 0"><BenchPanel Darkness="Dark" Herps="Panel"/><use template="Kit/Dark"/>
        <use template="Kit/Panel" size="1400 800"><HerpElement Direction="Down" Duration="0.35"/><at path="Content">)";
    // A grid of ten columns and five rows around the middle: button 23 stands at -195, 0. The
    // outermost centres are at 585 and 240, inside the panel of 1400 by 800.
    for (int i = 0; i < 50; ++i)  // of three elements each
        text += "<use template=\"Kit/Button\" name=\"" + std::to_string(i) + "\" at=\"" + std::to_string(i % 10 * 130 - 585) + " " + std::to_string(i / 10 * 120 - 240) +
                "\" size=\"120 84\"/>";
    auto& made = *engine::Template::parse(text + "</at></use></rect>", "panel")->make().get<BenchPanel>();
    made.OnSingletonInitComplete();
    return made;
}
// Time in which the thread sleeps or waits for others doesn't count.
double now() {  // of this thread
    timespec t{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &t);
    return double(t.tv_sec) + double(t.tv_nsec) * 1e-9;
}
double frameTime(engine::Draw draw = engine::Draw::No) {
    double before = now();
    engine::frame(draw);
    return now() - before;
}
// Lets a panel settle after it was shown or hidden, before the next step begins.
void stand() {
    for (int i = 0; i < 60; ++i) engine::frame();
}

void FirstPage(benchmark::State& state) {
    ready();
    // Shows a button with text first, so that what the very first picture and letters cost isn't
    // charged to the page.
    engine::Template::parse(R"(<use template="Kit/Canvas"><use template="Kit/Button"><at path="Face/Label"><Text text="Go"/></at></use></use>)", "button")->make();
    for (int i = 0; i < 5; ++i) engine::frame(engine::Draw::Yes);  // the game has shown something before
    for (auto _ : state) {
        // The clock starts before the template is parsed, so building the page counts as well as
        // drawing it.
        double before = now();
        engine::Template::parse(R"(<use template="Kit/Canvas"><rect anchors="0 0 1 1" size="0 0"><Image picture="kit/backdrop"/></rect><use template="Gallery/Controls"/></use>)", "page")->make();
        double longest = now() - before + frameTime(engine::Draw::Yes);
        for (int i = 0; i < 60; ++i) longest = std::max(longest, frameTime(engine::Draw::Yes));
        state.SetIterationTime(longest);
    }
    engine::scenes().clear();
}
// One round, because the pictures are new just once, and a second would put another canvas over
// the first.
BENCHMARK(FirstPage)->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond);

void OpenPanel(benchmark::State& state) {
    auto& p = panel();
    // Opened once without measuring, so that each measured opening is a repeated one.
    p.show(nullptr, 0);
    stand();
    for (auto _ : state) {
        // Hiding and the frames after it lie before the clock starts, and the time is set by hand,
        // so they don't count.
        p.hide();
        stand();
        double before = now();
        p.show(nullptr, 0);
        double longest = now() - before + frameTime();
        for (int i = 0; i < 60; ++i) longest = std::max(longest, frameTime());
        state.SetIterationTime(longest);
    }
    engine::scenes().clear();
}
BENCHMARK(OpenPanel)->UseManualTime()->Iterations(50)->Unit(benchmark::kMicrosecond);

void ClosedPanels(benchmark::State& state) {
    ready();
    // Each panel is opened and closed once, so it is measured in the state it has after use. With
    // 0 the loop gives the bare frame: if that takes 40 µs and thirty panels take 100, one closed
    // panel costs 2 µs.
    for (int i = 0; i < int(state.range(0)); ++i) {
        auto& p = panel();
        p.show(nullptr, 0);
        stand();
        p.hide();
        stand();
    }
    for (auto _ : state) engine::frame();
    engine::scenes().clear();
}
BENCHMARK(ClosedPanels)->Arg(0)->Arg(30)->Unit(benchmark::kMicrosecond);

void page(benchmark::State& state, const char* name) {
    ready();
    // The name goes between the two pieces of text as the template to use, so it must name one
    // that exists.
    SceneObject& canvas = engine::Template::parse(R"(<use template="Kit/Canvas"><rect anchors="0 0 1 1" size="0 0"><Image picture="kit/backdrop"/></rect><use template=")" + std::string(name) + R"("/></use>)", "page")->make();
    // The first frames, in which a page is still new, stay out of both the time and the count of
    // calls.
    for (int i = 0; i < 10; ++i) engine::frame(engine::Draw::Yes);
    long before = engine::renderer().partsDrawn;
    for (auto _ : state) {
        engine::frame(engine::Draw::Yes);
        // Waits until the drawing is done; otherwise a frame could end with its work still queued.
        glFinish();
    }
    state.counters["calls"] = double(engine::renderer().partsDrawn - before) / double(state.iterations());
    // The canvas is destroyed at once, before the scenes are cleared.
    engine::world().destroyNow(canvas);
    engine::scenes().clear();
}
void DrawnPage(benchmark::State& state) { page(state, "Gallery/Lists"); }
void DayTiles(benchmark::State& state) { page(state, "Gallery/Days"); }
BENCHMARK(DrawnPage)->Unit(benchmark::kMillisecond);
BENCHMARK(DayTiles)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Mirk
