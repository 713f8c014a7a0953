/*
 * Lets an image build its mesh as usual, then hands mesh, material and texture to a renderer under
 * the pool of its canvas. That renderer is made when first needed and kept through place_.
 */
#include "ui/effects/opaqueimage.h"
#include "engine/scene/world.h"
#include "engine/ui/canvas.h"
#include "engine/ui/recttransform.h"

namespace Mirk {

CanvasRenderer& OpaqueRendererPool::Get(const RectTransform& rect) {
    SceneObject& made = world().create("opaquerenderer", &object(), *typeSlot<RectTransform>);
    auto& place = *RectTransform::of(made);
    // Pivot and size come before the position, which is that of the pivot.
    place.setPivot(rect.pivot());
    place.setSize(rect.size());
    place.setPosition(rect.position());
    return made.add<CanvasRenderer>();
}
void OpaqueRendererPool::describe(Types& types) { types.add<OpaqueRendererPool, Component>("OpaqueRendererPool"); }

CanvasRenderer* OpaqueImage::place() {
    // The pool is searched for only while there is no renderer yet. If none is found, the next
    // update tries again.
    auto* pool = !place_ && canvas() ? canvas()->object().getInChildren<OpaqueRendererPool>() : nullptr;
    if (pool) place_ = &pool->Get(rectTransform());
    return place_.get();
}
void OpaqueImage::updateGeometry() {
    Image::updateGeometry();
    UiMesh mesh = canvasRenderer().mesh();
    if (auto* renderer = place()) renderer->setMesh(mesh);
    // Its own renderer is emptied even without a pool, or the image would be drawn at its own
    // place in the order.
    canvasRenderer().clear();
}
void OpaqueImage::updateMaterial() {
    auto* renderer = place();
    if (!renderer) return;
    renderer->setMaterial(material());
    renderer->setTexture(mainTexture());
}
void OpaqueImage::onDisable() {
    Image::onDisable();
    if (place_) place_->clear();
}
void OpaqueImage::describe(Types& types) { types.add<OpaqueImage, Image>("OpaqueImage"); }

}  // namespace Mirk
