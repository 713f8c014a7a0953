/*
 * Draws a textured rectangle, flat or bent round its object. source() says which texture and which
 * part of it to show, place() turns that into a rectangle in the object's space, and bounds() and
 * draw() both build on the two. As source() is virtual, a derived class can show something else
 * without touching the rest.
 */
#include "engine/render/spriterenderer.h"
#include "engine/render/drawlist.h"
#include "engine/scene/sceneobject.h"

namespace engine {

SpriteRenderer::Source SpriteRenderer::source() const {
    if (!picture) return {};
    return {picture.get(), picture->units() * vec2(part.width, part.height), part};
}
// Shifts the rectangle so that the pivot lies at the origin. A picture of 200 by 100 units at
// scale .01 and a pivot in the middle gives x -1, y -.5, width 2, height 1.
Rect SpriteRenderer::place(const Source& source) const {
    vec2 size = source.units * scale;
    return {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y};
}

Bounds SpriteRenderer::bounds() const {
    Rect r = place(source());
    if (bend > 0) {
        // The width becomes the length of the arc: width 2 over 90 degrees gives a radius of about
        // 1.27. The box holds the full cylinder, however little of it is covered.
        float radius = r.width / (bend * radians);
        return around({{0, r.y + r.height / 2, 0}, {radius, r.height / 2, radius}}, transform().world());
    }
    return around({{r.x + r.width / 2, r.y + r.height / 2, 0}, {r.width / 2, r.height / 2, 0}}, transform().world());
}

void SpriteRenderer::draw(DrawList& list) {
    const Source from = source();
    if (!from.texture || color.a <= 0) return;
    Rect r = place(from);
    const mat4& world = transform().world();
    // The colour is multiplied by its alpha, as the pixels of loaded pictures are.
    Color32 tint = toBytes({color.r * color.a, color.g * color.a, color.b * color.a, color.a});
    float u0 = from.uv.x, u1 = from.uv.x + from.uv.width, v0 = from.uv.y, v1 = from.uv.y + from.uv.height;
    if (flipX) std::swap(u0, u1);
    if (flipY) std::swap(v0, v1);
    // drawBent() does its own flipping from the unswapped source.
    if (bend > 0) return drawBent(list, tint, from);
    vec3 corner = vec3(world * vec4(r.x, r.y, 0, 1)), across = vec3(world[0]) * r.width, up = vec3(world[1]) * r.height;
    auto out = list.flat(materialOr("sprite"), corner + (across + up) * .5f, sortingOrder, from.texture);
    int first = out.vertex(corner, tint, {u0, v0});
    out.vertex(corner + across, tint, {u1, v0});
    out.vertex(corner + across + up, tint, {u1, v1});
    out.vertex(corner + up, tint, {u0, v1});
    out.quad(first, first + 1, first + 2, first + 3);
}

void SpriteRenderer::drawBent(DrawList& list, Color32 tint, const Source& from) {
    const Rect r = place(from);
    const mat4& world = transform().world();
    const float radius = r.width / (bend * radians);
    // One piece for every 5 degrees, at least one: 90 degrees make 18 pieces and 19 columns of
    // vertices.
    const int pieces = std::max(1, int(bend / 5));
    auto out = list.flat(materialOr("sprite"), vec3(world * vec4(0, 0, radius, 1)), sortingOrder, from.texture);
    for (int i = 0; i <= pieces; ++i) {
        // The pivot's column has yaw 0 and so stands straight ahead on the object's +z.
        float t = float(i) / float(pieces), yaw = (t - pivot.x) * bend * radians;
        vec2 at = vec2(std::sin(yaw), std::cos(yaw)) * radius;
        float u = from.uv.x + from.uv.width * (flipX ? 1 - t : t), top = from.uv.y + from.uv.height;
        int low = out.vertex(vec3(world * vec4(at.x, r.y, at.y, 1)), tint, {u, flipY ? top : from.uv.y});
        out.vertex(vec3(world * vec4(at.x, r.y + r.height, at.y, 1)), tint, {u, flipY ? from.uv.y : top});
        // Joins this column to the one before, whose two vertices have the numbers just below. The
        // first column has none before it.
        if (i) out.quad(low - 2, low - 1, low + 1, low);
    }
}

void SpriteRenderer::describe(Types& types) {
    auto d = types.add<SpriteRenderer, Renderer>("SpriteRenderer");
    FIELD(d, picture);
    FIELD(d, color);
    FIELD(d, scale);
    FIELD(d, pivot);
    FIELD(d, part);
    FIELD(d, flipX);
    FIELD(d, flipY);
    FIELD(d, bend);
}

}  // namespace engine
