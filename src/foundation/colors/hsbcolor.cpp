/*
 * Converts colours to hue, saturation and brightness and back, and blends two of them around the
 * hue circle.
 */
#include "foundation/colors/hsbcolor.h"
#include <algorithm>
#include <cmath>

namespace Mirk {

HSBColor HSBColor::FromColor(Color c) {
    float most = std::max({c.r, c.g, c.b}), least = std::min({c.r, c.g, c.b}), spread = most - least;
    if (most <= 0) return {0, 0, 0, c.a};
    float sixths = 0;
    if (spread > 0) {
        // Counts sixths of the turn from red: pure green gives 0 / 1 + 2 = 2, a hue of 1/3.
        if (c.g == most) sixths = (c.b - c.r) / spread + 2;
        else if (c.b == most) sixths = (c.r - c.g) / spread + 4;
        else sixths = (c.g - c.b) / spread + (c.g < c.b ? 6 : 0);
    }
    return {sixths / 6, spread / most, most, c.a};
}

Color HSBColor::ToColor() const {
    float least = b * (1 - s);
    auto channel = [&](float offset) {  // falls and rises along the turn, flat for a third of it
        float place = std::fmod(h * 6 + offset, 6.f);
        return clamp01(least + (b - least) * clamp01(std::fabs(place - 3) - 1));
    };
    return {channel(0), channel(4), channel(2), a};
}

HSBColor HSBColor::Lerp(HSBColor from, HSBColor to, float t) {
    if (from.b <= 0) from.h = to.h, from.s = to.s;
    else if (to.b <= 0) to.h = from.h, to.s = from.s;
    if (from.s <= 0) from.h = to.h;
    else if (to.s <= 0) to.h = from.h;
    float turn = to.h - from.h;
    // Leaves a step of at most half a turn: from 0.9 to 0.1 the difference -0.8 becomes 0.2, and
    // halfway the hue 1.0 wraps to 0.
    turn -= std::round(turn);
    float hue = from.h + turn * clamp01(t);
    return {hue - std::floor(hue), lerp(from.s, to.s, t), lerp(from.b, to.b, t), lerp(from.a, to.a, t)};
}

}  // namespace Mirk
