// What a full battle costs: the Heath, or the map's scene that SCENE names, with 40 goblins in motion and 30 pictures, at 1280x720.
// Gather: processor time before OpenGL gets anything. DrawFrame: until the picture stands; most of it is the processor's too
// where there is no graphics card. SCREENSHOT=file writes what was drawn.
#include <benchmark/benchmark.h>
#include <epoxy/gl.h>
#include "engine/render/drawlist.h"
#include "engine/render/spriterenderer.h"
#include "engine/scene/template.h"
#include "engine/scene/world.h"
#include "screen.h"

using namespace engine;

namespace {

void fillTheMap() {
    static bool done = false;
    if (std::exchange(done, true)) return;
    openScreen();
    const char* scene = std::getenv("SCENE");
    scenes().loadOnly(scene ? scene : "heath");
    for (int i = 0; i < 40; ++i) {
        const char* kinds[] = {"Rigs/Goblin/Scout", "Rigs/Goblin/Warrior", "Rigs/Goblin/Phalanx"};
        vec3 lane = euler({0, float(i % 5) * 30 - 60, 0}) * vec3(-1, 0, 0);
        Resources::load<Template>(kinds[i % 3])->make(lane * (6 + float(i / 5) * 3.6f), quat(1, 0, 0, 0));
    }
    for (int i = 0; i < 30; ++i) {
        auto& picture = world().create("Picture").add<SpriteRenderer>();
        picture.picture = Resources::load<Texture>("effects/splinter");
        picture.transform().setPosition({-2 - float(i), 4, -float(i % 7)});
    }
}

void Gather(benchmark::State& state) {
    fillTheMap();
    static DrawList list;
    std::vector<Renderer*> all;
    world().findAllActive(all);
    for (auto _ : state) {
        frame(Draw::No);
        list.begin(*Camera::main());
        for (auto* r : all)
            if (list.sees(r->bounds())) r->draw(list);
    }
}
BENCHMARK(Gather)->Unit(benchmark::kMillisecond);

void DrawFrame(benchmark::State& state) {
    fillTheMap();
    for (auto _ : state) {
        frame(Draw::Yes);
        glFinish();
    }
    if (const char* file = std::getenv("SCREENSHOT")) renderer().screenshot(file);
}
BENCHMARK(DrawFrame)->Unit(benchmark::kMillisecond)->UseRealTime()->MinTime(2);

}  // namespace
