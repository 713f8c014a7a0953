/*
 * Switches the listed components on or off together, and its own object too where SetActiveState
 * is set; empty references are skipped.
 */
#include "ui/panels/lifecyclemanager.h"

namespace Mirk {

void LifeCycleManager::SetState(bool open) {
    for (auto& part : LifeCycleObjects)
        if (part) part->enable(open);
    if (SetActiveState) object().setActive(open);
}
void LifeCycleManager::describe(Types& types) {
    auto d = types.add<LifeCycleManager, BaseBehaviour>("LifeCycleManager");
    FIELD(d, LifeCycleObjects);
    FIELD(d, SetActiveState);
}

}  // namespace Mirk
