/*
 * Lets graphics, buttons and renderers pass on what happens to them: the raycast override decides
 * whether a touch counts at all, the press handler turns each part of a press into an event of its
 * own, and the visibility component hands a renderer's changes to its Receiver. The describe
 * functions register the types and the fields that templates fill.
 */
#include "ui/canvas/pointers.h"
#include "engine/render/renderer.h"
#include "engine/ui/canvasgroup.h"

namespace Mirk {

bool PointerRaycastReceiver::raycast(vec2 screenPoint, Camera* camera) const {
    return groupState(object()).interactable && Graphic::raycast(screenPoint, camera);
}
void PointerRaycastReceiver::describe(Types& types) { types.add<PointerRaycastReceiver, Graphic>("PointerRaycastReceiver"); }
void PointerClickBlocker::describe(Types& types) { types.add<PointerClickBlocker, Component, IPointerClick, IPointerEnter>("PointerClickBlocker"); }
void UIRaycastReceiver::describe(Types& types) { types.add<UIRaycastReceiver, Component>("UIRaycastReceiver"); }
void CanvasGroupOverrider::describe(Types& types) { types.add<CanvasGroupOverrider, Component>("CanvasGroupOverrider"); }

void PointerEventsHandler::onPointerDown(PointerEvent& event) {
    Selectable::onPointerDown(event);
    // Asked anew at each part of the press: if the element is blocked between down and up, onDown
    // has been called but onUp is not.
    if (interactable()) onDown();
}
void PointerEventsHandler::onPointerUp(PointerEvent& event) {
    Selectable::onPointerUp(event);
    if (interactable()) onUp();
}
void PointerEventsHandler::onPointerClick(PointerEvent&) {
    if (interactable()) onClick();
}
void PointerEventsHandler::describe(Types& types) {
    auto d = types.add<PointerEventsHandler, Selectable, IPointerClick>("PointerEventsHandler");
    d.field("downs", &PointerEventsHandler::onDown, &BoundEvent<>::calls);
    d.field("ups", &PointerEventsHandler::onUp, &BoundEvent<>::calls);
    d.field("clicks", &PointerEventsHandler::onClick, &BoundEvent<>::calls);
}

void VisibilityForwarder::onEnable() {
    told_ = get<Renderer>()->visibleChanged.add([this](bool visible) {
        // Looked up at each change, not at subscribing, so a Receiver may be set later or be
        // missing.
        if (Receiver) visible ? Receiver->OnVisible() : Receiver->OnInvisible();
    });
}
void VisibilityForwarder::describe(Types& types) {
    auto d = types.add<VisibilityForwarder, Component>("VisibilityForwarder");
    FIELD(d, Receiver);
}

void describePointers(Types& types) {
    PointerRaycastReceiver::describe(types);
    PointerClickBlocker::describe(types);
    UIRaycastReceiver::describe(types);
    CanvasGroupOverrider::describe(types);
    PointerEventsHandler::describe(types);
    VisibilityForwarder::describe(types);
}

}  // namespace Mirk
