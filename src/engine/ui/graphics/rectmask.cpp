/*
 * Shrinks an object's rectangle by the padding and tests screen points against what remains.
 */
#include "engine/ui/graphics/rectmask.h"
#include "engine/ui/events/screenpoint.h"

namespace engine {

Rect RectMask::area() const {
    auto* rect = RectTransform::of(object());
    if (!rect) return {};
    Rect r = rect->rect();
    // Left and bottom padding also move the origin. Padding larger than the rectangle leaves a
    // size of 0, not a negative one.
    return {r.x + padding.x, r.y + padding.y, std::max(0.f, r.width - padding.x - padding.z), std::max(0.f, r.height - padding.y - padding.w)};
}

bool RectMask::accepts(vec2 screenPoint, Camera* camera) const { return covers(transform(), area(), screenPoint, camera); }

void RectMask::describe(Types& types) {
    auto d = types.add<RectMask, Component, RaycastFilter>("RectMask");
    FIELD(d, padding);
}

}  // namespace engine
