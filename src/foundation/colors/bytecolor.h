// ByteColor: whole channels from 0 to 255. HSL: the same colours by hue, saturation and lightness, each from 0 to 1.
// Palettes are drawn with these two.
#pragma once
#include "foundation/colors/hsbcolor.h"

namespace Mirk {

struct ByteColor {
    int A = 255, R = 0, G = 0, B = 0;
    bool operator==(const ByteColor&) const = default;

    static constexpr ByteColor FromArgb(int a, int r, int g, int b) { return {a, r, g, b}; }
    static constexpr ByteColor FromArgb(int r, int g, int b) { return {255, r, g, b}; }
    constexpr operator Color() const { return {R / 255.f, G / 255.f, B / 255.f, A / 255.f}; }
    float GetHue() const { return HSBColor::FromColor(*this).h; }  // a share of the full turn
    float GetSaturation() const { return HSBColor::FromColor(*this).s; }
    float GetBrightness() const { return HSBColor::FromColor(*this).b; }
};

class HSL {
public:
    HSL() = default;
    HSL(double hue, double saturation, double lightness);
    explicit HSL(ByteColor color);  // its brightness serves as lightness
    double H() const { return h_; }
    double S() const { return s_; }
    double L() const { return l_; }
    ByteColor Color() const;
    HSL Brightness(double factor);  // changes this colour too
    ByteColor BrightnessC(double factor) { return Brightness(factor).Color(); }

private:
    double h_ = 0, s_ = 0, l_ = 0;
};

}  // namespace Mirk
