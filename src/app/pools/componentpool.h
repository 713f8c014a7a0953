// Copies of one object that stand beside it and are switched on as they are needed: rows of a list, icons, sparks.
// The original is the first of them.
#pragma once
#include <vector>
#include "app/behaviours/basebehaviour.h"
#include "foundation/numbers/loopingindex.h"

namespace Mirk {

class GameObjectPool : public BaseBehaviour {
public:
    Ref<SceneObject> Prefab;
    int currentCapacity = 0;  // that many are active

    int Capacity() const { return currentCapacity; }
    void SetCapacity(int capacity);
    SceneObject& at(int i) const { return *container_.at(size_t(i)); }
    const std::vector<Ref<SceneObject>>& AllElements() const { return container_; }
    virtual void Reset();     // new copies, all inactive
    static void describe(Types&);

protected:
    std::vector<Ref<SceneObject>> container_;
    LoopingIndex index_{0};
};

// The same with the component that matters, and a place that goes round and round.
template <class T>
class ComponentPool : public GameObjectPool {
public:
    T& operator[](int i) const { return *at(i).template get<T>(); }
    T& current() const { return (*this)[index_]; }
    T& next() {               // the one at the place, which then moves on
        T& here = current();
        index_.Next();
        return here;
    }
    T& previous() {
        index_.Previous();
        return current();
    }
};

}  // namespace Mirk
