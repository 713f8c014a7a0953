/*
 * Writes lights into the draw list's surroundings, which all lights of a list share. A sun only
 * offers its direction; a point light takes the next free place among the lights and adds a quad,
 * turned to the camera, for its glow.
 */
#include "engine/render/light.h"
#include "engine/render/drawlist.h"
#include "engine/scene/sceneobject.h"

namespace engine {

Bounds Light::bounds() const {
    if (kind == LightKind::Sun) return {vec3(0), vec3(1e9f)};
    return {transform().position(), vec3(std::max(reach, glow))};
}

void Light::draw(DrawList& list) {
    Surroundings& s = list.surroundings;
    if (kind == LightKind::Sun) {
        vec3 to = transform().directionToWorld(toSun);
        // w keeps the order of the sun chosen so far; among equals the later one wins. A direction
        // of no length can't be normalized and is passed over.
        if (sortingOrder >= s.toSun.w && glm::length(to) > 0) s.toSun = vec4(glm::normalize(to), sortingOrder);
        return;
    }
    const float shines = intensity * std::min(1.f, transform().scale().y);
    if (shines <= 0) return;
    vec3 at = transform().position();
    // When all places are taken a light no longer brightens faces, but its glow still shows.
    if (int n = int(s.lightCount.x); reach > 0 && n < Surroundings::maxLights) {
        s.lightPlaces[n] = vec4(at, reach);
        s.lightColors[n] = vec4(color.r, color.g, color.b, 0) * shines;
        s.lightCount.x += 1;
    }
    if (glow <= 0) return;
    float strength = std::min(1.f, shines) * color.a;
    Color32 tint = toBytes({color.r * strength, color.g * strength, color.b * strength, strength});
    // Drawn in front of what it hangs on, which would cut it off.
    vec3 way = list.eye - at;
    // Glow 1 at distance 4: nearer is .25, so the quad moves 1 towards the eye and shrinks to .75.
    // At distance 3 that looks as large as before. It never comes closer than half way.
    float nearer = std::min(.5f, glow / std::max(1e-3f, glm::length(way)));
    at += way * nearer;
    vec3 x = list.right * (glow * (1 - nearer)), y = list.up * (glow * (1 - nearer));
    auto out = list.flat(materialOr("glow"), at, sortingOrder);
    int first = out.vertex(at - x - y, tint, {-1, -1});
    out.vertex(at + x - y, tint, {1, -1});
    out.vertex(at + x + y, tint, {1, 1});
    out.vertex(at - x + y, tint, {-1, 1});
    out.quad(first, first + 1, first + 2, first + 3);
}

void Light::describe(Types& types) {
    types.enumeration<LightKind>("LightKind", {{"Sun", LightKind::Sun}, {"Point", LightKind::Point}});
    auto d = types.add<Light, Renderer>("Light");
    FIELD(d, kind);
    FIELD(d, color);
    FIELD(d, toSun);
    FIELD(d, intensity);
    FIELD(d, reach);
    FIELD(d, glow);
}

}  // namespace engine
