// A finger of the tests: in the middle of an element, wherever its canvas lies, for two frames.
#pragma once
#include "engine/device/input.h"
#include "engine/engine.h"
#include "engine/ui/canvas.h"
#include "engine/ui/events/screenpoint.h"
#include "engine/ui/recttransform.h"

inline void play(int frames) {
    while (frames-- > 0) engine::frame();
}
inline engine::vec2 middleOf(const engine::SceneObject& element) {
    auto corners = engine::RectTransform::of(element)->worldCorners();
    return engine::toScreen((corners[0] + corners[2]) / 2.f, engine::Canvas::above(element)->rootCanvas().eventCamera());
}
inline void tapOn(const engine::SceneObject& element) {
    engine::vec2 place = middleOf(element);
    engine::input().press(engine::Input::mouse, place);
    play(2);
    engine::input().release(engine::Input::mouse, place);
    play(2);
}
