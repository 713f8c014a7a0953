/*
 * Tints the object's material each frame by its distance from the main camera.
 */
#include "screens/menu/neardusk.h"
#include "engine/render/camera.h"
#include "engine/render/material.h"
#include "engine/render/renderer.h"

namespace Mirk {

void NearDusk::onLate() {
    auto* shown = get<Renderer>();
    const float far = glm::distance(Camera::main()->transform().position(), shown->bounds().center);
    // With the default distances, 11.15 gives (11.15 - 10) / 2.3 = 0.5, halfway between Tint and
    // white.
    shown->material().set("_TintColor", lerp(Tint, white, (far - Dark) / (Bright - Dark)));
}

void NearDusk::describe(Types& types) {
    auto d = types.add<NearDusk, BaseBehaviour>("NearDusk");
    FIELD(d, Dark);
    FIELD(d, Bright);
    FIELD(d, Tint);
}

}  // namespace Mirk
