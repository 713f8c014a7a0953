/*
 * Renders the world's cameras into a texture of half the size, blurs it and fades it in above
 * them. Starting and stopping flip the wanted state and restart one fade routine, which goes on
 * from the present alpha. Once the picture is opaque, the cameras get an empty layer mask; their
 * own masks are kept and put back before a new capture, a fade out or the end.
 */
#include "ui/effects/uiblur.h"
#include "engine/device/input.h"
#include "engine/render/camera.h"
#include "engine/render/glname.h"
#include "engine/render/material.h"
#include "engine/render/render.h"
#include "foundation/scene/layers.h"

namespace Mirk {

void UIBlur::StartBlur() {
    if (std::exchange(wanted_, true)) return;
    Canvas& below = ScreenSpaceCanvas::Get(PanelLayer::BlurredWorld, false, false);
    canvas_ = CanvasUse(below);
    object().setParent(&below.object(), false);
    object().setActive(true);
    resized_ = input().onResized.add([this] {
        // Each further change of size starts the wait again, so only the size at which the window
        // comes to rest is captured.
        stopRoutine(again_);
        again_ = startRoutine(captureAgain());
    });
    stopRoutine(running_);
    running_ = startRoutine(fade());
}
void UIBlur::StopBlur() {
    if (!std::exchange(wanted_, false)) return;
    resized_.end();
    stopRoutine(again_);
    // The world has to be drawn again before the picture in front of it turns transparent.
    coverWorld(false);
    stopRoutine(running_);
    running_ = startRoutine(fade());
}

// Half the size is enough for what is blurred anyway. The ui itself stays out of the picture.
Routine UIBlur::capture() {
    if (!engine::contextPresent()) co_return;  // a run that draws nothing
    co_await endOfFrame();
    if (!engine::contextPresent()) co_return;  // a run that draws nothing
    // Covered cameras have the mask 0 and would leave the new picture empty.
    coverWorld(false);
    picture_ = RenderTexture::temporary(renderer().width() / 2, renderer().height() / 2);
    for (auto& camera : std::vector(Camera::all())) {
        if (!camera || camera->target() || camera->layers == Layers::UI_LAYERMASK) continue;
        camera->setTarget(picture_);
        camera->render();
        camera->setTarget(nullptr);
    }
    applyBlur(0);
    applyBlur(1);
    BackgroundTexture->setTexture(picture_);
    // During the first fade in alpha_ is still below 1, and fade() covers the world at its end.
    // After a change of size alpha_ may be 1 already, so it is done here.
    coverWorld(wanted_ && alpha_ == 1);
}
Routine UIBlur::captureAgain() {  // once: while the window's edge is dragged, each frame has another size
    co_await realSeconds(0.1);
    co_await capture();
}
void UIBlur::coverWorld(bool on) {
    // The list is emptied while the masks are put back, so a second call does nothing. Switching
    // on also passes through here first, so that a mask of 0 is never kept as a camera's own.
    for (auto& [camera, layers] : std::exchange(covered_, {}))
        if (camera) camera->layers = layers;
    if (!on) return;
    for (auto& camera : Camera::all()) {
        if (camera->target() || camera->layers == Layers::UI_LAYERMASK) continue;
        covered_.emplace_back(camera, camera->layers);
        camera->layers = 0;
    }
}
void UIBlur::applyBlur(int offset) {
    static auto* material = new Asset<Material>(Material::make("blur"));
    for (int pass = 0; pass < 3; ++pass) {
        // Pass 0 ignores the offset. With blurSize 3 the first round runs at 3, 3, 3 and the
        // second at 3, 4, 4.
        float size = blurSize + float(pass ? offset : 0);
        (*material)->set("_Parameter", vec4(size, -size, 0, 0));
        // A pass can't read the texture that it writes, so each one gets a new target, which then
        // becomes the picture.
        auto next = RenderTexture::temporary(int(picture_->size().x), int(picture_->size().y), false);
        renderer().blit(*picture_, next.get(), material->get(), pass);
        picture_ = next;
    }
}

Routine UIBlur::fade() {
    // A start during the fade out finds the old picture still there and uses it again.
    if (wanted_ && !picture_) {
        co_await capture();
    }
    // Comparing floats for equality works here because the clamp ends at exactly 0 or 1.
    while (alpha_ != float(wanted_)) {
        alpha_ = clamp01(alpha_ + (wanted_ ? 1 : -1) * time.unscaledDelta / FadeDuration);
        BackGround->setAlpha(alpha_);
        co_await nextFrame();
    }
    // Without a picture, as in a run without a context, the cameras keep their layers.
    if (wanted_) coverWorld(bool(picture_));
    else object().setActive(false);
}
void UIBlur::onDisable() {
    wanted_ = false;
    coverWorld(false);
    alpha_ = 0;
    BackGround->setAlpha(0);
    BackgroundTexture->setTexture(nullptr);
    picture_ = nullptr;
    canvas_.Release();
}

void UIBlur::describe(Types& types) {
    auto d = types.add<UIBlur, MirkSingletonBehaviour, ISingleton>("UIBlur");
    FIELD(d, BackGround);
    FIELD(d, BackgroundTexture);
    FIELD(d, blurSize);
}

}  // namespace Mirk
