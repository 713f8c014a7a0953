// What drawn frames of the menu cost at 1280x720: the castle's yard with its five figures, and blurred behind the page of days.
#include <benchmark/benchmark.h>
#include <epoxy/gl.h>
#include "../engine/screen.h"
#include "engine/scene/scenes.h"
#include "screens/menu/mainmenucontrol.h"
#include "screens/menu/storygui.h"
#include "startup/game.h"
#include "ui/canvas/sharedeventsystem.h"

namespace Mirk {
namespace {

void openMenu() {
    static engine::Game described = game();
    [[maybe_unused]] static const bool ready = [] {
        engine::setDataFolder("wexholt", "menu-bench-data");
        engine::openScreen([](Types& types) { described.describe(types); });
        described.beforeFirstScene();
        engine::scenes().setTable(described.scenes);
        return true;
    }();
    engine::scenes().loadOnly("Main_menu");
    SharedEventSystem::Initilize();
}
void draw(benchmark::State& state) {
    for (int i = 0; i < 150; ++i) engine::frame(engine::Draw::Yes);
    long before = engine::renderer().partsDrawn;
    for (auto _ : state) {
        engine::frame(engine::Draw::Yes);
        glFinish();
    }
    state.counters["calls"] = double(engine::renderer().partsDrawn - before) / double(state.iterations());
    engine::scenes().clear();
}

void YardFrame(benchmark::State& state) {
    openMenu();
    draw(state);
}
void DaysFrame(benchmark::State& state) {
    openMenu();
    engine::frame();
    StoryGUI::Show();
    MainMenuControl::Current->StartBlurEffect();
    draw(state);
}
BENCHMARK(YardFrame)->Unit(benchmark::kMillisecond)->MinTime(2);
BENCHMARK(DaysFrame)->Unit(benchmark::kMillisecond)->MinTime(2);

}  // namespace
}  // namespace Mirk
