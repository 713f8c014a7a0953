/*
 * Holds back the interface through CanvasGroups and remembers what each one was before. Hold may
 * run again and again: it settles the free objects first and the root canvases last, and as set
 * leaves an object alone that is already in touched_, whoever claims it first decides. Release, or
 * giveBack for a single object, restores the saved values.
 */
#include "ui/panels/canvashold.h"
#include "engine/scene/world.h"
#include "engine/ui/canvas.h"
#include "ui/canvas/pointers.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {

void CanvasHold::Touched::restore() {
    if (!group) return;
    group->setInteractable(interactable);
    group->setShowsIt(false);
    group->setIgnoresParents(ignoresParents);
    if (added) world().destroy(*group);
}

void CanvasHold::set(SceneObject& object, bool interactable) {
    if (std::ranges::find(touched_, &object, [](auto& t) { return t.object.get(); }) != touched_.end()) return;
    CanvasGroup* before = object.get<CanvasGroup>();
    CanvasGroup& group = before ? *before : object.add<CanvasGroup>();
    // The old values are read here, before the setters below change them. The last one notes
    // whether the group was added here, since restore then destroys it.
    touched_.push_back({&object, &group, group.interactable(), group.ignoresParents(), !before});
    group.setInteractable(interactable);
    group.setShowsIt(!interactable);
    // Without this the held root canvas above it would make a free object unusable, too.
    if (interactable) group.setIgnoresParents(true);
}

void CanvasHold::giveBack(SceneObject& object) {
    auto touched = std::ranges::find(touched_, &object, [](auto& t) { return t.object.get(); });
    if (touched == touched_.end()) return;
    touched->restore();
    touched_.erase(touched);
}

void CanvasHold::keepFree(Ref<SceneObject>& last, SceneObject* now) {
    if (last && last.get() != now) giveBack(*last);
    last = now;
    if (now) set(*now, true);
}

void CanvasHold::Hold(SceneObject* free) {
    // Entries whose object has been destroyed go first; nothing is left to restore there.
    std::erase_if(touched_, [](auto& t) { return !t.object; });
    keepFree(free_, free);
    auto* question = PurchaseGUIPool::GetLatestActive();
    keepFree(question_, question && question->AlwaysActive ? &question->object() : nullptr);
    std::vector<CanvasGroupOverrider*> overriders;
    world().findAllActive(overriders);
    for (auto* overrider : overriders) {
        SceneObject& object = overrider->object();
        const bool isOpen = groupState(*object.parent()).blocksRaycasts;  // else it would show through a result
        isOpen ? set(object, true) : giveBack(object);
    }
    std::vector<Canvas*> canvases;
    world().findAllActive(canvases);
    for (auto* canvas : canvases)
        if (canvas->root()) set(canvas->object(), false);
}
void CanvasHold::Release() {
    for (auto& touched : touched_) touched.restore();
    touched_.clear();
    free_ = question_ = nullptr;
}

}  // namespace Mirk
