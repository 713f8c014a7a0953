/*
 * Calls one member function on many components. Each function here first gathers its receivers
 * into a list and only then starts to send, so handlers that change the hierarchy don't disturb
 * the walk over it.
 */
#include "engine/ui/messages.h"
#include "engine/core/log.h"
#include "engine/scene/componentlist.h"

namespace engine {
namespace {
void collect(ComponentList& list, const SceneObject& object) {
    // An inactive object cuts off everything below it too.
    if (!object.activeInScene()) return;
    list.add(object.components());
    for (SceneObject* child : object.children()) collect(list, *child);
}
void send(const ComponentList& list, Message message, bool onlyDisabled = false) {
    // Whether a component is awake is asked right before its own call, not while gathering.
    for (Component* c : list)
        if (c->awake() && !(onlyDisabled && c->enabled())) guarded("ui message", [&] { (c->*message)(); }, c);
}
}  // namespace

void sendTo(const SceneObject& object, Message message) {
    ComponentList list;
    list.add(object.components());
    send(list, message);
}
void sendBelow(const SceneObject& object, Message message) {
    ComponentList list;
    collect(list, object);
    send(list, message);
}
void sendToDisabled(const SceneObject& object, Message message) {
    ComponentList list;
    list.add(object.components());
    send(list, message, true);
}

}  // namespace engine
