/*
 * Enters the classes of the renderer into the type table that the caller hands in, by way of the
 * describe function of each.
 */
#include "engine/render/camera.h"
#include "engine/render/foreground.h"
#include "engine/render/light.h"
#include "engine/render/linerenderer.h"
#include "engine/render/meshrenderer.h"
#include "engine/render/particlesystem.h"
#include "engine/render/render.h"
#include "engine/render/shadow.h"
#include "engine/render/skinnedrenderer.h"
#include "engine/render/sky.h"
#include "engine/render/spriterenderer.h"
#include "engine/render/trailrenderer.h"

namespace engine {

void describeRender(Types& types) {
    Camera::describe(types);
    // Stands ahead of TrailRenderer, whose describe names Renderer as its base.
    Renderer::describe(types);
    MeshRenderer::describe(types);
    SkinnedRenderer::describe(types);
    SpriteRenderer::describe(types);
    LineRenderer::describe(types);
    TrailRenderer::describe(types);
    ParticleSystem::describe(types);
    Light::describe(types);
    Shadow::describe(types);
    Sky::describe(types);
    Foreground::describe(types);
}

}  // namespace engine
