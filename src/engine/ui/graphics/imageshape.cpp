/*
 * Turns a picture and a shape into quads of a UiMesh. addImage picks the way: tiles, nine slices,
 * or one box from drawnPlace that is drawn whole or handed to addFilled. Boxes travel as left,
 * bottom, right, top, and become four corners just before they are drawn. Whatever is cut from a
 * place is cut from its texture coordinates by the same share, so the picture stands still while
 * the fill moves. The stretched middle of a sliced fill is the exception.
 */
#include "engine/ui/graphics/imageshape.h"
#include <cmath>

namespace engine {
namespace {
using Corners = std::array<vec2, 4>;  // lower left, upper left, upper right, lower right

Corners corners(vec4 box) { return {vec2(box.x, box.y), vec2(box.x, box.w), vec2(box.z, box.w), vec2(box.z, box.y)}; }
vec4 edges(const Rect& r) { return {r.x, r.y, r.x + r.width, r.y + r.height}; }
// Fractions run from 0 to 1 across the box: a left fraction of .5 in a box from 10 to 30 gives 20.
vec4 part(vec4 box, vec4 fractions) {
    auto at = [&](int axis, float f) { return lerp(box[axis], box[axis + 2], f); };
    return {at(0, fractions.x), at(1, fractions.y), at(0, fractions.z), at(1, fractions.w)};
}

// Keeps of a quad what lies between one of its edges and a line from the corner.
void cut(Corners& p, float across, float up, bool fromSide, int corner) {
    auto at = [&](int i) -> vec2& { return p[size_t(corner + i) % 4]; };
    // Numbering goes round the quad, so the neighbour on the same horizontal edge is one step on
    // from odd corners and three from even ones. That keeps beside level with the corner, and
    // above on its vertical edge.
    bool odd = corner % 2;
    vec2 from = at(0), &far = at(2), &beside = at(odd ? 1 : 3), &above = at(odd ? 3 : 1);
    // Dividing by the longer part puts the line's end on the quad's border. At 30 degrees the
    // parts are .87 and .5, so the line ends at the far side, .58 of the way up. Between 0 and 90
    // degrees the longer part is at least .7, so it can't be 0.
    float longer = std::max(across, up);
    float x = lerp(from.x, far.x, across / longer), y = lerp(from.y, far.y, up / longer);
    if (fromSide) {
        far.x = x;
        beside = {x, y};
    } else {
        // Below 45 degrees far and above fall together here, and one of the quad's two triangles
        // becomes empty.
        far.y = y;
        above = {x, y};
    }
}
bool cutRadially(Corners& places, Corners& uvs, float fill, bool clockwise, int corner) {
    if (fill < .001f) return false;
    // A clockwise sweep starts at the vertical edge in corners 0 and 2, and at the horizontal one
    // in 1 and 3. Counterclockwise it is the reverse.
    bool fromSide = clockwise != bool(corner % 2);
    if (!fromSide && fill > .999f) return true;
    // The angle is measured from the horizontal edge, so a sweep that starts at the vertical one
    // counts down: a third filled puts the line at 60 degrees and keeps the 30 above it.
    float angle = (fromSide ? 1 - clamp01(fill) : clamp01(fill)) * 90 * radians;
    for (Corners* c : {&places, &uvs}) cut(*c, std::cos(angle), std::sin(angle), fromSide, corner);
    return true;
}

void addFilled(UiMesh& mesh, const PictureShape& picture, const ImageShape& s, vec4 box, Color32 color) {
    if (s.fillAmount < .001f) return;
    vec4 uv = edges(picture.uv);
    // Relies on the order of FillMethod: Horizontal and Vertical come first, and their values 0
    // and 1 serve as the axis.
    if (s.fillMethod <= FillMethod::Vertical) {
        int axis = int(s.fillMethod);
        for (vec4* b : {&box, &uv}) {
            // A box from 0 to 200 filled by .25 ends at 50, or with origin 1 begins at 150.
            float length = ((*b)[axis + 2] - (*b)[axis]) * s.fillAmount;
            if (s.fillOrigin == 1) (*b)[axis] = (*b)[axis + 2] - length;
            else (*b)[axis + 2] = (*b)[axis] + length;
        }
    }
    if (s.fillAmount >= 1 || s.fillMethod <= FillMethod::Vertical) return mesh.quad(corners(box), color, corners(uv));

    auto add = [&](vec4 fractions, float fill, int corner) {
        Corners places = corners(part(box, fractions)), uvs = corners(part(uv, fractions));
        if (cutRadially(places, uvs, fill, s.fillClockwise, corner)) mesh.quad(places, color, uvs);
    };
    if (s.fillMethod == FillMethod::Radial90) return add({0, 0, 1, 1}, s.fillAmount, s.fillOrigin);
    if (s.fillMethod == FillMethod::Radial180) {
        // Two halves, each swept about the middle of the edge where the fill begins. Clockwise,
        // .75 gives side 0 the full 1 and side 1 the remaining .5. With origin 0 these are the
        // left half about its lower right corner and the right half about its lower left.
        for (int side = 0; side < 2; ++side) {
            bool first = side == (s.fillOrigin > 1);
            vec4 half = s.fillOrigin % 2 == 0 ? (first ? vec4(0, 0, .5f, 1) : vec4(.5f, 0, 1, 1))
                                              : (first ? vec4(0, .5f, 1, 1) : vec4(0, 0, 1, .5f));
            add(half, clamp01(s.fillAmount * 2 - float(s.fillClockwise ? side : 1 - side)), (side + s.fillOrigin + 3) % 4);
        }
        return;
    }
    // Four quarters, each swept about the corner that touches the centre, which is the one
    // opposite its own. Clockwise from origin 0, .6 makes 2.4 quarters: two full ones, one of .4,
    // and one of 0 that cutRadially drops.
    for (int corner = 0; corner < 4; ++corner) {
        float x = corner < 2 ? 0 : .5f, y = corner == 0 || corner == 3 ? 0 : .5f;
        int turn = (corner + s.fillOrigin) % 4;
        add({x, y, x + .5f, y + .5f}, clamp01(s.fillAmount * 4 - float(s.fillClockwise ? turn : 3 - turn)), (corner + 2) % 4);
    }
}

void addSliced(UiMesh& mesh, const PictureShape& p, const ImageShape& s, const Rect& place, Color32 color) {
    // The texture holds the picture without its padding, so texture coordinates per pixel are
    // counted over the trimmed size.
    vec2 trimmed = p.size - vec2(p.padding.x + p.padding.z, p.padding.y + p.padding.w);
    vec2 uvPerPixel = vec2(p.uv.width, p.uv.height) / trimmed;
    vec4 border = p.border / p.pixelsPerUnit, margin = p.padding / p.pixelsPerUnit;
    float size[2] = {place.width, place.height};
    for (int axis = 0; axis < 2; ++axis)  // borders that don't fit share what there is
        if (float both = border[axis] + border[axis + 2]; both != 0 && size[axis] < both) {
            border[axis] *= size[axis] / both;
            border[axis + 2] *= size[axis] / both;
        }
    vec2 at[4], uv[4];
    // Four lines on each axis bound three strips. A picture 60 wide with borders of 20 and padding
    // of 2, drawn 100 wide at one pixel per unit, has lines at 2, 20, 80 and 98. Its inner texture
    // lines lie 18/56 in from the ends. They use the unshrunk border, so a border that had to
    // shrink still shows its whole picture.
    for (int axis = 0; axis < 2; ++axis) {
        float begin = axis ? place.y : place.x;
        at[0][axis] = begin + margin[axis];
        at[1][axis] = begin + border[axis];
        at[2][axis] = begin + size[axis] - border[axis + 2];
        at[3][axis] = begin + size[axis] - margin[axis + 2];
        vec4 outer = edges(p.uv);
        uv[0][axis] = outer[axis];
        uv[1][axis] = outer[axis] + (p.border[axis] - p.padding[axis]) * uvPerPixel[axis];
        uv[2][axis] = outer[axis + 2] - (p.border[axis + 2] - p.padding[axis + 2]) * uvPerPixel[axis];
        uv[3][axis] = outer[axis + 2];
    }
    if (s.type == ImageType::Filled) {  // the ends are cut with their picture, the stretched middle only in place
        float length = (at[3].x - at[0].x) * s.fillAmount;
        bool fromRight = s.fillOrigin == 1;
        float end = fromRight ? at[3].x - length : at[0].x + length;
        // Goes from the far end towards the origin, because the cut needs the next line still in
        // its old place. Lines beyond the end are pulled onto it, which leaves strips that are
        // wholly beyond with no width.
        for (int k = 0; k < 3; ++k) {
            int line = fromRight ? k : 3 - k, next = fromRight ? line + 1 : line - 1;
            if (fromRight ? at[line].x >= end : at[line].x <= end) continue;
            bool cutHere = fromRight ? at[next].x > end : at[next].x < end, middle = line + next == 3;
            if (cutHere && !middle) uv[line].x = lerp(uv[next].x, uv[line].x, (end - at[next].x) / (at[line].x - at[next].x));
            at[line].x = end;
        }
    }
    for (int x = 0; x < 3; ++x)
        for (int y = 0; y < 3; ++y)
            if (s.fillCenter || x != 1 || y != 1)
                mesh.quad({at[x].x, at[y].y}, {at[x + 1].x, at[y + 1].y}, color, {uv[x].x, uv[y].y}, {uv[x + 1].x, uv[y + 1].y});
}

void addTiled(UiMesh& mesh, const PictureShape& p, const Rect& place, Color32 color) {
    vec2 tile = p.size / p.pixelsPerUnit;
    // Beyond 10000 tiles nothing is drawn: tiles of 10 by 10 in a place of 1000 by 1100 would be
    // 11000.
    if (tile.x * tile.y <= 0 || place.width / tile.x * (place.height / tile.y) > 10000) return;
    for (float x = 0; x < place.width; x += tile.x)
        for (float y = 0; y < place.height; y += tile.y) {
            // The last column and row are cut to what is left, and their texture with them: tiles
            // of 40 in a width of 100 come out as 40, 40 and 20, the last showing half the
            // picture.
            vec2 size = glm::min(tile, vec2(place.width - x, place.height - y)), from(place.x + x, place.y + y);
            vec2 uv(p.uv.x, p.uv.y);
            mesh.quad(from, from + size, color, uv, uv + vec2(p.uv.width, p.uv.height) * size / tile);
        }
}
}  // namespace

vec4 drawnPlace(const PictureShape& p, bool preserveAspect, Rect r, vec2 pivot) {
    if (preserveAspect && p.size.x > 0 && p.size.y > 0) {
        float ratio = p.size.x / p.size.y;
        // The side that is too long shrinks, and the pivot shares out the freed room: a 200 by 100
        // picture in a 100 by 100 place becomes 50 high and with a pivot of .5 moves up by 25.
        if (ratio > r.width / r.height) {
            float before = std::exchange(r.height, r.width / ratio);
            r.y += (before - r.height) * pivot.y;
        } else {
            float before = std::exchange(r.width, r.height * ratio);
            r.x += (before - r.width) * pivot.x;
        }
    }
    vec2 size(std::round(p.size.x), std::round(p.size.y));
    if (size.x <= 0 || size.y <= 0) return edges(r);
    // Padding takes its share of the place: 10 of 100 pixels on the left of a place 200 wide move
    // the left edge in by 20.
    return {r.x + r.width * p.padding.x / size.x, r.y + r.height * p.padding.y / size.y,
            r.x + r.width * (size.x - p.padding.z) / size.x, r.y + r.height * (size.y - p.padding.w) / size.y};
}

void addImage(UiMesh& mesh, const PictureShape& picture, const ImageShape& shape, const Rect& place, vec2 pivot, Color32 color) {
    bool sliced = shape.type == ImageType::Sliced || (shape.type == ImageType::Filled && shape.fillSliced);
    if (shape.type == ImageType::Tiled) return addTiled(mesh, picture, place, color);
    // Without a border there is nothing to keep unstretched, and a sliced picture goes on to be
    // drawn as one quad.
    if (sliced && picture.border != vec4(0)) return addSliced(mesh, picture, shape, place, color);
    vec4 box = drawnPlace(picture, shape.preserveAspect && !sliced, place, pivot);
    if (shape.type == ImageType::Filled && !sliced) return addFilled(mesh, picture, shape, box, color);
    mesh.quad(corners(box), color, corners(edges(picture.uv)));
}

}  // namespace engine
