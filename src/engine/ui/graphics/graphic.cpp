/*
 * Turns changes to an element into work done later: setters and events raise a dirty flag and,
 * while the element is active, queue it with the ui. rebuild() then lowers the flags and passes
 * new geometry and material on to the CanvasRenderer that onWake() fetched. Pointer tests and
 * fades stand apart from this: a fade changes only the renderer's tint and needs no new mesh.
 */
#include "engine/ui/graphics/graphic.h"
#include "engine/scene/componentlist.h"
#include "engine/ui/canvas.h"
#include "engine/ui/canvasgroup.h"
#include "engine/ui/events/raycastfilter.h"
#include "engine/ui/graphics/mesheffect.h"
#include "engine/ui/layout/layout.h"
#include "engine/ui/recttransform.h"
#include "engine/ui/ui.h"

namespace engine {

RectTransform& Graphic::rectTransform() const { return static_cast<RectTransform&>(transform()); }
Rect Graphic::rect() const { return rectTransform().rect(); }
vec2 Graphic::pivot() const { return rectTransform().pivot(); }

Canvas* Graphic::canvas() const {
    // An empty canvas_ is looked up again even when canvasKnown_ is set, so an element without a
    // canvas searches on every call.
    if (!canvasKnown_ || !canvas_) {
        canvas_ = Canvas::above(object());
        canvasKnown_ = true;
    }
    return canvas_.get();
}

void Graphic::setColor(Color color) {
    if (color_ == color) return;
    color_ = color;
    setVerticesDirty();
}
void Graphic::setMaterial(Asset<Material> material) {
    if (material_ == material) return;
    material_ = std::move(material);
    setMaterialDirty();
}

void Graphic::setVerticesDirty() {
    // The flag is raised even while the element is inactive and nothing gets queued; onEnable()
    // marks everything again and queues it then.
    verticesDirty_ = true;
    if (activeAndEnabled()) ui().rebuildLater(*this);
}
void Graphic::setMaterialDirty() {
    materialDirty_ = true;
    if (activeAndEnabled()) ui().rebuildLater(*this);
}
void Graphic::setLayoutDirty() {
    if (activeAndEnabled()) layoutLater(rectTransform());
}
void Graphic::setAllDirty() {
    setLayoutDirty();
    setVerticesDirty();
    setMaterialDirty();
}

void Graphic::rebuild() {
    // A culled element keeps its flags, so the work is still owed when rebuild() runs after it has
    // come back into view.
    if (!renderer_ || renderer_->culled()) return;
    // The flag is lowered before the work, so a change made during updateGeometry() marks the
    // element afresh instead of being wiped out afterwards.
    if (std::exchange(verticesDirty_, false)) updateGeometry();
    if (std::exchange(materialDirty_, false)) updateMaterial();
}

void Graphic::updateGeometry() {
    // One mesh serves every graphic, so neither populate() nor an effect may enter
    // updateGeometry() again before setMesh() has swapped it. It comes back with some renderer's
    // old vertices and has to be cleared before use.
    static UiMesh& mesh = *new UiMesh;  // its memory goes round: each renderer leaves its old one behind
    mesh.clear();
    // A rectangle of negative size gets no vertices from populate(), but the effects still run and
    // setMesh() still replaces the old mesh.
    if (rect().width >= 0 && rect().height >= 0) populate(mesh);
    for (Component* c : object().components())
        if (c->enabled())
            if (void* effect = c->type().cast(c, &typeSlot<MeshEffect>)) static_cast<MeshEffect*>(effect)->modify(mesh);
    renderer_->setMesh(mesh);
}
void Graphic::updateMaterial() {
    renderer_->setMaterial(material());
    renderer_->setTexture(mainTexture());
}
void Graphic::populate(UiMesh& mesh) {
    Rect r = rect();
    mesh.quad({r.x, r.y}, {r.x + r.width, r.y + r.height}, toBytes(color_));
}

void Graphic::setClip(const Rect* rect) {
    if (renderer_) renderer_->setClip(rect ? std::optional(*rect) : std::nullopt);
}

bool Graphic::raycast(vec2 screenPoint, Camera* camera) const {
    for (const SceneObject* o = &object(); o; o = o->parent())
        for (Component* c : o->components())
            if (c->enabled())
                if (void* filter = c->type().cast(c, &typeSlot<RaycastFilter>))
                    if (!static_cast<RaycastFilter*>(filter)->accepts(screenPoint, camera)) return false;
    return groupState(object()).blocksRaycasts;
}

void Graphic::fadeTo(Color tint, float seconds, bool scaled) {
    // The running fade ends first, even if the tint is already reached, or it would carry the
    // colour away again.
    stopRoutine(fade_);
    if (!renderer_ || renderer_->color() == tint) return;
    // Zero seconds must not reach fading(): its loop would not run once and the colour would stay
    // as it was.
    if (seconds <= 0 || !activeAndEnabled()) renderer_->setColor(tint);
    else fade_ = startRoutine(fading(renderer_->color(), tint, seconds, scaled));
}
void Graphic::fadeAlphaTo(float alpha, float seconds, bool scaled) {
    if (!renderer_) return;
    Color tint = renderer_->color();
    tint.a = alpha;
    fadeTo(tint, seconds, scaled);
}
Routine Graphic::fading(Color from, Color to, float seconds, bool scaled) {
    float passed = 0;
    while (passed < seconds) {
        co_await nextFrame();
        passed += scaled ? time.delta : time.unscaledDelta;
        renderer_->setColor(lerp(from, to, passed / seconds));
    }
}

void Graphic::onWake() {
    if (!RectTransform::of(object())) throw std::logic_error(object().path() + " shows ui, so it needs a rectangle");
    renderer_ = &object().getOrAdd<CanvasRenderer>();
    renderer_->graphic_ = this;
}
void Graphic::onEnable() {
    canvasKnown_ = false;
    setAllDirty();
}
void Graphic::onDisable() {
    if (renderer_) renderer_->clear();
    verticesDirty_ = true;
}
void Graphic::onRectChanged() {
    setVerticesDirty();
    setLayoutDirty();
}
void Graphic::onParentChanged() {
    canvasKnown_ = false;
    setAllDirty();
}
void Graphic::onCanvasChanged() {
    canvasKnown_ = false;
    setVerticesDirty();
}

void Graphic::describe(Types& types) {
    auto d = types.add<Graphic, Component>("Graphic");
    d.field("color", &Graphic::color_);
    d.field("material", &Graphic::material_);
    d.field("raycastTarget", &Graphic::raycastTarget_);
}

}  // namespace engine
