// Searches up and down the tree of scene objects, beyond what SceneObject itself offers. Null stands for nothing found.
#pragma once
#include <string>
#include <string_view>
#include <vector>
#include "engine/scene/world.h"
#include "foundation/mirk.h"

namespace Mirk {

// Last child first; they stay listed until the end of the frame.
template <class F>
void DestroyAllChildren(SceneObject& object, F test) {
    for (size_t i = object.children().size(); i-- > 0;)
        if (SceneObject& child = *object.children()[i]; test(child)) world().destroy(child);
}
inline void DestroyAllChildren(SceneObject& object) {
    DestroyAllChildren(object, [](SceneObject&) { return true; });
}

// The object itself, then everything below it, depth-first.
template <class F>
void ForEach(SceneObject& object, F action) {
    action(object);
    for (size_t i = 0; i < object.children().size(); ++i) ForEach(*object.children()[i], action);
}
SceneObject* GetFirstChildByNameRecursive(SceneObject& object, std::string_view name);  // may be the object itself
template <class T>
T* TryGetChildRecursive(SceneObject& object, std::string_view name) {  // of a child with that name
    if (SceneObject* child = object.find(name))
        if (T* found = child->get<T>()) return found;
    for (SceneObject* child : object.children())
        if (T* found = TryGetChildRecursive<T>(*child, name)) return found;
    return nullptr;
}
template <class T>
std::vector<T*> GetComponentsInChildrenWithoutSelf(SceneObject& object, bool includeInactive = false) {
    std::vector<T*> found;
    for (SceneObject* child : object.children()) child->getAllInChildren(found, includeInactive);
    return found;
}
template <class T>
std::vector<T*> GetComponentsInImmediateChildren(SceneObject& object, bool includeInactive = false) {
    std::vector<T*> found;
    for (SceneObject* child : object.children())
        if (child->activeInScene() || includeInactive) child->getAll(found);
    return found;
}

template <class T>
SceneObject* FindParentOfType(SceneObject& object) {
    SceneObject* parent = object.parent();
    while (parent && !parent->get<T>()) parent = parent->parent();
    return parent;
}
// The object itself when it has such a component, else the one directly below the nearest ancestor that has one.
template <class T>
SceneObject* FindGameObjectParentOfType(SceneObject& object) {
    if (object.get<T>()) return &object;
    SceneObject* child = &object;
    while (child->parent() && !child->parent()->get<T>()) child = child->parent();
    return child->parent() ? child : nullptr;
}
SceneObject& FindParentWithName(SceneObject& object, std::string_view part);  // itself too; throws without any
std::string GetRelativePath(const SceneObject& parent, const SceneObject& child);  // "Body/Head"; its name when not below
bool IsPartOf(const SceneObject* object, const SceneObject& whole);  // itself, or below it
int Depth(const SceneObject& object, int count = 0);  // 2 for each object above
inline std::string NameOrNull(const Ref<SceneObject>& object) { return object ? object->name() : "null"; }  // for log lines

}  // namespace Mirk
