// A stable sort in place. It allocates nothing and stays inside the list whatever the comparison answers: one that
// contradicts itself gives an odd order, never a crash.
#pragma once
#include <algorithm>
#include <functional>
#include <iterator>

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

// Merges two sorted neighbours: cuts both where they belong together, turns what lies between the cuts, and goes on
// with the two halves.
template <class It, class Before>
void mergeNeighbours(It first, It middle, It last, Before& before) {
    if (first == middle || middle == last || !before(*middle, *(middle - 1))) return;
    if (last - first == 2) return std::iter_swap(first, middle);
    It left, right;
    if (middle - first > last - middle) {
        left = first + (middle - first) / 2;
        right = std::lower_bound(middle, last, *left, std::ref(before));
    } else {
        right = middle + (last - middle) / 2;
        left = std::upper_bound(first, middle, *right, std::ref(before));
    }
    It joint = std::rotate(left, middle, right);
    mergeNeighbours(first, left, joint, before);
    mergeNeighbours(joint, right, last, before);
}
}  // namespace detail

template <std::random_access_iterator It, class Before = std::less<>>
void StableSort(It first, It last, Before before = {}) {
    constexpr int run = 16;
    if (last - first <= run) return detail::insertionSort(first, last, before);
    It middle = first + (last - first) / 2;
    StableSort(first, middle, std::ref(before));
    StableSort(middle, last, std::ref(before));
    detail::mergeNeighbours(first, middle, last, before);
}

}  // namespace Mirk
