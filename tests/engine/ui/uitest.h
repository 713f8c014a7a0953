// The fixture for tests of the ui: its types are known, and the screen has a size.
#pragma once
#include "engine/enginetest.h"
#include "engine/render/camera.h"
#include "engine/render/render.h"
#include "engine/ui/canvas.h"
#include "engine/ui/canvasgroup.h"
#include "engine/ui/canvasscaler.h"
#include "engine/ui/recttransform.h"
#include "engine/ui/ui.h"

namespace engine {

class UiTest : public EngineTest {
protected:
    UiTest() {
        if (!typeSlot<Camera>) describeRender(types);
        if (!typeSlot<Canvas>) describeUi(types);
        renderer().setScreen(1792, 1008);
    }
    static RectTransform& rect(SceneObject* parent, vec2 size = vec2(100), std::string name = "Rect") {
        auto& made = *RectTransform::of(world().create(std::move(name), parent, *typeSlot<RectTransform>));
        made.setSizeDelta(size);
        return made;
    }
    static Canvas& canvas(CanvasMode mode = CanvasMode::Overlay) {
        auto& made = rect(nullptr, vec2(100), "Canvas").object().add<Canvas>();
        made.setMode(mode);
        return made;
    }
};

}  // namespace engine
