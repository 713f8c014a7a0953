// A reference to a pooled object in its present use: absent once it has gone back to its pool, though the same object may
// fly again.
#pragma once
#include "app/pools/poolable.h"

namespace Mirk {

template <class T>
class PooledRef {
public:
    PooledRef() = default;
    PooledRef(T* object) : object_(object), use_(object ? object->Use() : 0) {}
    T* get() const {
        T* object = object_.get();
        return object && object->Use() == use_ ? object : nullptr;
    }
    explicit operator bool() const { return get(); }
    T* operator->() const { return get() ? object_.operator->() : Ref<T>().operator->(); }  // throws when it is absent

private:
    Ref<T> object_;
    int use_ = 0;
};

}  // namespace Mirk
