// A finger of the tests: in the middle of an element, wherever its canvas lies, for two frames.
#pragma once
#include "engine/device/input.h"
#include "engine/engine.h"
#include "engine/ui/events/screenpoint.h"

inline void play(int frames) {
    while (frames-- > 0) engine::frame();
}
inline void tapOn(const engine::SceneObject& element) {
    engine::vec2 place = middleOf(element);
    engine::input().press(engine::Input::mouse, place);
    play(2);
    engine::input().release(engine::Input::mouse, place);
    play(2);
}
