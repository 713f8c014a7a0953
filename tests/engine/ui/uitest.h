// The fixture for tests of the ui: its types are known, and the screen has a size.
#pragma once
#include "engine/enginetest.h"
#include "engine/device/input.h"
#include "engine/render/camera.h"
#include "engine/render/render.h"
#include "engine/ui/canvas.h"
#include "engine/ui/canvasgroup.h"
#include "engine/ui/canvasscaler.h"
#include "engine/ui/recttransform.h"
#include "engine/ui/text/glyphatlas.h"
#include "engine/ui/ui.h"

namespace engine {

template <class Base>
class WithUi : public Base {
protected:
    explicit WithUi(int width, int height) {
        if (!typeSlot<Camera>) describeRender(Base::types);
        if (!typeSlot<Canvas>) describeUi(Base::types);
        renderer().setScreen(width, height);
        glyphs() = GlyphAtlas();  // no letter was drawn so far
    }
    static RectTransform& rect(SceneObject* parent, vec2 size = vec2(100), std::string name = "Rect") {
        auto& made = *RectTransform::of(world().create(std::move(name), parent, *typeSlot<RectTransform>));
        made.setSizeDelta(size);
        return made;
    }
    static Canvas& canvas(CanvasMode mode = CanvasMode::Overlay) {
        auto& made = rect(nullptr, vec2(100), "Canvas").object().template add<Canvas>();
        made.setMode(mode);
        return made;
    }
    static void frame() {  // as the frame loop does it
        input().step();
        ui().pointers();
        Base::frame();
        ui().rebuild();
    }
};

class UiTest : public WithUi<EngineTest> {
protected:
    UiTest() : WithUi(1792, 1008) {}
};

}  // namespace engine
