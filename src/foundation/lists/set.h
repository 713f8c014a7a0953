// Set: items without doubles, walked in the order in which they came.
//
//   if (set.Add("first_kill")) ...      // false: it was there already
#pragma once
#include "foundation/lists/dictionary.h"

namespace Mirk {

// The items are the keys of a Dictionary whose values are empty, so uniqueness, order and lasting
// addresses come from there.
template <class T>
class Set {
public:
    Set() = default;
    Set(std::initializer_list<T> items) { for (auto& item : items) Add(item); }

    int Count() const { return items_.Count(); }
    bool Contains(const auto& item) const { return items_.Contains(item); }
    // An item already there keeps its place; one removed and added again goes to the end.
    bool Add(const T& item) { return items_.AddOrSkip(item, {}); }
    bool Remove(const T& item) { return items_.Remove(item); }
    void Clear() { items_.Clear(); }
    // Const because an item is a hash key, and changing it would make it unfindable. The index is
    // not checked.
    const T& operator[](int index) const { return items_.At(index).first; }

    // Holds an index, not an address, so it survives an Add that regrows the order. Removing an
    // item already passed moves the rest down by one, and the walk skips an item.
    struct Iterator {
        const Set* set;
        int index;
        const T& operator*() const { return (*set)[index]; }
        Iterator& operator++() { return ++index, *this; }
        bool operator==(const Iterator&) const = default;
    };
    Iterator begin() const { return {this, 0}; }
    Iterator end() const { return {this, Count()}; }

private:
    struct Nothing {};
    Dictionary<T, Nothing> items_;
};

}  // namespace Mirk

template <class T>
struct engine::Described<Mirk::Set<T>> {
    using S = Mirk::Set<T>;
    static constexpr ValueType value() {
        return {.kind = Kind::Set, .size = sizeof(S),
                .count = [](const void* s) { return size_t(static_cast<const S*>(s)->Count()); },
                .resize = [](void* s, size_t) { static_cast<S*>(s)->Clear(); },
                .key = &valueType<T>,
                .keyAt = [](const void* s, size_t i) -> const void* { return &(*static_cast<const S*>(s))[int(i)]; },
                .add = [](void* s, const void* item) -> void* { return static_cast<S*>(s)->Add(*static_cast<const T*>(item)) ? s : nullptr; }};
    }
};
