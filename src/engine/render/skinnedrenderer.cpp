/*
 * Works out a box around all present bones and hands mesh, bones and the height of that box to the
 * draw list. Without a mesh nothing is drawn and the box shrinks to a point.
 */
#include "engine/render/skinnedrenderer.h"
#include "engine/render/drawlist.h"
#include "engine/scene/sceneobject.h"

namespace engine {

Bounds SkinnedRenderer::bounds() const {
    if (!mesh) return {transform().position(), vec3(0)};
    // Every bone reaches as far as the farthest vertex of any.
    const Bounds& local = mesh->bounds();
    float reach = glm::length(glm::abs(local.center) + local.extents);
    vec3 low(1e30f), high(-1e30f);
    for (auto& bone : bones)
        if (const Transform* t = bone.get()) {
            const mat4& world = t->world();
            // The scale is measured along the bone's y axis alone and stands for all three. A bone
            // of scale 0 adds just its own position.
            float size = reach * glm::length(vec3(world[1]));
            low = glm::min(low, vec3(world[3]) - size);
            high = glm::max(high, vec3(world[3]) + size);
        }
    // Still the starting values, so no bone was present.
    if (low.x > high.x) return {transform().position(), vec3(0)};
    return {(low + high) * .5f, (high - low) * .5f};
}

void SkinnedRenderer::draw(DrawList& list) {
    if (!mesh) return;
    Bounds b = bounds();
    list.figure(*mesh, materialOr("world"), bones, transform().position(), std::max(.01f, b.extents.y * 2), sortingOrder);
}

void SkinnedRenderer::describe(Types& types) {
    auto d = types.add<SkinnedRenderer, Renderer>("SkinnedRenderer");
    FIELD(d, mesh);
    FIELD(d, bones);
}

}  // namespace engine
