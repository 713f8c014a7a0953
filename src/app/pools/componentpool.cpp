/*
 * Keeps copies of a prefab and switches them on or off instead of destroying them when fewer are
 * wanted. SetCapacity does the filling and switching, and Reset builds on it to start afresh from
 * the prefab alone.
 */
#include "app/pools/componentpool.h"
#include "engine/scene/world.h"
#include "foundation/lists/change.h"

namespace Mirk {

void GameObjectPool::MirkAwake() {
    BaseBehaviour::MirkAwake();
    if (Prefab && !initialized_) OnAwake();
}
void GameObjectPool::init() {
    // Only the first call gets past this, so SetCapacity can call it each time.
    if (std::exchange(initialized_, true)) return;
    std::erase_if(Container, [](auto& element) { return !element; });
    TryAdd(Container, Prefab);
}

void GameObjectPool::SetCapacity(int capacity) {
    init();
    if (int(Container.size()) < capacity) Container.resize(size_t(capacity));
    // With five elements and a capacity of 3, the first three are switched on and the last two off
    // but kept; empty places below the capacity get a copy.
    for (int i = 0; i < int(Container.size()); ++i) {
        auto& element = Container[size_t(i)];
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
    for (auto& element : Container)
        if (element && element != Prefab) world().destroy(*element);
    Container = {Prefab};
    SetCapacity(currentCapacity);
    index_.Set(0);
    // SetCapacity has just switched them on, so this must come after it.
    for (auto& element : Container) element->setActive(false);
}

void GameObjectPool::describe(Types& types) {
    auto d = types.add<GameObjectPool, BaseBehaviour>("GameObjectPool");
    FIELD(d, Prefab);
    FIELD(d, Container);
}

}  // namespace Mirk
