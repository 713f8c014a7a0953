/*
 * Gives static access to the one event system and feeds it the game's own touches. Calls before it
 * exists are dropped, and IsOverUI then answers false.
 */
#include "ui/canvas/sharedeventsystem.h"
#include "app/input/mirkinput.h"
#include "engine/core/time.h"
#include "ui/panels/common.h"

namespace Mirk {

void SharedEventSystem::MirkAwake() {
    MirkSingleton::MirkAwake();
    // A SetInput(false) from before this object existed was dropped, so the state is taken from
    // the transitions still running.
    current->enable(Common::UITransitionCount() == 0);
}
void SharedEventSystem::SetInput(bool on) {
    if (Initialized()) Instance()->current->enable(on);
}
void SharedEventSystem::Select(SceneObject* object) {
    if (Initialized()) Instance()->current->select(object);
}
bool SharedEventSystem::IsOverUI(vec2 screenPoint) {
    if (!Initialized()) return false;
    PointerEvent probe;
    probe.position = screenPoint;
    std::vector<RaycastHit> hits;
    Instance()->current->raycast(probe, hits);
    return !hits.empty();
}
void SharedEventSystem::describe(Types& types) {
    auto d = types.add<SharedEventSystem, MirkSingletonBehaviour, ISingleton>("SharedEventSystem");
    FIELD(d, current);
}

std::span<const Touch> SharedInputModule::touches() const {
    // The exchange stores the new frame and yields the old one, so only a frame's first call
    // refills the list.
    if (std::exchange(frame_, time.frame) == time.frame) return touches_;
    touches_.clear();
    for (int i = 0, n = MirkInput::touchCount(); i < n; ++i) touches_.push_back(MirkInput::GetTouch(i));
    return touches_;
}
void SharedInputModule::describe(Types& types) { types.add<SharedInputModule, StandardInput>("SharedInputModule"); }

}  // namespace Mirk
