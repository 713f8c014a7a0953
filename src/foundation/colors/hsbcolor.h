// HSBColor: a colour by hue (a share of the full turn), saturation and brightness, for fades from hue to hue.
#pragma once
#include "engine/core/math.h"
#include "foundation/mirk.h"

namespace Mirk {

struct HSBColor {
    float h = 0, s = 0, b = 0, a = 1;

    static HSBColor FromColor(Color color);
    Color ToColor() const;
    // The hue takes the shorter way round; one that black or grey doesn't have comes from the other colour.
    static HSBColor Lerp(HSBColor from, HSBColor to, float t);
};

}  // namespace Mirk
