// New lists out of others, and changes in place. Every new list belongs to the caller.
#pragma once
#include <algorithm>
#include <functional>
#include <string>
#include <vector>
#include "engine/core/format.h"
#include "foundation/lists/bufferedlist.h"
#include "foundation/lists/search.h"

namespace Mirk {

namespace detail {
template <class L, class T>
void append(L& list, T&& item) {
    if constexpr (requires { list.Add(std::forward<T>(item)); }) list.Add(std::forward<T>(item));
    else list.push_back(std::forward<T>(item));
}
template <class L>
void clear(L& list) {
    if constexpr (requires { list.Clear(); }) list.Clear();
    else list.clear();
}
}  // namespace detail

template <Items L, class F>
auto Select(L&& list, F convert) {
    std::vector<std::decay_t<std::invoke_result_t<F&, std::ranges::range_reference_t<L>>>> converted;
    converted.reserve(std::ranges::size(list));
    for (auto& item : list) converted.push_back(std::invoke(convert, item));
    return converted;
}
template <class L, class T>
bool TryAdd(L& list, T item) {  // false: an equal one is there already
    if (Contains(list, item)) return false;
    detail::append(list, std::move(item));
    return true;
}
template <class L, class T, Test<L&> F>
bool TryAdd(L& list, T item, F isThere) {
    if (Any(list, isThere)) return false;
    detail::append(list, std::move(item));
    return true;
}
template <Items L, class F>
auto SelectDistinct(L&& list, F convert) {  // each value once, where it came first
    std::vector<std::decay_t<std::invoke_result_t<F&, std::ranges::range_reference_t<L>>>> distinct;
    for (auto& item : list) TryAdd(distinct, std::invoke(convert, item));
    return distinct;
}
template <Items L, class F>
auto SelectDistinctValues(L&& list, F key) {  // the items whose key comes for the first time
    std::vector<ItemOf<L>> distinct;
    for (auto& item : list)
        TryAdd(distinct, item, [&](auto& other) { return Equal(std::invoke(key, other), std::invoke(key, item)); });
    return distinct;
}
// What is present after the conversion, into the caller's list, which is emptied first.
template <Items L, class F, class Into>
Into& SelectNotNull(L&& list, F convert, Into& into) {
    detail::clear(into);
    for (auto& item : list)
        if (auto value = std::invoke(convert, item)) detail::append(into, std::move(value));
    return into;
}
template <Items L>
std::vector<ItemOf<L>> WithoutLast(L&& list, int count = 1) {
    auto first = std::ranges::begin(list);
    return {first, first + std::max<std::ptrdiff_t>(std::ranges::ssize(list) - std::max(count, 0), 0)};
}

template <Items L>
std::string ToStringFull(L&& list, std::string_view separator = ", ") {  // "1, 2" or "[]", for log lines
    std::string text;
    for (auto& item : list) (text += separator) += format("{0}", item);
    return std::ranges::empty(list) ? "[]" : text.substr(separator.size());
}

template <class L>
void RemoveLast(L& list, int count = 1) {
    int left = std::max(int(std::ranges::size(list)) - std::max(count, 0), 0);
    if constexpr (requires { list.SetLength(left); }) list.SetLength(left);
    else list.erase(list.begin() + left, list.end());
}
template <Items L>
void Swap(L&& list, int a, int b) { std::ranges::iter_swap(std::ranges::begin(list) + a, std::ranges::begin(list) + b); }

template <Items L, Test<L> F, class Action>
void InvokeAll(L&& list, F test, Action action) {
    for (auto& item : list)
        if (test(item)) action(item);
}

// Sorts the keys and takes the values along; equal keys keep their order.
template <Items Keys, Items Values, class Before = std::less<>>
void Sort(Keys&& keys, Values&& values, Before before = {}) {
    for (int i = 1; i < int(std::ranges::size(keys)); ++i)
        for (int k = i; k > 0 && before(std::ranges::begin(keys)[k], std::ranges::begin(keys)[k - 1]); --k) {
            Swap(keys, k, k - 1);
            Swap(values, k, k - 1);
        }
}

}  // namespace Mirk
