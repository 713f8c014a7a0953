// Dealers: draw from a fixed set of numbers with a memory of what came before.
#pragma once
#include <span>
#include <vector>
#include "foundation/lists/pick.h"

namespace Mirk {

// Deals offset, offset + 1, ... in a random order, each once before any comes again.
class AntiRepeatRandom {
public:
    explicit AntiRepeatRandom(int count, int offset = 0);
    int Next();

private:
    std::vector<int> values_;
    int index_ = 0;
};

// Draws an index as often as its weight says. skip(candidate, last) refuses one; refusing all counts as refusing none.
class WeightRandom {
public:
    explicit WeightRandom(std::span<const int> weights);
    template <class Skip>
    int Next(Skip skip) {  // -1 without any weight
        if (values_.empty()) return -1;
        int index = values_.size() > 1 ? RandomIndexWhere(values_, [&](int i) { return !skip(i, last_); }) : 0;
        if (index < 0) index = RandomIndex(values_);
        return last_ = values_[size_t(index)];
    }

private:
    std::vector<int> values_;
    int last_ = -1;
};

}  // namespace Mirk
