/*
 * Fits the camera's distance to the screen when enabled and at each resize.
 */
#include "range/view.h"
#include "engine/device/input.h"

namespace range {
using namespace engine;

void View::onEnable() {
    resized_ = input().onResized.add([this] { fit(); });
    fit();
}

void View::fit() {
    // At 4:3 this is 16/9 * 3/4 = 1.33; at 16:9 and wider z stays as authored.
    float narrower = 16.f / 9 * float(input().height()) / float(input().width());
    transform().setPosition(authored_ * vec3(1, 1, std::max(1.f, narrower)));
}

void View::describe(Types& types) { types.add<View, Component>("View"); }

}  // namespace range
