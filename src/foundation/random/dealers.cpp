/*
 * Deals numbers by swapping one randomly chosen value into place for each draw, and lays weights
 * out as a list of repeated indices.
 */
#include "foundation/random/dealers.h"
#include <numeric>

namespace Mirk {

AntiRepeatRandom::AntiRepeatRandom(int count, int offset) : values_(size_t(std::max(count, 1))) {
    std::iota(values_.begin(), values_.end(), offset);
}

int AntiRepeatRandom::Next() {
    std::swap(values_[size_t(index_)], values_[size_t(RandomIndex(values_, index_))]);
    int value = values_[size_t(index_)];
    index_ = (index_ + 1) % int(values_.size());
    return value;
}

WeightRandom::WeightRandom(std::span<const int> weights) {
    // Weights 2, 0, 1 become 0, 0, 2; a negative weight counts as 0.
    for (int i = 0; i < int(weights.size()); ++i) values_.insert(values_.end(), size_t(std::max(weights[size_t(i)], 0)), i);
}

}  // namespace Mirk
