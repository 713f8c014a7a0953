/*
 * Stores the mesh, material, texture, tint and clipping of one element and gathers in changed_
 * whether they differ from what was there before. The flag is only raised here, not lowered, so
 * several setters may run in any order before it is read. Enabling and disabling also tell
 * RectTransform that the arrangement is out of date.
 */
#include "engine/ui/graphics/canvasrenderer.h"
#include "engine/ui/graphics/graphic.h"
#include "engine/ui/recttransform.h"

namespace engine {

void CanvasRenderer::setMesh(UiMesh& mesh) {
    // The swap hands the caller the former mesh along with its memory. An empty mesh returns
    // below, so bounds_ then still describes the previous one.
    std::swap(mesh_, mesh);
    changed_ = true;
    auto& vertices = mesh_.vertices();
    if (vertices.empty()) return;
    vec2 min = vertices[0].position, max = min;
    for (auto& v : vertices) {
        min = glm::min(min, vec2(v.position));
        max = glm::max(max, vec2(v.position));
    }
    bounds_ = {min.x, min.y, max.x - min.x, max.y - min.y};
}
void CanvasRenderer::clear() {
    changed_ |= !mesh_.empty();
    mesh_.clear();
}
void CanvasRenderer::setMaterial(Asset<Material> material) {
    changed_ |= !(material_ == material);
    material_ = std::move(material);
}
void CanvasRenderer::setTexture(Asset<Texture> texture) {
    changed_ |= !(texture_ == texture);
    texture_ = std::move(texture);
}
void CanvasRenderer::setColor(Color color) {
    changed_ |= color_ != color;
    color_ = color;
}
void CanvasRenderer::setClip(std::optional<Rect> rect) {
    changed_ |= clip_ != rect;
    clip_ = rect;
}

void CanvasRenderer::onEnable() {
    groupChanged_ = true;
    RectTransform::rearranged();
}
void CanvasRenderer::onDisable() {
    depth_ = -1;
    RectTransform::rearranged();
}
void CanvasRenderer::onGroupChanged() { groupChanged_ = true; }

void CanvasRenderer::describe(Types& types) {
    auto d = types.add<CanvasRenderer, Component>("CanvasRenderer");
    d.field("color", &CanvasRenderer::color_);
}

}  // namespace engine
