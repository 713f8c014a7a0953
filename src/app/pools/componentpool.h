// Copies of one object that stand beside it and are switched on as they are needed: rows of a list, icons, sparks.
// The original is one of them. Until a capacity is set, none shows.
#pragma once
#include <vector>
#include "app/behaviours/basebehaviour.h"
#include "foundation/numbers/loopingindex.h"

namespace Mirk {

class GameObjectPool : public BaseBehaviour {
public:
    Ref<SceneObject> Prefab;
    std::vector<Ref<SceneObject>> Container;  // a template may list some that stand ready
    int currentCapacity = 0;                  // that many are active

    int Capacity() const { return currentCapacity; }
    void SetCapacity(int capacity);
    SceneObject& at(int i) const { return *Container.at(size_t(i)); }
    virtual void Reset();                         // new copies, all inactive
    virtual void OnAwake() { SetCapacity(0); }    // unless its capacity was set before it woke
    void MirkAwake() override;
    static void describe(Types&);

protected:
    void init();                                  // before each use

    LoopingIndex index_{0};

private:
    bool initialized_ = false;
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
