/*
 * Draws from ranges with gaps, by picking a side first or by drawing again until a number fits.
 */
#include "foundation/random/randomextension.h"
#include "foundation/lists/search.h"

namespace Mirk::RandomExtension {

float Union(float min, float minceil, float maxfloor, float max) {
    bool low = min <= minceil, high = maxfloor <= max;
    // With both ranges usable, 0 to 49 out of 0 to 99 means the low one, whatever their lengths.
    if (low && high) low = Range(0, 100) < 50;
    if (low) return Range(min, minceil);
    return high ? Range(maxfloor, max) : 0;
}

int Exclude(int min, int max, int excludedNumber) {
    if (excludedNumber < min || excludedNumber >= max) return Range(min, max);
    bool below = excludedNumber > min, above = excludedNumber + 1 < max;
    if (below && above) below = Boolean();
    if (below) return Range(min, excludedNumber);
    return above ? Range(excludedNumber + 1, max) : min;
}

int Exclude(int min, int max, std::span<const int> excludedNumbers) {
    int64_t left = int64_t(max) - min;
    for (size_t i = 0; i < excludedNumbers.size(); ++i) {
        int number = excludedNumbers[i];
        // Only the first mention of a number inside the range counts, so duplicates don't lower
        // left twice. At 0 the loop below would never end.
        if (number >= min && number < max && !Contains(excludedNumbers.first(i), number)) --left;
    }
    if (left <= 0) return min;
    int number;
    do number = Range(min, max);
    while (Contains(excludedNumbers, number));
    return number;
}

}  // namespace Mirk::RandomExtension
