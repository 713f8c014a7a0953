// Searches and tests over lists. Each walks from the start, or from the given index, and stops at its first hit.
#pragma once
#include <algorithm>
#include <stdexcept>
#include <vector>
#include "foundation/lists/equal.h"
#include "foundation/lists/items.h"

namespace Mirk {

// Shared by the forward searches below. A startIndex at or past the end gives -1 without calling
// the test, so callers may resume at a hit plus one. It must not be negative, as nothing checks
// that before items[i].
template <Items L, Test<L> F>
int FindIndex(L&& list, F test, int startIndex = 0) {  // -1: none
    int count = int(std::ranges::size(list));
    auto items = std::ranges::begin(list);
    for (int i = startIndex; i < count; ++i)
        if (test(items[i])) return i;
    return -1;
}
// With the default notFound, 0 means either a hit at index 0 or no hit.
template <Items L, Test<L> F>
int FindIndexOr(L&& list, F test, int notFound = 0) {
    int index = FindIndex(list, test);
    return index < 0 ? notFound : index;
}
// The forward is only a cast, so the list can still be searched in the same call. It tells pick
// whether the list is a temporary, to which no pointer may be returned.
template <Items L, Test<L> F>
auto Find(L&& list, F test, int startIndex = 0) {
    return detail::pick(std::forward<L>(list), FindIndex(list, test, startIndex));
}
template <Items L, Test<L> F>
auto FindNext(L&& list, F test, int startIndex = 0) {  // the one right after the first hit
    int index = FindIndex(list, test, startIndex);
    // -1 must stay -1, since adding 1 would hand out the first item. A hit on the last item gives
    // an index past the end, for which pick returns nothing.
    return detail::pick(std::forward<L>(list), index < 0 ? -1 : index + 1);
}
// Returns a copy or the fallback, never a pointer into the list, so the result may outlive it.
template <Items L, Test<L> F>
ItemOf<L> FindOr(L&& list, F test, ItemOf<L> fallback) {
    int index = FindIndex(list, test);
    return index < 0 ? std::move(fallback) : ItemOf<L>(std::ranges::begin(list)[index]);
}
// The reference points into the list and is good only as long as the item stays there.
template <Items L, Test<L> F>
std::ranges::range_reference_t<L> First(L&& list, F test) {  // where there must be one
    int index = FindIndex(list, test);
    if (index < 0) throw std::runtime_error("No element!");
    return std::ranges::begin(list)[index];
}

template <Items L, Test<L> F>
std::vector<ItemOf<L>> FindAll(L&& list, F test, int startIndex = 0) {
    std::vector<ItemOf<L>> found;
    // ++i steps past each hit, or the same one would be found forever. With hits at 1 and 3 of 4
    // items, the searches start at 0, 2 and 4, and the last gives -1.
    for (int i = startIndex; (i = FindIndex(list, test, i)) >= 0; ++i) found.push_back(std::ranges::begin(list)[i]);
    return found;
}
template <Items L, Test<L> F>
std::vector<int> FindAllIndex(L&& list, F test) {
    std::vector<int> found;
    for (int i = 0; (i = FindIndex(list, test, i)) >= 0; ++i) found.push_back(i);
    return found;
}

template <Items L, Test<L> F>
bool Any(L&& list, F test) { return FindIndex(list, test) >= 0; }
// True for an empty list. std::ref keeps the algorithm from copying the test and whatever state it
// holds.
template <Items L, Test<L> F>
bool All(L&& list, F test) { return std::ranges::all_of(list, std::ref(test)); }
template <Items L, Test<L> F>
int Count(L&& list, F test) { return int(std::ranges::count_if(list, std::ref(test))); }
template <Items L, Test<L> F>
bool Contains(L&& list, F test, int startIndex = 0) { return FindIndex(list, test, startIndex) >= 0; }
// Chosen when the second argument is an item and not a test. Comparing through Equal lets NaN be
// found.
template <Items L>
bool Contains(L&& list, const ItemOf<L>& item) {
    return Any(list, [&](const ItemOf<L>& other) { return Equal(other, item); });
}

template <Items L>
auto FirstOrDefault(L&& list) { return detail::pick(std::forward<L>(list), 0); }
// An empty list gives index -1, for which pick returns nothing.
template <Items L>
auto LastOrDefault(L&& list) { return detail::pick(std::forward<L>(list), std::ranges::ssize(list) - 1); }
template <Items L, Test<L> F>
auto LastOrDefault(L&& list, F test) {  // the last hit
    // The index is signed so that it can run down to -1 when nothing passes.
    auto i = std::ranges::ssize(list) - 1;
    while (i >= 0 && !test(std::ranges::begin(list)[i])) --i;
    return detail::pick(std::forward<L>(list), i);
}
template <Items L, Test<L> F>
auto LastExcept(L&& list, F test) { return LastOrDefault(std::forward<L>(list), std::not_fn(std::ref(test))); }
template <Items L>
ItemOf<L> LastOr(L&& list, ItemOf<L> fallback) {
    return std::ranges::empty(list) ? std::move(fallback) : ItemOf<L>(std::ranges::end(list)[-1]);
}

}  // namespace Mirk
