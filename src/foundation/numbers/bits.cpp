/*
 * Picks a random set bit by dropping a random number of the lowest ones and taking the lowest that
 * is left.
 */
#include "foundation/numbers/bits.h"
#include <algorithm>
#include <bit>
#include "foundation/mirk.h"

namespace Mirk {
namespace {
int randomBit(uint64_t bits, int width) {
    if (!bits) return -1;
    // The remainder stays below the number of set bits, so one is always left: 0b1010 with 1
    // skipped gives 3.
    int skipped = (std::max(random.range(0, width), 1) - 1) % std::popcount(bits);
    while (skipped--) bits &= bits - 1;  // without its lowest bit
    return std::countr_zero(bits);
}
}  // namespace

// Going through uint32_t keeps a negative value from setting the upper 32 bits.
int RandomBit(int32_t bits) { return randomBit(uint32_t(bits), 32); }
int RandomBit(int64_t bits) { return randomBit(uint64_t(bits), 64); }

}  // namespace Mirk
