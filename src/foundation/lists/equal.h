// What the lists mean by "the same item": ==, and NaN is the same as NaN, so that it can be found and removed.
#pragma once
#include <concepts>

namespace Mirk {

template <class T>
bool Equal(const T& a, const T& b) {
    if constexpr (std::floating_point<T>) return a == b || (a != a && b != b);
    else return a == b;
}

}  // namespace Mirk
