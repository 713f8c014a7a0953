// Chance picks from a list, and shuffles it. Nothing is picked from an empty list: -1 for an index, otherwise 0 or null.
#pragma once
#include <functional>
#include <span>
#include <vector>
#include "foundation/lists/aggregate.h"
#include "foundation/lists/search.h"

namespace Mirk {

template <Items L>
int RandomIndex(L&& list, int startIndex = 0) {
    int count = int(std::ranges::size(list));
    return startIndex < count ? random.range(startIndex, count) : -1;
}
template <Items L>
auto Random(L&& list) { return detail::pick(std::forward<L>(list), RandomIndex(list)); }

// One of those that pass the test.
template <Items L, Test<L> F>
int RandomIndexWhere(L&& list, F test) {
    int left = random.range(0, Count(list, test)), index = FindIndex(list, test);
    while (left-- > 0) index = FindIndex(list, test, index + 1);
    return index;
}
template <Items L, Test<L> F>
auto RandomExcept(L&& list, F test) {
    return detail::pick(std::forward<L>(list), RandomIndexWhere(list, std::not_fn(std::ref(test))));
}
template <Items L, class F>
auto RandomByMaxPriority(L&& list, F priority) {  // one of those whose priority is highest
    auto highest = Max(list, priority);
    return detail::pick(std::forward<L>(list),
                        RandomIndexWhere(list, [&](auto& item) { return std::invoke(priority, item) == highest; }));
}

// An index comes as often as its weight says; -1 without any weight.
template <Items L, class F = std::identity>
int RandomIndexByWeight(L&& list, F weight = {}) {
    int drawn = random.range(0, int(Sum(list, weight)));
    return FindIndex(list, [&](auto& item) {
        int w = std::invoke(weight, item);
        if (drawn < w) return true;
        drawn -= w;
        return false;
    });
}
template <Items L, class F>
auto RandomElementByWeight(L&& list, F weight) {
    return detail::pick(std::forward<L>(list), RandomIndexByWeight(list, weight));
}

// Shuffles by exchanging two random items from startIndex up to end, that many times.
// An array is mixed well by default; a list only as often as it is told to.
template <class T>
void Randomize(std::span<T> array, int swapCount = 0, int startIndex = 0, int end = -1) {
    int count = int(array.size());
    end = end < 0 ? count : std::min(end, count);
    if (swapCount < 1) swapCount = count;
    while (startIndex < end && swapCount-- > 0) {
        int a = random.range(startIndex, end), b = random.range(startIndex, end);
        std::swap(array[size_t(a)], array[size_t(b)]);
    }
}
template <class T>
void Randomize(std::vector<T>& list, int swapCount, int startIndex = 0) {
    if (swapCount > 0) Randomize(std::span<T>(list), swapCount, startIndex);
}

}  // namespace Mirk
