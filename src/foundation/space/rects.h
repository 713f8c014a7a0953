// Rectangles moved, grown and sampled. Each call answers a new one.
#pragma once
#include <cmath>
#include "engine/core/math.h"
#include "foundation/mirk.h"

namespace Mirk {

constexpr float GetRightSide(Rect r, float additional = 0) { return r.x + r.width + additional; }
// Only left and right count, which are x and z in this order.
constexpr float GetHorizontalAverage(vec4 padding) { return (padding.x + padding.z) / 2; }  // left, bottom, right, top

// The rectangle comes by value, so the changes touch a copy, and the last comma operand returns
// it.
constexpr Rect AddXY(Rect r, float x, float y) { return r.x += x, r.y += y, r; }
constexpr Rect AddX(Rect r, float x) { return AddXY(r, x, 0); }
constexpr Rect AddY(Rect r, float y) { return AddXY(r, 0, y); }
constexpr Rect Add(Rect r, vec3 position) { return AddXY(r, position.x, position.y); }
constexpr Rect AddWidth(Rect r, float width) { return r.width += width, r; }
constexpr Rect AddHeight(Rect r, float height) { return r.height += height, r; }

// One edge moved; the others stay where they are.
constexpr Rect AddXMin(Rect r, float x) { return {r.x + x, r.y, r.width - x, r.height}; }
// With y 10 and height 20, moving by 5 gives 15 and 15; the far edge stays at 30.
constexpr Rect AddYMin(Rect r, float y) { return {r.x, r.y + y, r.width, r.height - y}; }
constexpr Rect AddXMax(Rect r, float x) { return AddWidth(r, x); }
constexpr Rect AddYMax(Rect r, float y) { return AddHeight(r, y); }
// Turns the wanted edge into a shift: x 2 and width 8 set to 4 give a shift of 2 and width 6.
constexpr Rect SetXMin(Rect r, float x) { return AddXMin(r, x - r.x); }
constexpr Rect SetYMin(Rect r, float y) { return AddYMin(r, y - r.y); }
// An x left of r.x gives a negative width.
constexpr Rect SetXMax(Rect r, float x) { return r.width = x - r.x, r; }
constexpr Rect SetYMax(Rect r, float y) { return r.height = y - r.y, r; }

inline bool Intersect(Rect a, Rect b) {  // touching edges don't count
    auto near = [](float a, float sizeA, float b, float sizeB) {
        // From 0 with size 4 and from 4 with size 2 give 6 < 6, so they only touch; starting at 3
        // gives 4 < 6, an overlap.
        return std::fabs(2 * (a - b) + sizeA - sizeB) < std::fabs(sizeA + sizeB);  // twice the distance of the centres
    };
    return near(a.x, a.width, b.x, b.width) && near(a.y, a.height, b.y, b.height);
}
inline vec2 RandomV2(Rect r) {
    // Drawn before y; swapping the two draws would change the points that a seed gives.
    float x = random.range(r.x, r.x + r.width);
    return {x, random.range(r.y, r.y + r.height)};
}
inline vec3 RandomV3(Rect r) { return vec3(RandomV2(r), 0); }

}  // namespace Mirk
