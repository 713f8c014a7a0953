/*
 * Shrinks an element to its parent's height but enlarges its layout, so that it still fills the
 * parent.
 */
#include "ui/effects/fitsheight.h"
#include "engine/ui/recttransform.h"

namespace Mirk {

void FitsHeight::onRectChanged() {
    auto* around = object().parent() ? RectTransform::of(*object().parent()) : nullptr;
    if (!around || around->size().y <= 0) return;
    const float scale = std::min(1.f, around->size().y / Height);
    transform().setLocalScale(scale);
    // With Height 1008 and a parent 756 high, the scale is 0.75 and the delta 252: 1008 units
    // shown as 756.
    static_cast<RectTransform&>(transform()).setSizeDelta(around->size() * (1 / scale - 1));
}

void FitsHeight::describe(Types& types) {
    auto d = types.add<FitsHeight, BaseBehaviour>("FitsHeight");
    FIELD(d, Height);
}

}  // namespace Mirk
