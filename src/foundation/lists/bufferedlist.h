// BufferedList: the growable list that the game uses everywhere. Removal keeps the order, clearing keeps the memory,
// and an index beyond the end is an error, never a wild read.
//
//   for (Enemy* enemy : enemies) ...                            // the list stays as it is meanwhile
//   for (int i = 0; i < enemies.Length(); ++i) enemies[i]...    // the list may change under the walk
#pragma once
#include <algorithm>
#include <initializer_list>
#include <span>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>
#include "foundation/lists/equal.h"
#include "foundation/lists/stablesort.h"

namespace Mirk {

template <class T>
class BufferedList {
public:
    using value_type = T;
    BufferedList() = default;
    BufferedList(std::initializer_list<T> items) : items_(items) {}
    explicit BufferedList(std::span<const T> items) : items_(items.begin(), items.end()) {}

    int Length() const { return int(items_.size()); }
    int Capacity() const { return int(items_.capacity()); }
    T& operator[](int i) { return items_[checked(i)]; }
    const T& operator[](int i) const { return items_[checked(i)]; }
    T& Last() { return (*this)[Length() - 1]; }
    const T& Last() const { return (*this)[Length() - 1]; }
    T* begin() { return items_.data(); }
    T* end() { return items_.data() + items_.size(); }
    const T* begin() const { return items_.data(); }
    const T* end() const { return items_.data() + items_.size(); }

    T& Add(T item) {
        if (items_.size() == items_.capacity()) [[unlikely]] grow();
        return items_.emplace_back(std::move(item));
    }
    void Push(T item) { Add(std::move(item)); }
    void AddRange(std::span<const T> items) { items_.insert(items_.end(), items.begin(), items.end()); }  // not of this very list
    void Insert(int index, T item) {  // beyond the end: appended
        if (index < 0) outOfRange(index);
        items_.insert(items_.begin() + std::min(index, Length()), std::move(item));
    }

    bool Remove(const T& item) {  // the first equal one
        int index = IndexOf(item);
        RemoveAt(index);
        return index >= 0;
    }
    void RemoveAt(int index) {  // outside the list: nothing happens
        if (unsigned(index) >= items_.size()) return;
        [[maybe_unused]] T removed = std::move(items_[size_t(index)]);  // goes last, when the list is whole again
        items_.erase(items_.begin() + index);
    }
    template <class Match>
    int RemoveAll(Match match) {  // answers how many went
        int removed = 0;
        for (int i = 0; i < Length(); ++i) {
            if (match((*this)[i])) ++removed;
            else if (removed) (*this)[i - removed] = std::move((*this)[i]);
        }
        SetLength(Length() - removed);
        return removed;
    }
    T Pop() {  // the last item; a default one when there is none
        if (items_.empty()) return T();
        T last = std::move(items_.back());
        items_.pop_back();
        return last;
    }
    void Clear() { items_.clear(); }
    void Release() { std::vector<T>().swap(items_); }  // the memory too
    void Trim() { items_.shrink_to_fit(); }

    void SetLength(int length) { items_.resize(size_t(std::max(length, 0))); }  // new items are default ones
    void MakeLargerThan(int capacity) { items_.reserve(size_t(std::max(capacity, 0))); }

    int IndexOf(const T& item) const {  // -1: not in the list
        for (size_t i = 0; i < items_.size(); ++i)
            if (Equal(items_[i], item)) return int(i);
        return -1;
    }
    bool Contains(const T& item) const { return IndexOf(item) >= 0; }

    // Equal items keep their order.
    template <class Before = std::less<>>
    void Sort(Before before = {}) { StableSort(begin(), end(), before); }

private:
    size_t checked(int i) const {
        if (i < 0 || i >= Length()) [[unlikely]] outOfRange(i);  // costs nothing in a loop up to Length()
        return size_t(i);
    }
    [[noreturn, gnu::cold, gnu::noinline]] void outOfRange(int i) const {
        throw std::out_of_range("index " + std::to_string(i) + " in a list of " + std::to_string(Length()));
    }
    [[gnu::noinline]] void grow() { items_.reserve(std::max<size_t>(4, 2 * items_.capacity())); }

    std::vector<T> items_;
};

}  // namespace Mirk
