// Indexes that go round. A LoopingIndex walks a ring of fixed size and counts the steps it has made.
#pragma once
#include <string>
#include "foundation/numbers/mathfhelper.h"

namespace Mirk {

// Counts on and starts again at defaultValue where max is reached.
constexpr int IncrementCeil(int i, int max, int incrementValue, int defaultValue) {
    i += incrementValue;
    if (i < max) return i;
    // Keeps the overshoot: from 9 by 3 with max 10 and defaultValue 2, 12 becomes 2 + 10 % 8 = 4.
    // An empty range would make the divisor zero or negative, so it gives defaultValue.
    return max > defaultValue ? defaultValue + (i - defaultValue) % (max - defaultValue) : defaultValue;
}

// current is the place in the ring, currentUnclampedIndex the same walk without wrapping. Change
// them through Next, Previous or Set, which keep both in step.
struct LoopingIndex {
    int current = 0;
    int Capacity = 0;
    int currentUnclampedIndex = 0;

    constexpr LoopingIndex() = default;
    constexpr explicit LoopingIndex(int capacity) : Capacity(capacity) {}
    constexpr operator int() const { return current; }

    constexpr int NextIndex(int steps = 1) const { return wrap(current + steps); }
    constexpr int PreviousIndex(int steps = 1) const { return wrap(current - steps); }
    // Returns a moved copy and leaves this one alone, unlike Next. The copy's unclamped count
    // starts from the wrapped index: with Capacity 5 and a count of 7, next() holds 3 in both.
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
    // Without these, index + 1 would convert to int first and could leave the ring.
    friend constexpr int operator+(LoopingIndex index, int steps) { return index.NextIndex(steps); }
    friend constexpr int operator-(LoopingIndex index, int steps) { return index.PreviousIndex(steps); }
    std::string ToString() const { return "[" + std::to_string(current) + ", (" + std::to_string(Capacity) + ")]"; }

private:
    // Without a positive Capacity the index stays 0, though the unclamped count still moves.
    constexpr int wrap(int index) const { return Capacity > 0 ? MathfHelper::Modulo(index, Capacity) : 0; }
    constexpr LoopingIndex at(int index) const {
        LoopingIndex other(Capacity);
        other.Set(index);
        return other;
    }
};

}  // namespace Mirk
