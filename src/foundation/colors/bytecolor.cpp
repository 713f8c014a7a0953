/*
 * Converts between whole-channel colours and hue, saturation and lightness, which the constructor
 * clamps to 0 to 1.
 */
#include "foundation/colors/bytecolor.h"
#include <algorithm>

namespace Mirk {

HSL::HSL(double hue, double saturation, double lightness)
    : h_(std::clamp(hue, 0., 1.)), s_(std::clamp(saturation, 0., 1.)), l_(std::clamp(lightness, 0., 1.)) {}
HSL::HSL(ByteColor c) : HSL(c.GetHue(), c.GetSaturation(), c.GetBrightness()) {}

ByteColor HSL::Color() const {
    // Hue 0, saturation 1 and lightness 0.5 give most 1 and least 0, so red is 255 and the others
    // 0.
    double most = l_ < 0.5 ? l_ * (1 + s_) : l_ + s_ - l_ * s_, least = 2 * l_ - most;
    auto channel = [&](double hue) {
        hue += hue < 0 ? 1 : hue > 1 ? -1 : 0;
        double share = hue < 1 / 6. ? 6 * hue : hue < 0.5 ? 1 : hue < 2 / 3. ? 6 * (2 / 3. - hue) : 0;
        return int((least + (most - least) * share) * 255);
    };
    return ByteColor::FromArgb(channel(h_ + 1 / 3.), channel(h_), channel(h_ - 1 / 3.));
}

// Clamping loses information: lightness 0.6 times 2 becomes 1, and halving that gives 0.5.
HSL HSL::Brightness(double factor) { return *this = HSL(h_, s_, l_ * factor); }

}  // namespace Mirk
