// What searches over lists share. They take anything that is walked by index: vectors, BufferedLists, arrays, spans.
//
// A search hands out what it found in the form in which it is used: numbers, pointers and references as they are (0 or
// null for nothing), of any other kind of item a pointer to it in its list (null for nothing). So one form fits all:
//
//   if (auto enemy = Find(enemies, [](auto& e) { return e->isBoss; })) enemy->Roar();
#pragma once
#include <iterator>
#include <ranges>
#include <type_traits>
#include "engine/core/ref.h"
#include "engine/core/resource.h"
#include "foundation/mirk.h"

namespace Mirk {

template <class L>
concept Items = std::ranges::random_access_range<L> && std::ranges::sized_range<L>;
template <Items L>
using ItemOf = std::ranges::range_value_t<L>;

template <class F, class L>
concept Test = Items<L> && std::predicate<F&, std::ranges::range_reference_t<L>>;

namespace detail {
template <class T>
constexpr bool handedOut = std::is_scalar_v<T> || std::is_base_of_v<RefBase, T> || std::is_base_of_v<AssetBase, T>;
template <class T>
constexpr bool handedOut<std::shared_ptr<T>> = true;

// The item at that index; nothing outside the list.
template <Items L>
auto pick(L&& list, std::ptrdiff_t index) {
    using T = ItemOf<L>;
    bool inside = index >= 0 && index < std::ptrdiff_t(std::ranges::size(list));
    auto item = std::ranges::begin(list) + (inside ? index : 0);
    if constexpr (handedOut<T>) return inside ? T(*item) : T();
    else if constexpr (requires { typename T::deleter_type; }) return inside ? item->get() : nullptr;
    else {
        static_assert(std::ranges::borrowed_range<L>, "the found item would be gone with its list");
        return inside ? &*item : nullptr;
    }
}
}  // namespace detail

}  // namespace Mirk
