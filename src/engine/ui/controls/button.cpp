/*
 * Turns a primary click or a submit into the clicked event, as long as the button is active and
 * interactable.
 */
#include "engine/ui/controls/button.h"
#include "engine/scene/sceneobject.h"

namespace engine {

void Button::click() {
    if (activeAndEnabled() && interactable()) clicked();
}
void Button::onPointerClick(PointerEvent& event) {
    if (event.button == PointerButton::Primary) click();
}
void Button::onSubmit(UiEvent&) {
    click();
    // Asked again, because a listener may just have switched the button off.
    if (activeAndEnabled() && interactable()) startRoutine(showSubmit());
}
Routine Button::showSubmit() {
    showState(SelectionState::Pressed, false);
    co_await realSeconds(.1);
    // The state as it is by now, not as it was before the wait.
    showState(state(), false);
}

void Button::describe(Types& types) {
    auto d = types.add<Button, Selectable, IPointerClick, ISubmit>("Button");
    d.field("clicks", &Button::clicked, &BoundEvent<>::calls);
    ACTION(d, click);
}

}  // namespace engine
