#include "engine/render/shadow.h"
#include "engine/render/drawlist.h"
#include "engine/scene/sceneobject.h"

namespace engine {
namespace {
constexpr float push = .28f;           // of the radius, away from the sun across the picture
constexpr float above = .03f;          // keeps it clear of the ground
constexpr float sunk = .5f;            // so deep below the ground nothing casts a shadow any more
}  // namespace

Bounds Shadow::bounds() const {
    vec3 at = transform().position();
    return {{at.x, ground, at.z}, vec3(radius * transform().scale().x * (1 + push))};
}

void Shadow::draw(DrawList& list) {
    float size = radius * transform().scale().x * std::min(1 + (transform().position().y - ground) / sunk, 1.f);
    if (strength <= 0 || size <= 0) return;
    vec3 right = glm::normalize(vec3(list.right.x, 0, list.right.z) + vec3(1e-9f, 0, 0));
    vec3 at = transform().position() + right * (push * size * (glm::dot(vec3(list.surroundings.toSun), right) > 0 ? -1.f : 1.f));
    at.y = ground + above;
    Color32 tint = toBytes({color.r * strength, color.g * strength, color.b * strength, strength});
    auto out = list.flat(materialOr("shadow"), at, sortingOrder);
    int first = out.vertex(at + vec3(-size, 0, -size), tint, {-1, -1});
    out.vertex(at + vec3(size, 0, -size), tint, {1, -1});
    out.vertex(at + vec3(size, 0, size), tint, {1, 1});
    out.vertex(at + vec3(-size, 0, size), tint, {-1, 1});
    out.quad(first, first + 1, first + 2, first + 3);
}

void Shadow::describe(Types& types) {
    auto d = types.add<Shadow, Renderer>("Shadow");
    FIELD(d, radius);
    FIELD(d, strength);
    FIELD(d, ground);
    FIELD(d, color);
}

}  // namespace engine
