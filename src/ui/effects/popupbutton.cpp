/*
 * Turns each change of state into a goal, 1 for pressed and 0 for the rest, and lets a routine
 * bring share_ there.
 */
#include "ui/effects/popupbutton.h"
#include "engine/core/time.h"
#include "engine/scene/sceneobject.h"

namespace Mirk {

void PopUpButton::onWake() {
    Button::onWake();
    originalScale_ = transform().localScale();
}
void PopUpButton::showState(SelectionState state, bool atOnce) {
    const float to = state == SelectionState::Pressed;
    // Only one routine may move share_, and the new one starts from where the old one left it.
    stopRoutine(std::exchange(running_, {}));
    if (atOnce) setShare(to);
    else running_ = startRoutine(move(to));
}
Routine PopUpButton::move(float to) {
    while (share_ != to) {
        const float step = std::max(LeastStep, time.unscaledDelta);
        // min and max stop exactly at the goal, which the loop's comparison needs. With at least
        // 0.2 a frame, the whole way takes about five frames.
        setShare(share_ < to ? std::min(share_ + step, to) : std::max(share_ - step, to));
        co_await nextFrame();
    }
}
void PopUpButton::setShare(float share) {
    share_ = share;
    const float size = 1 + (Growth - 1) * share;
    transform().setLocalScale(originalScale_ * vec3(size, size, 1));
}
void PopUpButton::describe(Types& types) { types.add<PopUpButton, Button>("PopUpButton"); }

}  // namespace Mirk
