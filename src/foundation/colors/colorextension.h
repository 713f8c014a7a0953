// Colours: one channel changed, blends, texts.
#pragma once
#include <span>
#include <string>
#include "engine/core/math.h"
#include "foundation/mirk.h"

namespace Mirk {

// These take the colour by value and return the changed copy, so the caller's own stays as it was.
constexpr Color SetRed(Color c, float value) { return c.r = value, c; }
constexpr Color SetGreen(Color c, float value) { return c.g = value, c; }
constexpr Color SetBlue(Color c, float value) { return c.b = value, c; }
constexpr Color SetAlpha(Color c, float value) { return c.a = value, c; }
// Here alpha runs from 0 to 255; a float of 0.5 would turn into 0.
constexpr Color32 SetAlpha32(Color32 c, uint8_t value) { return c.a = value, c; }
// Sums aren't clamped: 0.8 plus 0.5 gives 1.3.
constexpr Color AddRed(Color c, float value) { return c.r += value, c; }
constexpr Color AddGreen(Color c, float value) { return c.g += value, c; }
constexpr Color AddBlue(Color c, float value) { return c.b += value, c; }
constexpr Color AddAlpha(Color c, float value) { return c.a += value, c; }

bool IsSameAs(Color a, Color b);
std::string ToHex(Color c);                          // "RRGGBB"
Color LerpThroughWhite(Color a, Color b, float t);   // white in the middle
// t is clamped; no colours give a default Color, a single one is returned for any t.
Color Lerp(std::span<const Color> colors, float t);  // along colours spread evenly over 0 to 1

namespace ColorExtension {
// Alpha comes first, and channels aren't clamped: 51 becomes 0.2.
constexpr Color FromArgb(int a, int r, int g, int b) { return {r / 255.f, g / 255.f, b / 255.f, a / 255.f}; }
Color Random();  // opaque
Color RandomWithAlpha();
}  // namespace ColorExtension

}  // namespace Mirk
