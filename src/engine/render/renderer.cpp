/*
 * Keeps a renderer's material, shared until material() is first called, and signs the renderer in
 * and out of drawing as it is enabled and disabled.
 */
#include "engine/render/renderer.h"
#include <map>
#include "engine/render/render.h"
#include "engine/scene/sceneobject.h"

namespace engine {

void Renderer::setSharedMaterial(Asset<Material> material) {
    material_ = std::move(material);
    own_ = false;
}

Material& Renderer::material() {
    if (!own_) {
        if (!material_) throw std::runtime_error("the renderer of " + object().path() + " has no material to make its own");
        material_ = material_->copy();
        own_ = true;
    }
    return *material_;
}

// own_ stays false, so a later material() copies the usual one instead of changing it for all.
Material& Renderer::materialOr(const char* shader) {
    if (!material_) material_ = usualMaterial(shader);
    return *material_;
}

void Renderer::onEnable() { renderer().add(*this); }
void Renderer::onDisable() { renderer().remove(*this); }

// Adds up the absolute axes: extents (1, 2, 0) turned by 90 degrees around z reach (2, 1, 0).
Bounds around(const Bounds& local, const mat4& world) {
    vec3 reach(0);
    for (int i = 0; i < 3; ++i) reach += glm::abs(vec3(world[i])) * local.extents[i];
    return {vec3(world * vec4(local.center, 1)), reach};
}

void Renderer::describe(Types& types) {
    auto d = types.add<Renderer, Component>("Renderer");
    FIELD(d, sortingOrder);
    d.field("material", &Renderer::material_);
}

}  // namespace engine
