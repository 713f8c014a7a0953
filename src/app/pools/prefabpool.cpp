/*
 * Lends copies of an object and takes them back, with the active flag as the only mark of what is
 * taken: an element switched off by other code counts as free.
 */
#include "app/pools/prefabpool.h"
#include "engine/scene/world.h"
#include "foundation/lists/search.h"

namespace Mirk {

SceneObject& PrefabPool::Take() {
    init();
    // Empty entries are skipped, not refilled; without a free one the container grows by one.
    int free = FindIndex(Container, [](auto& element) { return element && !element->active(); });
    if (free < 0) {
        free = int(Container.size());
        Container.emplace_back(&world().copy(*Prefab, Prefab->parent()));
    }
    SceneObject& element = *Container[size_t(free)];
    element.setSiblingIndex(INT32_MAX);
    element.setActive(true);
    return element;
}
void PrefabPool::Return(SceneObject& element) { element.setActive(false); }
void PrefabPool::Reset() {
    for (auto& element : Container)
        if (element) element->setActive(false);
}
void PrefabPool::describe(Types& types) { types.add<PrefabPool, GameObjectPool>("PrefabPool"); }

}  // namespace Mirk
