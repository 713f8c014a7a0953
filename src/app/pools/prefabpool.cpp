#include "app/pools/prefabpool.h"
#include "engine/scene/world.h"
#include "foundation/lists/search.h"

namespace Mirk {

SceneObject& PrefabPool::Take() {
    if (container_.empty()) container_.push_back(Prefab);
    int free = FindIndex(container_, [](auto& element) { return element && !element->active(); });
    if (free < 0) {
        free = int(container_.size());
        container_.emplace_back(&world().copy(*Prefab, Prefab->parent()));
    }
    SceneObject& element = *container_[size_t(free)];
    element.setSiblingIndex(INT32_MAX);
    element.setActive(true);
    return element;
}
void PrefabPool::Return(SceneObject& element) { element.setActive(false); }
void PrefabPool::Reset() {
    for (auto& element : container_)
        if (element) element->setActive(false);
}
void PrefabPool::describe(Types& types) { types.add<PrefabPool, GameObjectPool>("PrefabPool"); }

}  // namespace Mirk
