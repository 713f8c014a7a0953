// The same as ListPool for BufferedLists, with room for a number of items from the start.
#pragma once
#include "foundation/lists/bufferedlist.h"
#include "foundation/lists/objectpool.h"

namespace Mirk {

template <class T>
class BufferedListPool {
public:
    static Pooled<BufferedList<T>> Get(int minLength = 0) {
        auto list = pool.Get();
        list->MakeLargerThan(minLength);
        return list;
    }

private:
    static inline constinit ObjectPool<BufferedList<T>> pool{[](BufferedList<T>& list) { list.Clear(); }};
};

}  // namespace Mirk
