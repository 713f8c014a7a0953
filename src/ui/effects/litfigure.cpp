/*
 * Draws the parts of a figure a second time, alone and on a transparent ground, into a texture
 * that the RawImage beside it shows. Show moves the parts to LIT_LAYER and starts the routine,
 * which borrows the main camera once a frame. The next Show undoes all this before it begins anew.
 */
#include "ui/effects/litfigure.h"
#include "engine/render/camera.h"
#include "engine/render/glname.h"
#include "engine/render/render.h"
#include "engine/ui/graphics/image.h"
#include "foundation/scene/layers.h"

namespace Mirk {

// What has a layer of its own is there to be hit, not to be seen.
static void gather(SceneObject& object, std::vector<Ref<SceneObject>>& parts) {
    // A child is looked at even if its parent has a layer of its own.
    if (object.layer() == Layers::DEFAULT_LAYER) parts.emplace_back(&object);
    for (SceneObject* child : object.children()) gather(*child, parts);
}

void LitFigure::Show(SceneObject* figure) {
    if (!figure && parts_.empty()) return;
    // The routine stops before the picture is dropped, or it could make a new one and switch the
    // image on again.
    stopRoutine(drawing_);
    // Only parts from DEFAULT_LAYER were gathered, so that is where each goes back. A part may
    // have been destroyed in the meantime.
    for (auto& part : std::exchange(parts_, {}))
        if (part) part->setLayer(Layers::DEFAULT_LAYER);
    get<RawImage>()->enable(false);
    picture_ = nullptr;
    if (!figure || !engine::contextPresent()) return;
    gather(*figure, parts_);
    for (auto& part : parts_) part->setLayer(Layers::LIT_LAYER);
    drawing_ = startRoutine(draw());
}

Routine LitFigure::draw() {
    while (true) {
        co_await endOfFrame();
        Camera* camera = Camera::main();
        if (!camera) continue;
        const int width = renderer().width(), height = renderer().height();
        // The texture is kept from frame to frame and made anew only when the size of the screen
        // changes.
        if (!picture_ || picture_->size() != vec2(width, height)) picture_ = std::make_shared<RenderTexture>(width, height, true, renderer().samples());
        // The camera is the one that draws the world, so whatever is changed for this picture is
        // put back right after it.
        const auto layers = std::exchange(camera->layers, GetMask(Layers::LIT_LAYER));
        const auto clear = std::exchange(camera->clearFlags, ClearFlags::Color);
        const auto background = std::exchange(camera->background, Color{0, 0, 0, 0});
        const auto target = camera->target();
        camera->setTarget(picture_);
        camera->render();
        camera->setTarget(target);
        camera->layers = layers;
        camera->clearFlags = clear;
        camera->background = background;
        picture_->resolve();
        get<RawImage>()->setTexture(picture_);
        // The image is switched on only now, when there is a finished picture in it.
        get<RawImage>()->enable(true);
    }
}

}  // namespace Mirk
