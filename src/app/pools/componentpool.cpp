#include "app/pools/componentpool.h"
#include "engine/scene/world.h"

namespace Mirk {

void GameObjectPool::SetCapacity(int capacity) {
    if (container_.empty()) container_.push_back(Prefab);
    if (int(container_.size()) < capacity) container_.resize(size_t(capacity));
    for (int i = 0; i < int(container_.size()); ++i) {
        auto& element = container_[size_t(i)];
        if (i < capacity && !element) {
            element = &world().copy(*Prefab, Prefab->parent());
            element->transform().setLocalPosition(Prefab->transform().localPosition());
        }
        if (element) element->setActive(i < capacity);
    }
    currentCapacity = capacity;
    int place = index_;
    index_ = LoopingIndex(capacity);
    index_.Set(place);
}

void GameObjectPool::Reset() {
    for (auto& element : container_)
        if (element && element != Prefab) world().destroy(*element);
    container_.clear();
    SetCapacity(currentCapacity);
    index_.Set(0);
    for (auto& element : container_) element->setActive(false);
}

void GameObjectPool::describe(Types& types) {
    auto d = types.add<GameObjectPool, BaseBehaviour>("GameObjectPool");
    FIELD(d, Prefab);
    FIELD(d, currentCapacity);
}

}  // namespace Mirk
