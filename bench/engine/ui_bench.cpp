// What a frame of the ui costs: 30 pictures and 20 texts on one canvas, at rest and in motion. Processor time until
// OpenGL has everything; the drawing itself comes on top.
#include <benchmark/benchmark.h>
#include "engine/scene/world.h"
#include "engine/ui/canvas.h"
#include "engine/ui/events/eventsystem.h"
#include "engine/ui/events/inputmodule.h"
#include "engine/ui/events/raycaster.h"
#include "engine/ui/recttransform.h"
#include "engine/ui/graphics/image.h"
#include "engine/ui/text/text.h"
#include "engine/ui/ui.h"
#include "screen.h"

using namespace engine;

namespace {
// Builds a canvas with everything a frame of the ui needs, pointer input included, and clears the
// world at its end so that the next benchmark starts with its own 50 elements only.
struct Screen {
    std::vector<RectTransform*> all;
    SceneObject* sheet;

    Screen() {
        openScreen();
        sheet = &world().create("Canvas", nullptr, *typeSlot<RectTransform>);
        sheet->add<Canvas>();
        sheet->add<GraphicRaycaster>();
        auto& events = world().create("Events");
        events.add<EventSystem>();
        events.add<StandardInput>();
        auto picture = Resources::load<Texture>("kit/button-wood");
        for (int i = 0; i < 50; ++i) {
            SceneObject& o = world().create("Element", sheet, *typeSlot<RectTransform>);
            all.push_back(RectTransform::of(o));
            // A grid of ten columns, 120 apart, and five rows, 100 apart, around the anchor:
            // element 37 stands at 300, 100.
            all.back()->setAnchoredPosition({i % 10 * 120 - 540, i / 10 * 100 - 200});
            if (i % 5 < 3) o.add<Image>().setPicture(picture);
            else o.add<Text>().setText("The heath is quiet");
        }
        // One whole frame ahead of the measurement, so that the first layout and the first drawing
        // are not counted.
        frame();
    }
    ~Screen() { world().clear(); }
    void frame() {
        ui().pointers();
        ui().rebuild();
        ui().drawOverlay();
    }
};

// Leaves out drawOverlay; the difference to uiAtRestDrawn is what handing an unchanged picture to
// OpenGL costs.
void uiAtRest(benchmark::State& state) {
    Screen screen;
    for (auto _ : state) {
        ui().pointers();
        ui().rebuild();
    }
}
void uiAtRestDrawn(benchmark::State& state) {
    Screen screen;
    for (auto _ : state) screen.frame();
}
void uiWithOneInMotion(benchmark::State& state) {
    Screen screen;
    float at = 0;
    for (auto _ : state) {
        // Element 7 is an image, since 7 % 5 is 2. Its scale swings between 1 and 1.05 and changes
        // from frame to frame, so there is something new in each one.
        screen.all[7]->setLocalScale(1 + std::abs(std::sin(at += .1f)) * .05f);
        screen.frame();
    }
}
BENCHMARK(uiAtRest);
BENCHMARK(uiAtRestDrawn);
BENCHMARK(uiWithOneInMotion);
}  // namespace
