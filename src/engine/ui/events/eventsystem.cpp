/*
 * Picks one event system to speak for the ui and drives its input module. Enabled systems queue in
 * a shared list, whose first live entry is the current one. Each update looks up the module anew,
 * deactivates the old one before it activates another, and lets the active one process the frame.
 * Modules call back into raycast, which sorts the hits of all live raycasters, and into select.
 */
#include "engine/ui/events/eventsystem.h"
#include <algorithm>
#include "engine/ui/events/inputmodule.h"
#include "engine/ui/events/raycaster.h"
#include "engine/ui/events/send.h"

namespace engine {
namespace {
std::vector<Ref<EventSystem>>& list() {
    static auto* list = new std::vector<Ref<EventSystem>>;
    return *list;
}
}  // namespace

Camera* PointerEvent::enterCamera() const { return hit.raycaster ? hit.raycaster->eventCamera() : nullptr; }
Camera* PointerEvent::pressCamera() const { return pressHit.raycaster ? pressHit.raycaster->eventCamera() : nullptr; }

EventSystem* EventSystem::current() {
    for (auto& system : list())
        if (system) return system.get();
    return nullptr;
}

// While handlers run, selecting_ makes a nested call return at once, so the two messages can't be
// interleaved with another selection. During onDeselect the old object still counts as selected.
void EventSystem::select(SceneObject* object) {
    if (selecting_ || selected_.get() == object) return;
    selecting_ = true;
    UiEvent event;
    Ref<SceneObject> next(object);
    if (SceneObject* before = selected_.get()) send(before, &IDeselect::onDeselect, event);
    selected_ = next;
    if (SceneObject* now = next.get()) send(now, &ISelect::onSelect, event);
    selecting_ = false;
}

void EventSystem::raycast(const PointerEvent& pointer, std::vector<RaycastHit>& hits) const {
    // Counted by index with the size read anew, so the loop stays valid if a raycaster is added to
    // the list meanwhile.
    for (size_t i = 0; i < Raycaster::all().size(); ++i)
        if (Raycaster* r = Raycaster::all()[i].get()) guarded("raycast", [&] { r->raycast(pointer, hits); }, r);
    std::sort(hits.begin(), hits.end(), Raycaster::above);
}
SceneObject* EventSystem::uppermostAt(vec2 screenPoint) const {
    PointerEvent probe;
    probe.position = screenPoint;
    std::vector<RaycastHit> hits;
    raycast(probe, hits);
    return hits.empty() ? nullptr : hits[0].object.get();
}
bool EventSystem::pointerOver(int pointer) const { return active_ && active_->pointerOver(pointer); }

InputModule* EventSystem::module() const {
    for (Component* c : object().components())
        if (c->activeAndEnabled() && c->type().is(*typeSlot<InputModule>)) return static_cast<InputModule*>(c);
    return nullptr;
}

void EventSystem::update() {
    InputModule* wanted = module();
    if (active_.get() != wanted) {
        if (active_) active_->deactivate();
        active_ = wanted;
        if (active_) active_->activate();
    }
    if (active_) active_->process();
}

void EventSystem::onEnable() { list().emplace_back(this); }
void EventSystem::onDisable() {
    std::erase_if(list(), [&](auto& s) { return !s || s.get() == this; });
    if (active_) active_->deactivate();
    active_ = nullptr;
    // Comes after the module has let go, whose handlers may still ask what is selected.
    select(nullptr);
}
void EventSystem::describe(Types& types) {
    auto d = types.add<EventSystem, Component>("EventSystem");
    FIELD(d, sendsNavigation);
    FIELD(d, dragThreshold);
}

}  // namespace engine
