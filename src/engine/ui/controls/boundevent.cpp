/*
 * Carries out one bound call by the name of its action, with the number if there is one, and logs
 * an action that the target lacks.
 */
#include "engine/ui/controls/boundevent.h"
#include "engine/core/log.h"
#include "engine/scene/sceneobject.h"

namespace engine {

void BoundCall::operator()() const {
    // Without a target the call is silently left out.
    if (!target) return;
    bool called = number ? target->call(action, *number) : target->call(action);
    if (!called) log::error(target->path() + " has no action " + action + (number ? " with a number" : ""), target.get());
}

void BoundCall::describe(Types& types) {
    auto d = types.add<BoundCall>("BoundCall");
    FIELD(d, target);
    FIELD(d, action);
    FIELD(d, number);
}

}  // namespace engine
