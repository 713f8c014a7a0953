/*
 * Eases and interpolates between values, rounds and compares floats, adds within bounds, and
 * estimates how many terms of an arithmetic progression fit a sum. The functions keep no state;
 * RestClampAdd alone writes to its arguments. The clamped Lerps of two integers limit t and leave
 * the rest to their LerpUnClamped forms.
 */
#include "foundation/numbers/mathfhelper.h"
#include <algorithm>
#include <cmath>
#include <limits>
#include "engine/core/math.h"

namespace Mirk::MathfHelper {

float Herp(float value, float amplitude) {
    float v = clamp01(value);
    // The amplitude term is 0 at both ends, so it bends the curve without moving them: at 0.5 with
    // amplitude 1 the result is 0.75 + 0.25 = 1.
    return v * (2 - v) + v * (1 - v) * amplitude;
}
float Herp(float start, float end, float value, float amplitude) { return start + (end - start) * Herp(value, amplitude); }

float Berp(float start, float end, float value) {
    float v = clamp01(value);
    float swing = std::sin(v * 3.1415927f * (0.2f + 2.5f * v * v * v));
    // At v = 1 the swing's factor is 0, so the curve settles on end after overshooting. The clamp
    // also keeps the base of pow from going negative, which would give NaN.
    float bounce = (v + swing * std::pow(1 - v, 2.2f)) * (1 + 1.1f * (1 - v));
    return start + (end - start) * bounce;
}

int64_t Max(std::span<const int64_t> values) { return values.empty() ? 0 : *std::ranges::max_element(values); }

float RoundToPrecision(float value, int decimals) {
    float scale = 1;
    // With decimals at 0 or below, scale stays 1 and the value is rounded to a whole number.
    for (; decimals > 0; --decimals) scale *= 10;
    return roundEven(value * scale) / scale;
}

bool ApproximatelyScale(float a, float b, int decimals) {
    a = RoundToPrecision(a, decimals);
    b = RoundToPrecision(b, decimals);
    float tolerance = 0.000001f * std::max(std::fabs(a), std::fabs(b));
    // The tiny floor lets two zeros match, since 0 < 0 would be false.
    return std::fabs(b - a) < std::max(tolerance, 8 * std::numeric_limits<float>::denorm_min());
}

bool RestClampAdd(float min, float max, float& value, float& rest, float added) {
    float sum = value + added;
    value = MinMax(sum, min, max);
    // rest is the positive amount that didn't fit on either side: 8 + 5 with max 10 leaves 3. When
    // all fits, rest keeps its old value.
    if (sum > max) rest = sum - max;
    else if (sum < min) rest = min - sum;
    else return false;
    return true;
}

float Lerp(std::span<const float> values, float t) {
    if (values.size() < 2) return values.empty() ? 0 : values[0];
    float place = clamp01(t) * float(values.size() - 1);
    // Stops at the last pair so that i + 1 exists at t = 1: of three values, place 2 uses i = 1
    // and reaches values[2].
    size_t i = std::min(values.size() - 2, size_t(place));
    return values[i] + (place - float(i)) * (values[i + 1] - values[i]);
}
int LerpUnClamped(int from, int to, float t) { return from + toInt(roundEven(float(to - from) * t)); }
int Lerp(int from, int to, float t) { return LerpUnClamped(from, to, clamp01(t)); }
int64_t LerpUnClamped(int64_t from, int64_t to, float t) { return from + int64_t(float(to - from) * t); }
int64_t Lerp(int64_t from, int64_t to, float t) { return LerpUnClamped(from, to, clamp01(t)); }

}  // namespace Mirk::MathfHelper

namespace Mirk::MathfArithmeticProgression {

int ApproximateNFromSum(float first, float last, float sum, int startN) {
    float average = (first + last) * 0.5f;
    float count = sum / average;
    // Written as a negation so that NaN fails too; the upper limit keeps count within an int.
    if (!(sum > 0 && count > 0 && count < 1e9f)) return startN - 1;  // no number of terms gives that sum
    // Starts just below the estimate, so few steps are needed. Returns the last n, at least
    // startN, before the sum is reached: first 1, last 3 and sum 7 give 3, as 2 * 4 is the first
    // product not below 7.
    int n = std::max(startN, int(count) - 1);
    do ++n;
    while (average * float(n) < sum);
    return n - 1;
}

}  // namespace Mirk::MathfArithmeticProgression
