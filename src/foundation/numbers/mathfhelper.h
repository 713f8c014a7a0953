// Arithmetic that the whole game shares: easing, rounding, clamping, ranges.
#pragma once
#include <concepts>
#include <cstdint>
#include <span>
#include "foundation/mirk.h"

namespace Mirk::MathfHelper {

// Easing from 0 to 1, or from start to end. Herp goes a little beyond the end and settles; Berp bounces.
float Herp(float value, float amplitude = 0.2f);
float Herp(float start, float end, float value, float amplitude = 0.2f);
float Berp(float start, float end, float value);

// With whole numbers only, max itself lies outside.
constexpr bool Between(float value, float min, float max) { return min <= value && value <= max; }
template <std::integral T>
constexpr bool Between(T value, T min, T max) { return min <= value && value < max; }

constexpr float MinMax(float value, float min, float max) { return value > max ? max : value < min ? min : value; }
template <std::integral T>
constexpr T MinMax(T value, T min, T max) { return value > max ? max : value < min ? min : value; }

// Where the value lies between min (0) and max (1), or beyond them.
constexpr float Percentage(float value, float min, float max) { return (value - min) / (max - min); }
template <std::integral T>
constexpr float Percentage(T value, T min, T max) { return float(value - min) / float(max - min); }

constexpr int Modulo(int k, int n) {  // from 0 up to n
    int rest = k % n;
    return rest < 0 ? rest + n : rest;
}
constexpr int Pow2N(int exponent) { return int(1u << (exponent & 31)); }
constexpr int Pow(int base, int exponent) {  // 1 for exponents below 0
    int power = 1;
    for (; exponent > 0; --exponent) power *= base;
    return power;
}
int64_t Max(std::span<const int64_t> values);  // 0 of nothing

float RoundToPrecision(float value, int decimals);  // halves to the even neighbour
bool ApproximatelyScale(float a, float b, int decimals);

// Adds and stays in the range; true when something was too much: that is the rest.
bool RestClampAdd(float min, float max, float& value, float& rest, float added);

float Lerp(std::span<const float> values, float t);  // along a line through values spread evenly over 0 to 1
int Lerp(int from, int to, float t);                 // rounded
int64_t Lerp(int64_t from, int64_t to, float t);     // cut off
int LerpUnClamped(int from, int to, float t);        // t may lie outside 0 to 1
int64_t LerpUnClamped(int64_t from, int64_t to, float t);
constexpr float LerpWithoutClamp(float from, float to, float t) { return (to - from) * t + from; }

}  // namespace Mirk::MathfHelper

// Rows of numbers with equal steps between them.
namespace Mirk::MathfArithmeticProgression {

constexpr float Sum(float first, float last, int count) { return (first + last) * float(count) * 0.5f; }
// One less than the count, above startN, whose sum reaches the wanted one.
int ApproximateNFromSum(float first, float last, float sum, int startN = 2);
// The step that gives this sum.
constexpr float CalculateRate(int count, float first, float sum) {
    return 2 * sum / float(count * (count - 1)) - 2 * first / float(count - 1);
}

}  // namespace Mirk::MathfArithmeticProgression
