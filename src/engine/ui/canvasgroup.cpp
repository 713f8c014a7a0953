/*
 * Keeps the settings of a group and tells the components below when one really changes. Nothing is
 * stored in the elements: groupState() walks up from an object and combines the groups it meets
 * each time it is asked.
 */
#include "engine/ui/canvasgroup.h"
#include "engine/core/math.h"
#include "engine/scene/sceneobject.h"
#include "engine/ui/messages.h"

namespace engine {

void CanvasGroup::tellAll() {
    if (awake()) sendBelow(object(), &Component::onGroupChanged);
}
void CanvasGroup::setAlpha(float alpha) {
    // Clamped before the comparison, so that 1.5 on a group that is at 1 already tells nobody.
    alpha = clamp01(alpha);
    if (alpha_ == alpha) return;
    alpha_ = alpha;
    tellAll();
}
void CanvasGroup::set(bool& flag, bool on) {
    if (flag == on) return;
    flag = on;
    tellAll();
}
// No setting changes here, but groupState() passes over disabled groups, so its answer does.
void CanvasGroup::onEnable() { tellAll(); }
void CanvasGroup::onDisable() { tellAll(); }
// These values change nothing in groupState(), and must stand before the others are told and ask.
// showsIt_ can stay, as it counts only without interactable_.
void CanvasGroup::onDestroy() {  // it is still found on its object, but says nothing any more
    alpha_ = 1;
    interactable_ = blocksRaycasts_ = true;
    ignoresParents_ = false;
    tellAll();
}

GroupState groupState(const SceneObject& object) {
    GroupState state;
    for (const SceneObject* o = &object; o; o = o->parent()) {
        bool last = false;
        for (Component* c : o->components()) {
            if (&c->type() != typeSlot<CanvasGroup> || !c->enabled()) continue;
            auto& group = static_cast<CanvasGroup&>(*c);
            // Two groups at .5, one above the other, give .25.
            state.alpha *= group.alpha();
            state.interactable &= group.interactable();
            state.looksOff |= !group.interactable() && group.showsIt();
            state.blocksRaycasts &= group.blocksRaycasts();
            last |= group.ignoresParents();
        }
        // Only after all components of this object: a group that ignores its parents still counts
        // itself, and so do others beside it.
        if (last) break;
    }
    return state;
}

void CanvasGroup::describe(Types& types) {
    auto d = types.add<CanvasGroup, Component>("CanvasGroup");
    d.field("alpha", &CanvasGroup::alpha_);
    d.field("interactable", &CanvasGroup::interactable_);
    d.field("blocksRaycasts", &CanvasGroup::blocksRaycasts_);
    d.field("ignoresParents", &CanvasGroup::ignoresParents_);
}

}  // namespace engine
