/*
 * Draws a plain sheet, or a sheet with an eight-cornered hole around one element. Setting the
 * window turns the element's area into the sheet's own space and asks for a new mesh if it has
 * changed; building the mesh then reads it. The window doesn't follow an element that moves: it
 * has to be set again.
 */
#include "ui/effects/shade.h"
#include "engine/ui/events/screenpoint.h"
#include "engine/ui/graphics/uimesh.h"

namespace Mirk {

void Shade::SetWindow(const SceneObject* element) {
    constexpr float around = 14;               // cards reach beyond their rectangle
    Rect window;
    if (element) {
        const Rect all = areaOf(object()), part = areaOf(*element), own = rect();
        // One factor, taken from the widths, serves both axes. If the sheet is 1000 wide in its
        // own space and 500 in the shared one, units is 2, and an element 30 from the left edge
        // gets a window that starts at 30 * 2 - 14 = 46.
        const float units = own.width / all.width;
        window = {own.x + (part.x - all.x) * units - around, own.y + (part.y - all.y) * units - around, part.width * units + 2 * around, part.height * units + 2 * around};
    }
    if (std::exchange(window_, window) != window) setVerticesDirty();
}

// Eight corners of the window, each joined to the corner of the sheet that lies next to it.
void Shade::populate(UiMesh& mesh) {
    if (window_.width <= 0) return Graphic::populate(mesh);
    constexpr float cut = 14;
    const Rect r = rect(), w = window_;
    const Color32 color = toBytes(color_);
    const float left = w.x, right = w.x + w.width, low = w.y, high = w.y + w.height;
    const vec2 sheet[4] = {{r.x, r.y}, {r.x, r.y + r.height}, {r.x + r.width, r.y + r.height}, {r.x + r.width, r.y}};
    const vec2 hole[8] = {{left + cut, low}, {left, low + cut}, {left, high - cut}, {left + cut, high}, {right - cut, high}, {right, high - cut}, {right, low + cut}, {right - cut, low}};
    for (vec2 corner : sheet) mesh.vertex(corner, color);
    for (vec2 corner : hole) mesh.vertex(corner, color);
    // The sheet's corners are vertices 0 to 3, the hole's 4 to 11, both in the same direction
    // round. Side 0 gives the triangles 0 4 5, 0 5 1 and 1 5 6; side 3 ends with 0 11 4, where the
    // remainder closes the ring.
    for (uint32_t side = 0; side < 4; ++side) {
        const uint32_t next = (side + 1) % 4, from = 4 + 2 * side;
        mesh.triangle(side, from, from + 1);
        mesh.triangle(side, from + 1, next);
        mesh.triangle(next, from + 1, 4 + (2 * side + 2) % 8);
    }
}

}  // namespace Mirk
