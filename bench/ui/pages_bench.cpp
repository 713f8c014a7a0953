// What panels cost. OpenPanel: the longest frame, without the drawing, of a panel of 150 elements that was open before. ClosedPanels:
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

class BenchPanel final : public FadeablePanel {
public:
    void OnSingletonInitComplete() override { FadeablePanel::OnSingletonInitComplete(); }
    static void describe(Types& types) { types.add<BenchPanel, FadeablePanel>("BenchPanel"); }
};

BenchPanel& panel() {
    ready();
    if (!typeSlot<BenchPanel>) {
        static Types types;
        BenchPanel::describe(types);
    }
    SharedEventSystem::Initilize();
    std::string text = R"(<rect name="Panel" anchors="0 0 1 1" size="0 0"><BenchPanel Darkness="Dark" Herps="Panel"/><use template="Kit/Dark"/>
        <use template="Kit/Panel" size="1400 800"><HerpElement Direction="Down" Duration="0.35"/><at path="Content">)";
    for (int i = 0; i < 50; ++i)  // of three elements each
        text += "<use template=\"Kit/Button\" name=\"" + std::to_string(i) + "\" at=\"" + std::to_string(i % 10 * 130 - 585) + " " + std::to_string(i / 10 * 120 - 240) +
                "\" size=\"120 84\"/>";
    auto& made = *engine::Template::parse(text + "</at></use></rect>", "panel")->make().get<BenchPanel>();
    made.OnSingletonInitComplete();
    return made;
}
double frameTime() {
    auto before = std::clock();
    engine::frame();
    return double(std::clock() - before) / CLOCKS_PER_SEC;
}
void stand() {
    for (int i = 0; i < 60; ++i) engine::frame();
}

void OpenPanel(benchmark::State& state) {
    auto& p = panel();
    p.show(nullptr, 0);
    stand();
    for (auto _ : state) {
        p.hide();
        stand();
        auto before = std::clock();
        p.show(nullptr, 0);
        double longest = double(std::clock() - before) / CLOCKS_PER_SEC + frameTime();
        for (int i = 0; i < 60; ++i) longest = std::max(longest, frameTime());
        state.SetIterationTime(longest);
    }
    engine::scenes().clear();
}
BENCHMARK(OpenPanel)->UseManualTime()->Iterations(50)->Unit(benchmark::kMicrosecond);

void ClosedPanels(benchmark::State& state) {
    ready();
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
    SceneObject& canvas = engine::Template::parse(R"(<use template="Kit/Canvas"><rect anchors="0 0 1 1" size="0 0"><Image picture="kit/backdrop"/></rect><use template=")" + std::string(name) + R"("/></use>)", "page")->make();
    for (int i = 0; i < 10; ++i) engine::frame(engine::Draw::Yes);
    long before = engine::renderer().partsDrawn;
    for (auto _ : state) {
        engine::frame(engine::Draw::Yes);
        glFinish();
    }
    state.counters["calls"] = double(engine::renderer().partsDrawn - before) / double(state.iterations());
    engine::world().destroyNow(canvas);
    engine::scenes().clear();
}
void DrawnPage(benchmark::State& state) { page(state, "Gallery/Lists"); }
void DayTiles(benchmark::State& state) { page(state, "Gallery/Days"); }
BENCHMARK(DrawnPage)->Unit(benchmark::kMillisecond);
BENCHMARK(DayTiles)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Mirk
