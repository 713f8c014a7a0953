// Dictionary: values found by a key, and walked in the order in which the keys came, so that what is stored, shown or
// searched from one is the same in every run. A value keeps its address while others come and go.
//
//   for (auto& [key, value] : prices) ...
//   if (Price* price = prices.Find("arrow")) ...
#pragma once
#include <any>
#include <functional>
#include <initializer_list>
#include <stdexcept>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>
#include "engine/core/type.h"

namespace Mirk {

template <class K>
struct DictionaryHash : std::hash<K> {};
template <>
struct DictionaryHash<std::string> : std::hash<std::string_view> {  // finds by literals too, without making a string
    using is_transparent = void;
};

template <class K, class V>
class Dictionary {
public:
    using Pair = std::pair<const K, V>;
    Dictionary() = default;
    Dictionary(std::initializer_list<Pair> pairs) { for (auto& [key, value] : pairs) Set(key, value); }
    Dictionary(const Dictionary& other) { for (auto& [key, value] : other) Set(key, value); }
    Dictionary(Dictionary&& other) noexcept { swap(other); }
    Dictionary& operator=(Dictionary other) noexcept { return swap(other); }

    int Count() const { return int(order_.size()); }
    V* Find(const auto& key) { return find(*this, key); }  // null: no such key
    const V* Find(const auto& key) const { return find(*this, key); }
    bool Contains(const auto& key) const { return Find(key); }
    V& operator[](const K& key) { return *add(key).first; }  // a default one is added for a new key

    bool AddOrSkip(const K& key, V value) {  // false: the key keeps its old value
        auto [place, added] = add(key);
        if (added) *place = std::move(value);
        return added;
    }
    void Set(const K& key, V value) { (*this)[key] = std::move(value); }
    bool Remove(const K& key) {
        auto found = values_.find(key);
        if (found == values_.end()) return false;
        std::erase(order_, &*found);
        values_.erase(found);
        return true;
    }
    void Clear() {
        order_.clear();
        values_.clear();
    }

    template <class P>
    struct Iterator {
        Pair* const* at;
        P& operator*() const { return **at; }
        P* operator->() const { return *at; }
        Iterator& operator++() { return ++at, *this; }
        bool operator==(const Iterator&) const = default;
    };
    auto begin() { return Iterator<Pair>{order_.data()}; }
    auto end() { return Iterator<Pair>{order_.data() + order_.size()}; }
    const Pair& At(int index) const { return *order_[size_t(index)]; }
    Pair& At(int index) { return *order_[size_t(index)]; }  // in the order in which the keys came
    auto begin() const { return Iterator<const Pair>{order_.data()}; }
    auto end() const { return Iterator<const Pair>{order_.data() + order_.size()}; }

private:
    Dictionary& swap(Dictionary& other) noexcept {
        values_.swap(other.values_);
        order_.swap(other.order_);
        return *this;
    }
    std::pair<V*, bool> add(const K& key) {
        auto [place, added] = values_.try_emplace(key);
        if (added) order_.push_back(&*place);
        return {&place->second, added};
    }
    static auto find(auto& self, const auto& key) -> decltype(&self.values_.begin()->second) {
        auto found = self.values_.find(key);
        return found == self.values_.end() ? nullptr : &found->second;
    }

    std::unordered_map<K, V, DictionaryHash<K>, std::equal_to<>> values_;
    std::vector<Pair*> order_;
};

// These take any kind of map and walk it in its own order.
template <class Map, class F>
auto FindAllValue(const Map& map, F test) {  // test(pair)
    std::vector<std::remove_cvref_t<decltype(map.begin()->second)>> found;
    for (auto& pair : map)
        if (test(pair)) found.push_back(pair.second);
    return found;
}
template <class Map, class F>
auto FindValue(Map& map, F test) -> decltype(&map.begin()->second) {  // test(value); null: none
    for (auto& [key, value] : map)
        if (test(value)) return &value;
    return nullptr;
}
template <class Map, class F>
bool AnyValue(const Map& map, F test) { return FindValue(map, test); }
template <class K, class V, class F>
Dictionary<K, V> FindAll(const Dictionary<K, V>& dictionary, F test) {  // test(pair)
    Dictionary<K, V> found;
    for (auto& pair : dictionary)
        if (test(pair)) found.Set(pair.first, pair.second);
    return found;
}

// Options: values of any kind by name. One that isn't there comes from the defaults, and then is T().
using Options = Dictionary<std::string, std::any>;
template <class T>
T GetTypeArg(const Options& options, std::string_view name, const Options& defaults = {}) {  // throws where it is of another kind
    const std::any* value = options.Find(name);
    if (!value) value = defaults.Find(name);
    return value && value->has_value() ? std::any_cast<T>(*value) : T();
}

enum class OnKeyCollision { Ignore, Overwrite };
template <class K, class V>
Dictionary<K, V> Append(Dictionary<K, V> dictionary, const Dictionary<K, V>& more, OnKeyCollision policy = OnKeyCollision::Ignore) {
    for (auto& [key, value] : more)
        if (policy == OnKeyCollision::Overwrite) dictionary.Set(key, value);
        else dictionary.AddOrSkip(key, value);
    return dictionary;
}
template <class L, class F>
auto ToDictionary(const L& list, F key) {  // throws when two items have the same key
    Dictionary<std::decay_t<std::invoke_result_t<F&, decltype(*list.begin())>>, typename L::value_type> dictionary;
    for (auto& item : list)
        if (!dictionary.AddOrSkip(std::invoke(key, item), item)) throw std::invalid_argument("two items with the same key");
    return dictionary;
}

}  // namespace Mirk

template <class K, class V>
struct engine::Described<Mirk::Dictionary<K, V>> {
    using D = Mirk::Dictionary<K, V>;
    static constexpr ValueType value() {
        return {.kind = Kind::Dictionary, .size = sizeof(D), .element = &valueType<V>,
                .count = [](const void* d) { return size_t(static_cast<const D*>(d)->Count()); },
                .at = [](void* d, size_t i) -> void* { return &static_cast<D*>(d)->At(int(i)).second; },
                .resize = [](void* d, size_t) { static_cast<D*>(d)->Clear(); },
                .key = &valueType<K>,
                .keyAt = [](const void* d, size_t i) -> const void* { return &static_cast<const D*>(d)->At(int(i)).first; },
                .add = [](void* d, const void* key) -> void* {
                    auto& k = *static_cast<const K*>(key);
                    return static_cast<D*>(d)->Contains(k) ? nullptr : &(*static_cast<D*>(d))[k];
                }};
    }
};
