/*
 * Adds shifted, single-coloured copies of a graphic's triangles beneath it. The effects take the
 * mesh apart into a stream of loose triangles, let applyShadow lengthen it, and put it back. The
 * setters mark the graphic's vertices dirty, since a new colour or distance shows only once modify
 * has run again.
 */
#include "engine/ui/graphics/mesheffect.h"
#include "engine/scene/sceneobject.h"
#include "engine/ui/graphics/graphic.h"

namespace engine {

Graphic* MeshEffect::graphic() const { return get<Graphic>(); }
void MeshEffect::setVerticesDirty() {
    if (Graphic* g = graphic()) g->setVerticesDirty();
}
void MeshEffect::describe(Types& types) { types.add<MeshEffect, Component>("MeshEffect"); }

void ShadowEffect::setEffectColor(Color color) {
    effectColor_ = color;
    setVerticesDirty();
}
void ShadowEffect::setEffectDistance(vec2 distance) {
    effectDistance_ = distance;
    setVerticesDirty();
}
void ShadowEffect::setUseGraphicAlpha(bool on) {
    useGraphicAlpha_ = on;
    setVerticesDirty();
}

size_t ShadowEffect::applyShadow(std::vector<UiVertex>& stream, size_t from, vec2 offset) const {
    // The old end is fixed before the loop, which appends while it reads.
    size_t end = stream.size();
    Color32 color = toBytes(effectColor_);
    stream.reserve(end + end - from);
    for (size_t i = from; i < end; ++i) {
        stream.push_back(stream[i]);
        UiVertex& v = stream[i];
        v.position += vec3(offset, 0);
        // Both alphas are bytes, so the product is divided by 255: 128 over 100 gives 50.
        uint8_t alpha = useGraphicAlpha_ ? uint8_t(color.a * v.color.a / 255) : color.a;
        v.color = {color.r, color.g, color.b, alpha};
    }
    return end;
}

void ShadowEffect::modify(UiMesh& mesh) {
    auto stream = mesh.stream();
    applyShadow(stream, 0, effectDistance_);
    mesh.setStream(stream);
}
void ShadowEffect::describe(Types& types) {
    auto d = types.add<ShadowEffect, MeshEffect>("ShadowEffect");
    d.field("color", &ShadowEffect::effectColor_);
    d.field("distance", &ShadowEffect::effectDistance_);
    d.field("useGraphicAlpha", &ShadowEffect::useGraphicAlpha_);
}

void OutlineEffect::modify(UiMesh& mesh) {
    auto stream = mesh.stream();
    size_t from = 0;
    // Each pass starts at the unchanged copy that the one before left at the end. Six vertices
    // grow to 12, 18, 24 and 30: four shadows, then the picture.
    for (vec2 side : {vec2(1, 1), vec2(1, -1), vec2(-1, 1), vec2(-1, -1)}) from = applyShadow(stream, from, effectDistance_ * side);
    mesh.setStream(stream);
}
void OutlineEffect::describe(Types& types) { types.add<OutlineEffect, ShadowEffect>("OutlineEffect"); }

}  // namespace engine
