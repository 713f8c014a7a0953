/*
 * Keeps a value within a range and shows it by moving the anchors of a fill and a handle inside
 * their parents. Pointer and keys go through setValue, which clamps, shows and then tells
 * listeners of a real change. showValue turns the value into a place on the line, and follow does
 * the reverse, so their formulas must be changed together.
 */
#include "engine/ui/controls/slider.h"
#include <cmath>
#include "engine/scene/sceneobject.h"
#include "engine/ui/events/screenpoint.h"
#include "engine/ui/recttransform.h"

namespace engine {

// Works for a range that runs downwards too: from 10 to 0, the value 4 gives -6 / -10 = 0.6.
float Slider::fraction() const { return max_ == min_ ? 0 : clamp01((value_ - min_) / (max_ - min_)); }

void Slider::setValueQuietly(float value) {
    if (whole_) value = roundEven(value);
    // Clamped after rounding, so rounding can't push the value out of the range. min_ may be the
    // larger one, hence the sorted limits.
    value_ = std::clamp(value, std::min(min_, max_), std::max(min_, max_));
    showValue();
}
void Slider::setValue(float value) {
    float before = value_;
    setValueQuietly(value);
    // Compared after clamping: pushing on at the end of the range tells nobody.
    if (value_ != before) changed(value_);
}
void Slider::setRange(float min, float max) {
    min_ = min;
    max_ = max;
    // Fits the old value into the new range, and tells listeners if that changed it.
    setValue(value_);
}

void Slider::showValue() {
    float at = reversed() ? 1 - fraction() : fraction();
    // Sets the anchors on the slider's own axis and leaves the other axis alone.
    auto span = [&](RectTransform& rect, float from, float to) {
        vec2 min = rect.anchorMin(), max = rect.anchorMax();
        min[axis()] = from;
        max[axis()] = to;
        if (min != rect.anchorMin() || max != rect.anchorMax()) rect.setAnchors(min, max);
    };
    if (fill_) span(*fill_, reversed() ? at : 0, reversed() ? 1 : at);
    // The handle's low edge travels over what its length leaves free: at 0.5 with a size of 0.2 it
    // spans 0.4 to 0.6.
    if (handle_) span(*handle_, at * (1 - handleSize_), at * (1 - handleSize_) + handleSize_);
}

// Measured along the parent of the handle, or of the fill if there is no handle, because the
// anchors are fractions of that parent. The result isn't limited to 0 to 1.
std::optional<float> Slider::fractionAt(const PointerEvent& event) const {
    RectTransform* moved = handle_ ? handle_.get() : fill_.get();
    auto* way = moved && moved->object().parent() ? RectTransform::of(*moved->object().parent()) : nullptr;
    if (!way || way->size()[axis()] <= 0) return {};
    auto point = toLocal(*way, event.position, event.pressCamera());
    if (!point) return {};
    return ((*point)[axis()] - (axis() ? way->rect().y : way->rect().x)) / way->size()[axis()];
}
void Slider::follow(const PointerEvent& event) {
    auto at = fractionAt(event);
    if (!at || handleSize_ >= 1) return;
    // Undoes showValue for the handle's middle: a pointer at 0.66 with size 0.2 and no grip gives
    // 0.56 / 0.8 = 0.7. A handle of size 1 has no room to move and was turned away above, as it
    // would divide by zero.
    float f = clamp01((*at - grip_ - handleSize_ / 2) / (1 - handleSize_));
    setValue(min_ + (max_ - min_) * (reversed() ? 1 - f : f));
}

void Slider::onInitializeDrag(PointerEvent& event) { event.useDragThreshold = false; }
void Slider::onPointerDown(PointerEvent& event) {
    Selectable::onPointerDown(event);
    if (event.button != PointerButton::Primary || !interactable()) return;
    grip_ = 0;
    if (handle_ && covers(*handle_, event.position, event.pressCamera())) {
        float at = reversed() ? 1 - fraction() : fraction();
        // Pointer minus handle middle, for example 0.56 - 0.5 = 0.06. follow subtracts it, so the
        // handle doesn't jump when taken off its middle.
        grip_ = fractionAt(event).value_or(0) - at * (1 - handleSize_) - handleSize_ / 2;
    } else {
        follow(event);
    }
}
void Slider::onDrag(PointerEvent& event) {
    if (event.button == PointerButton::Primary && interactable()) follow(event);
}
void Slider::onMove(MoveEvent& event) {
    bool vertical = event.direction == MoveDirection::Up || event.direction == MoveDirection::Down;
    // Keys across the slider lead on to a neighbour; keys along it change the value, and stay here
    // even at the end of the range.
    if (vertical != bool(axis()) || !interactable()) return Selectable::onMove(event);
    bool onward = event.direction == MoveDirection::Right || event.direction == MoveDirection::Up;
    float step = whole_ ? 1 : (max_ - min_) / 10;
    // On a reversed slider the right or upper key steps back towards min_, so the handle still
    // moves the way the key points.
    setValue(value_ + (onward != reversed() ? step : -step));
}

void Slider::onFieldsSet() {
    Selectable::onFieldsSet();
    // Only the value is put right here, without telling anyone; onEnable shows it.
    value_ = std::clamp(value_, std::min(min_, max_), std::max(min_, max_));
}
void Slider::onEnable() {
    Selectable::onEnable();
    showValue();
}

void Slider::describe(Types& types) {
    types.enumeration<SliderDirection>("SliderDirection", {{"leftToRight", SliderDirection::LeftToRight}, {"rightToLeft", SliderDirection::RightToLeft},
                                                           {"bottomToTop", SliderDirection::BottomToTop}, {"topToBottom", SliderDirection::TopToBottom}});
    auto d = types.add<Slider, Selectable, IInitializeDrag, IDrag>("Slider");
    d.field("changes", &Slider::changed, &BoundEvent<float>::calls);
    d.field("fill", &Slider::fill_);
    d.field("handle", &Slider::handle_);
    d.field("direction", &Slider::direction_);
    d.field("min", &Slider::min_);
    d.field("max", &Slider::max_);
    d.field("value", &Slider::value_);
    d.field("whole", &Slider::whole_);
}

void ScrollBar::setHandleSize(float size) {
    handleSize_ = clamp01(size);
    // The handle's span and its travel both depend on the size, so the anchors are set again.
    showValue();
}
void ScrollBar::describe(Types& types) {
    auto d = types.add<ScrollBar, Slider>("ScrollBar");
    d.field("handleSize", &ScrollBar::handleSize_);
}

}  // namespace engine
