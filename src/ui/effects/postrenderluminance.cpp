/*
 * Sends the camera's picture into a texture, makes the cold one from it, draws home over that and
 * brings the result to the camera's own target. step_ leads through this, since the second drawing
 * calls the same two hooks again.
 */
#include "ui/effects/postrenderluminance.h"
#include "engine/render/render.h"
#include "foundation/scene/layers.h"

namespace Mirk {

void PostRenderLuminance::onBeforeRender(Camera& camera) {
    if (step_ == Step::DrawsHome) return;
    // Without a blend the camera draws straight to its target, and the textures are given up.
    // step_ stays at rest, so onAfterRender does nothing either.
    if (Blend <= 0) {
        scene_ = cold_ = nullptr;
        return;
    }
    step_ = Step::DrawsAll;
    makeTextures(camera.size());
    shown_ = camera.target();
    camera.setTarget(scene_);
}

// Home is drawn a second time over the cold picture. It has the depth of the first one: whoever stands before it still does.
void PostRenderLuminance::onAfterRender(Camera& camera) {
    if (step_ != Step::DrawsAll) return;
    scene_->resolve();
    if (!material_) material_ = Material::make("luminance");
    material_->set("_Parameter", Blend);
    renderer().blit(*scene_, cold_.get(), material_.get());

    // Set before render, so that both hooks leave the inner drawing alone.
    step_ = Step::DrawsHome;
    auto layers = std::exchange(camera.layers, camera.layers & GetMask(Layers::HOME_LAYER, Layers::LIGHT_LAYER));
    // Clearing would wipe out the cold picture and the depth that home is tested against.
    auto clear = std::exchange(camera.clearFlags, ClearFlags::Nothing);
    camera.setTarget(cold_);
    camera.render();
    camera.layers = layers;
    camera.clearFlags = clear;
    // The target is given back before the last blit, which goes to it.
    camera.setTarget(std::exchange(shown_, nullptr));
    step_ = Step::Resting;

    cold_->resolve();
    renderer().blit(*cold_, camera.target().get());
}

void PostRenderLuminance::makeTextures(vec2 size) {
    int samples = renderer().samples();
    if (scene_ && scene_->size() == size && scene_->samples() == samples) return;
    scene_ = std::make_shared<RenderTexture>(int(size.x), int(size.y), true, samples);
    cold_ = std::make_shared<RenderTexture>(int(size.x), int(size.y), false, samples);
    // Both are made together, as they share one depth and must agree in size and samples.
    cold_->shareDepth(scene_.get());
}

void PostRenderLuminance::describe(Types& types) {
    auto d = types.add<PostRenderLuminance, BaseBehaviour>("PostRenderLuminance");
    FIELD(d, Blend);
}

}  // namespace Mirk
