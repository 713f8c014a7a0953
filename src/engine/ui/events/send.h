// Sending events to objects, also by code: send(button, &IPointerClick::onPointerClick, event).
#pragma once
#include "engine/core/log.h"
#include "engine/scene/componentlist.h"
#include "engine/ui/events/uievent.h"

namespace engine {

template <class I>
bool handles(const SceneObject& object) {
    for (Component* c : object.components())
        if (c->activeAndEnabled() && c->type().cast(c, &typeSlot<I>)) return true;
    return false;
}
// The nearest object, upwards from this one, that has an enabled handler; null when there is none.
template <class I>
SceneObject* handlerAbove(SceneObject* object) {
    while (object && !handles<I>(*object)) object = object->parent();
    return object;
}

// To exactly this object; false when nobody there handles it.
template <class I, class E, class Given>
bool send(SceneObject* object, void (I::*method)(E&), Given& event) {
    if (!object) return false;
    bool any = false;
    ComponentList all;
    all.add(object->components());
    for (Component* c : all) {
        if (!c->activeAndEnabled()) continue;
        if (void* handler = c->type().cast(c, &typeSlot<I>)) {
            any = true;
            guarded("ui event", [&] { (static_cast<I*>(handler)->*method)(event); }, c);
        }
    }
    return any;
}
// To the nearest object upwards that handles it, which is the answer.
template <class I, class E, class Given>
SceneObject* sendUp(SceneObject* object, void (I::*method)(E&), Given& event) {
    object = handlerAbove<I>(object);
    send(object, method, event);
    return object;
}

}  // namespace engine
