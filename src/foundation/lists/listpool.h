// Scratch lists that cost no memory after the first time: borrowed empty, cleared when they go back.
//
//   auto hits = ListPool<Enemy*>::Get();      // a std::vector; BufferedListPool: a BufferedList
//   hits->push_back(enemy);
#pragma once
#include <vector>
#include "foundation/lists/bufferedlist.h"
#include "foundation/lists/objectpool.h"

namespace Mirk {

template <class T>
class ListPool {
public:
    static Pooled<std::vector<T>> Get() { return pool.Get(); }

private:
    static inline constinit ObjectPool<std::vector<T>> pool{[](std::vector<T>& list) { list.clear(); }};
};

template <class T>
class BufferedListPool {
public:
    static Pooled<BufferedList<T>> Get(int minLength = 0) {  // with room for that many
        auto list = pool.Get();
        list->MakeLargerThan(minLength);
        return list;
    }

private:
    static inline constinit ObjectPool<BufferedList<T>> pool{[](BufferedList<T>& list) { list.Clear(); }};
};

}  // namespace Mirk
