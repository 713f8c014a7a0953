// LoopingIndex: an index that goes round a ring of fixed size, and counts the steps it has made.
#pragma once
#include <string>
#include "foundation/numbers/mathfhelper.h"

namespace Mirk {

struct LoopingIndex {
    int current = 0;
    int Capacity = 0;
    int currentUnclampedIndex = 0;

    constexpr LoopingIndex() = default;
    constexpr explicit LoopingIndex(int capacity) : Capacity(capacity) {}
    constexpr operator int() const { return current; }

    constexpr int NextIndex(int steps = 1) const { return wrap(current + steps); }
    constexpr int PreviousIndex(int steps = 1) const { return wrap(current - steps); }
    constexpr LoopingIndex next() const { return at(NextIndex()); }
    constexpr LoopingIndex previous() const { return at(PreviousIndex()); }
    constexpr void Next(int steps = 1) {
        current = NextIndex(steps);
        currentUnclampedIndex += steps;
    }
    constexpr void Previous() {
        current = PreviousIndex();
        --currentUnclampedIndex;
    }
    constexpr void Set(int index) {
        currentUnclampedIndex = index;
        current = wrap(index);
    }
    friend constexpr int operator+(LoopingIndex index, int steps) { return index.NextIndex(steps); }
    friend constexpr int operator-(LoopingIndex index, int steps) { return index.PreviousIndex(steps); }
    std::string ToString() const { return "[" + std::to_string(current) + ", (" + std::to_string(Capacity) + ")]"; }

private:
    constexpr int wrap(int index) const { return Capacity > 0 ? MathfHelper::Modulo(index, Capacity) : 0; }
    constexpr LoopingIndex at(int index) const {
        LoopingIndex other(Capacity);
        other.Set(index);
        return other;
    }
};

}  // namespace Mirk
