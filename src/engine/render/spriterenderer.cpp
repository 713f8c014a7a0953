#include "engine/render/spriterenderer.h"
#include "engine/render/drawlist.h"
#include "engine/scene/sceneobject.h"

namespace engine {

Rect SpriteRenderer::place() const {
    if (!picture || pixelsPerUnit <= 0) return {};
    vec2 size = picture->size() * vec2(part.width, part.height) / pixelsPerUnit;
    return {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y};
}

Bounds SpriteRenderer::bounds() const {
    Rect r = place();
    return around({{r.x + r.width / 2, r.y + r.height / 2, 0}, {r.width / 2, r.height / 2, 0}}, transform().world());
}

void SpriteRenderer::draw(DrawList& list) {
    if (!picture || color.a <= 0) return;
    Rect r = place();
    const mat4& world = transform().world();
    Color32 tint = toBytes({color.r * color.a, color.g * color.a, color.b * color.a, color.a});
    float u0 = part.x, u1 = part.x + part.width, v0 = part.y, v1 = part.y + part.height;
    if (flipX) std::swap(u0, u1);
    if (flipY) std::swap(v0, v1);
    vec3 corner = vec3(world * vec4(r.x, r.y, 0, 1)), across = vec3(world[0]) * r.width, up = vec3(world[1]) * r.height;
    auto out = list.flat(materialOr("sprite"), corner + (across + up) * .5f, sortingOrder, picture.get());
    int first = out.vertex(corner, tint, {u0, v0});
    out.vertex(corner + across, tint, {u1, v0});
    out.vertex(corner + across + up, tint, {u1, v1});
    out.vertex(corner + up, tint, {u0, v1});
    out.quad(first, first + 1, first + 2, first + 3);
}

void SpriteRenderer::describe(Types& types) {
    auto d = types.add<SpriteRenderer, Renderer>("SpriteRenderer");
    FIELD(d, picture);
    FIELD(d, color);
    FIELD(d, pixelsPerUnit);
    FIELD(d, pivot);
    FIELD(d, part);
    FIELD(d, flipX);
    FIELD(d, flipY);
}

}  // namespace engine
