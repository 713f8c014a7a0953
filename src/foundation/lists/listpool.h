// Scratch lists that cost no memory after the first time: borrowed empty, cleared when they go back.
//
//   auto hits = ListPool<Enemy*>::Get();
//   hits->push_back(enemy);
#pragma once
#include <vector>
#include "foundation/lists/objectpool.h"

namespace Mirk {

template <class T>
class ListPool {
public:
    static Pooled<std::vector<T>> Get() { return pool.Get(); }

private:
    static inline constinit ObjectPool<std::vector<T>> pool{[](std::vector<T>& list) { list.clear(); }};
};

}  // namespace Mirk
