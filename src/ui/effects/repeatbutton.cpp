/*
 * Acts once on the press, then adds up time in a callback and acts again each time the current
 * delay has passed. The callback ends when the finger lifts or leaves, when the action returns
 * false, or when input is no longer allowed.
 */
#include "ui/effects/repeatbutton.h"
#include "engine/ui/canvasgroup.h"
#include "engine/ui/controls/selectable.h"

namespace Mirk {

bool RepeatButton::allowed() const {
    auto* button = get<Selectable>();
    return button ? button->interactable() : groupState(object()).interactable;
}
void RepeatButton::onPointerDown(PointerEvent& event) {
    if (event.button != PointerButton::Primary || !act()) return;
    delay_ = FirstDelay;
    waited_ = 0;
    HoldToken = CallbackManager::OnUpdate(this, 0);  // a second finger takes over from the first
}
void RepeatButton::OnCallback(int, float seconds) {
    // The first repeat needs more than 0.2 s, the next more than 0.19 s, and so on down to 0.01 s.
    // Time beyond the delay is dropped, so one call never acts twice.
    if ((waited_ += seconds) <= delay_) return;
    waited_ = 0;
    delay_ = std::max(ShortestDelay, delay_ - Decrease);
    if (!act()) Stop();
}
void RepeatButton::onSubmit(UiEvent&) { act(); }
void RepeatButton::onGroupChanged() {
    if (!allowed()) Stop();
}

void RepeatButton::describe(Types& types) {
    types.add<RepeatButton, BaseBehaviour, IPointerDown, IPointerUp, IPointerExit, ISubmit>("RepeatButton");
}

}  // namespace Mirk
