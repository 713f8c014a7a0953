/*
 * Compares, prints, blends and draws random colours, working on float channels.
 */
#include "foundation/colors/colorextension.h"
#include <algorithm>
#include "foundation/lists/equal.h"

namespace Mirk {

bool IsSameAs(Color a, Color b) { return Equal(a.r, b.r) && Equal(a.g, b.g) && Equal(a.b, b.b) && Equal(a.a, b.a); }

std::string ToHex(Color c) {
    std::string text;
    for (float channel : {c.r, c.g, c.b}) {
        // Scaling by 256 gives the values equal shares, and the clamp brings 1.0 from 256 back to
        // 255; 0.5 becomes 128, "80".
        int byte = std::clamp(toInt(channel * 256), 0, 255);
        text += "0123456789ABCDEF"[byte >> 4];
        text += "0123456789ABCDEF"[byte & 15];
    }
    return text;
}

Color LerpThroughWhite(Color a, Color b, float t) { return t < 0.5f ? lerp(a, white, 2 * t) : lerp(white, b, 2 * t - 1); }

Color ColorExtension::Random() {
    float r = random.range(0.f, 1.f), g = random.range(0.f, 1.f), b = random.range(0.f, 1.f);
    return {r, g, b, 1};
}
Color ColorExtension::RandomWithAlpha() {
    Color c = Random();
    return SetAlpha(c, random.range(0.f, 1.f));
}

Color Lerp(std::span<const Color> colors, float t) {
    if (colors.size() < 2) return colors.empty() ? Color() : colors[0];
    float place = clamp01(t) * float(colors.size() - 1);
    // The limit keeps i + 1 valid at t = 1: three colours give place 2, i = 1 and a full step to
    // the last.
    size_t i = std::min(colors.size() - 2, size_t(place));
    return lerp(colors[i], colors[i + 1], place - float(i));
}

}  // namespace Mirk
