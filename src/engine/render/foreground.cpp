/*
 * Lays a picture over the camera's view as one flat quad just beyond the near plane. Its place and
 * size are worked out as shares of the view, from 0 to 1, and the inverse of the camera's matrix
 * carries the corners into the world. So it needs a list whose begin() has run.
 */
#include "engine/render/foreground.h"
#include "engine/core/time.h"
#include "engine/render/drawlist.h"

namespace engine {

void Foreground::draw(DrawList& list) {
    if (!picture || color.a <= 0) return;
    const mat4 back = glm::inverse(list.viewProjection());
    auto at = [&](vec2 point, float depth) {
        vec4 p = back * vec4(point * 2.f - 1.f, depth, 1);
        return vec3(p) / p.w;
    };
    const vec3 low = at({0, 0}, -1), across = at({1, 0}, -1) - low;
    const float ratio = glm::length(across) / glm::distance(low, at({0, 1}, -1));
    const bool mirrored = glm::dot(across, list.right) < 0;  // the whole picture is, and so is this
    // Height is a share of the view's height, width is divided by the ratio: 1 by 0.5 in a view
    // twice as wide as high gives 0.5 by 0.5.
    vec2 size = picture->units() * scale / vec2(ratio, 1);
    if (wide) size.x = 1;
    // 0 puts it flush left or at the bottom, 1 flush right or at the top; a size of 0.4 at place
    // 0.5 starts at 0.3.
    const vec2 corner = place * (1.f - size);
    const float bend = sway * size.y / ratio * float(std::sin(time.now * 1.3 + place.x * 2));

    Color32 tint = toBytes({color.r * color.a, color.g * color.a, color.b * color.a, color.a});
    auto out = list.flat(materialOr("sprite"), list.eye, sortingOrder, picture.get());
    auto vertex = [&](float x, float y) {
        // The shift grows with y, so the lower edge stands still while the top sways.
        vec2 point = corner + vec2(x, y) * size + vec2(y * bend, 0);
        if (mirrored) point.x = 1 - point.x;
        vec3 near = at(point, -1);
        return out.vertex(near + (near - list.eye) * .01f, tint, {flipX ? 1 - x : x, y});  // just behind the near plane
    };
    int first = vertex(0, 0);
    vertex(1, 0);
    vertex(1, 1);
    vertex(0, 1);
    // vertex() returns places in a row, so the other three corners follow the first.
    out.quad(first, first + 1, first + 2, first + 3);
}

void Foreground::describe(Types& types) {
    auto d = types.add<Foreground, Renderer>("Foreground");
    FIELD(d, picture);
    FIELD(d, color);
    FIELD(d, scale);
    FIELD(d, place);
    FIELD(d, wide);
    FIELD(d, flipX);
    FIELD(d, sway);
}

}  // namespace engine
