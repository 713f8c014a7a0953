// Sums and largest values. Of an empty list the sum is 0 and the largest value -1; of equal ones the first counts.
#pragma once
#include <functional>
#include "foundation/lists/items.h"

namespace Mirk {

// Adds up, averages or finds the largest of what a value function gives for each item. MaxIndex
// does the search for both Max and MaxValue, so ties and empty lists are settled there.
template <Items L, class F = std::identity>
auto Sum(L&& list, F value = {}) {
    using Value = std::remove_cvref_t<std::invoke_result_t<F&, std::ranges::range_reference_t<L>>>;
    // The type of an addition, not of the item: bytes 200 and 100 add up to 300 as an int.
    decltype(Value() + Value()) sum{};
    for (auto& item : list) sum += std::invoke(value, item);
    return sum;
}
// The float divisor keeps fractions: 1 and 2 give 1.5.
template <Items L, class F>
float Average(L&& list, F value) { return std::ranges::empty(list) ? -1 : Sum(list, value) / float(std::ranges::size(list)); }

template <Items L, class F = std::identity>
int MaxIndex(L&& list, F value = {}) {
    if (std::ranges::empty(list)) return -1;
    auto items = std::ranges::begin(list);
    int best = 0;
    auto most = std::invoke(value, items[0]);
    for (int i = 1, count = int(std::ranges::size(list)); i < count; ++i)
        if (auto candidate = std::invoke(value, items[i]); candidate > most) best = i, most = candidate;
    return best;
}
template <Items L, class F = std::identity>
auto Max(L&& list, F value = {}) {
    using Value = std::remove_cvref_t<std::invoke_result_t<F&, std::ranges::range_reference_t<L>>>;
    int index = MaxIndex(list, value);
    // Calls the value function once more for the winner, so it should answer the same each time.
    return index < 0 ? Value(-1) : Value(std::invoke(value, std::ranges::begin(list)[index]));
}
template <Items L, class F>
auto MaxValue(L&& list, F value) { return detail::pick(std::forward<L>(list), MaxIndex(list, value)); }  // the item

}  // namespace Mirk
