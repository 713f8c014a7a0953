// PostRenderLuminance: a colder, darker picture of its camera, in which only bright things keep their colours, and whatever
// lies on the layer "Home": the archer, the tower and the arrows. It costs nothing while Blend is 0.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "engine/render/camera.h"
#include "engine/render/material.h"

namespace Mirk {

class PostRenderLuminance final : public BaseBehaviour {
public:
    float Blend = 1;                           // 0: the picture as it is

    void onBeforeRender(Camera& camera) override;
    void onAfterRender(Camera& camera) override;
    void onDisable() override { scene_ = cold_ = nullptr; }
    static void describe(Types&);

private:
    enum class Step { Resting, DrawsAll, DrawsHome };
    void makeTextures(vec2 size);

    Step step_{};
    Asset<RenderTexture> scene_, cold_, shown_;  // as it is; cold, with the same depth; where the camera draws to
    Asset<Material> material_;
};

}  // namespace Mirk
