// A stable sort that allocates nothing once it is warm, and stays inside the list whatever the comparison answers: one
// that contradicts itself gives an odd order, never a crash.
#pragma once
#include <algorithm>
#include <functional>
#include <iterator>
#include "foundation/lists/listpool.h"

namespace Mirk {

namespace detail {
template <class It, class Before>
void insertionSort(It first, It last, Before& before) {
    if (first == last) return;
    for (It next = first + 1; next != last; ++next) {
        It place = next;
        while (place != first && before(*next, *(place - 1))) --place;
        if (place == next) continue;
        auto item = std::move(*next);
        std::move_backward(place, next, next + 1);
        *place = std::move(item);
    }
}

// Merges two sorted neighbours: the left one steps aside and comes back item by item. Should the comparison throw, the
// rest returns just the same.
template <class It, class Before>
void mergeNeighbours(It first, It middle, It last, Before& before) {
    if (!before(*middle, *(middle - 1))) return;
    auto aside = ListPool<std::iter_value_t<It>>::Get();
    aside->assign(std::move_iterator(first), std::move_iterator(middle));
    struct Rest {
        decltype(aside->begin()) next, end;
        It gap;
        ~Rest() { std::move(next, end, gap); }
    } left{aside->begin(), aside->end(), first};
    while (left.next != left.end && middle != last)
        if (before(*middle, *left.next)) *left.gap++ = std::move(*middle++);
        else *left.gap++ = std::move(*left.next++);
}
}  // namespace detail

template <std::random_access_iterator It, class Before = std::less<>>
void StableSort(It first, It last, Before before = {}) {
    if (last - first <= 16) return detail::insertionSort(first, last, before);
    It middle = first + (last - first) / 2;
    StableSort(first, middle, std::ref(before));
    StableSort(middle, last, std::ref(before));
    detail::mergeNeighbours(first, middle, last, before);
}

}  // namespace Mirk
