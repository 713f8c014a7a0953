/*
 * Walks the scene tree by child lists or parent pointers to find objects, build paths and measure
 * depth.
 */
#include "foundation/scene/hierarchy.h"
#include <stdexcept>

namespace Mirk {

SceneObject* GetFirstChildByNameRecursive(SceneObject& object, std::string_view name) {
    if (object.name() == name) return &object;
    for (SceneObject* child : object.children())
        if (SceneObject* found = GetFirstChildByNameRecursive(*child, name)) return found;
    return nullptr;
}

SceneObject& FindParentWithName(SceneObject& object, std::string_view part) {
    for (SceneObject* o = &object; o; o = o->parent())
        if (o->name().find(part) != std::string::npos) return *o;
    throw std::runtime_error("No " + std::string(part) + " found in parents name. " + object.name());
}

std::string GetRelativePath(const SceneObject& parent, const SceneObject& child) {
    std::string path = child.name();
    const SceneObject* above = child.parent();
    // Names are put in front on the way up: "Head", then "Body/Head". The parent's own name stays
    // out, and running past the root means child isn't below it.
    for (; above && above != &parent; above = above->parent()) path = above->name() + "/" + path;
    return above ? path : child.name();
}

bool IsPartOf(const SceneObject* object, const SceneObject& whole) {
    while (object && object != &whole) object = object->parent();
    // Null here means that the walk left the tree, or that object was null from the start.
    return object;
}
int Depth(const SceneObject& object, int count) {
    // Two ancestors and a starting count of 1 give 5.
    for (const SceneObject* above = object.parent(); above; above = above->parent()) count += 2;
    return count;
}

}  // namespace Mirk
