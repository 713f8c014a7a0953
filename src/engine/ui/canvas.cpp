/*
 * Works out the rectangle of a canvas from its mode, its target size in pixels, its scale factor
 * and its camera, and writes it into the object's RectTransform. The setters store their value
 * first and place the canvas only when it is awake; otherwise the first placing is left to
 * enabling. Elements find their canvas by walking up the parents, so enabling, disabling and a new
 * scale factor are told to all components below.
 */
#include "engine/ui/canvas.h"
#include <cmath>
#include "engine/render/camera.h"
#include "engine/render/render.h"
#include "engine/ui/graphics/canvasdrawing.h"
#include "engine/ui/messages.h"
#include "engine/ui/recttransform.h"
#include "engine/ui/ui.h"

namespace engine {

Canvas::Canvas() : drawing_(std::make_unique<CanvasDrawing>()) {}
Canvas::~Canvas() = default;

// Disabled canvases are skipped, so what lies below one belongs to the next one further up.
Canvas* Canvas::above(const SceneObject& object) {
    for (const SceneObject* o = &object; o; o = o->parent())
        for (Component* c : o->components())
            if (&c->type() == typeSlot<Canvas> && c->activeAndEnabled()) return static_cast<Canvas*>(c);
    return nullptr;
}
bool Canvas::root() const { return !object().parent() || !above(*object().parent()); }

// The search starts at the parent: from the object itself it would find this canvas again, and the
// recursion would not end.
const Canvas& Canvas::rootCanvas() const {
    Canvas* outer = object().parent() ? above(*object().parent()) : nullptr;
    return outer ? outer->rootCanvas() : *this;
}
// The place in the ui's list; a canvas that isn't in it gets the length of the list, behind all
// others.
int Canvas::renderOrder() const {
    auto& all = ui().canvases();
    return int(std::find(all.begin(), all.end(), Ref(const_cast<Canvas*>(this))) - all.begin());
}
bool Canvas::onScreen() const { return mode_ == CanvasMode::Overlay || (mode_ == CanvasMode::Camera && !camera_); }

// Only a canvas in the world gets as far as the main camera, since a camera canvas without a
// camera counts as on screen.
Camera* Canvas::eventCamera() const { return onScreen() ? nullptr : camera_ ? camera_.get() : Camera::main(); }

vec2 Canvas::targetSize() const {
    return mode_ != CanvasMode::Overlay && camera_ ? camera_->size() : vec2(renderer().width(), renderer().height());
}

void Canvas::place() {
    auto* rect = RectTransform::of(object());
    // Nested canvases and those in the world keep the rectangle that they were given.
    if (mode_ == CanvasMode::World || !rect || !root()) return;
    vec2 pixels = targetSize();
    // With 1920 by 1080 pixels and a scale factor of 2 the canvas is 960 by 540 units large,
    // scaled by 2, with its centre at (960, 540).
    Place wanted{.size = pixels / scaleFactor_, .position = vec3(pixels / 2.f, 0), .scale = scaleFactor_};
    if (mode_ == CanvasMode::Camera && camera_) {
        const Transform& eye = camera_->transform();
        // The height that the camera sees at the plane: with a field of view of 90 degrees and a
        // distance of 100 it is 200. Scaled by height / pixels.y, the canvas fills just that,
        // whatever its scale factor.
        float height = 2 * (camera_->orthographic ? camera_->orthographicSize : planeDistance_ * std::tan(camera_->fieldOfView * radians / 2));
        wanted.scale *= height / pixels.y;
        wanted.rotation = eye.rotation();
        wanted.position = eye.position() + wanted.rotation * vec3(0, 0, planeDistance_);
    }
    // The version tells whether somebody else has moved the transform since; then it is written
    // again, even if the wanted place is the same.
    if (wanted == placed_ && rect->version() == version_) return;  // all below would have to be worked out again
    // The pivot goes to the middle first, because the wanted position is that of the centre.
    rect->setPivot(vec2(.5f));
    rect->setSizeDelta(wanted.size);
    rect->setLocalScale(wanted.scale);
    rect->setRotation(wanted.rotation);
    rect->setPosition(wanted.position);
    placed_ = wanted;
    // Read after the setters, so that their own changes don't count as somebody else's.
    version_ = rect->version();
}

void Canvas::setMode(CanvasMode mode) {
    mode_ = mode;
    if (awake()) place();
}
void Canvas::setScaleFactor(float factor) {
    // Written this way round it turns away NaN as well as zero and negative factors; place()
    // divides by it.
    if (!(factor > 0) || scaleFactor_ == factor) return;
    scaleFactor_ = factor;
    if (!awake()) return;
    // Placed before the others are told, so that their hooks find the new size.
    place();
    sendBelow(object(), &Component::onCanvasChanged);  // texts are drawn for one size in pixels
}
void Canvas::setPixelsPerUnit(float pixels) { pixelsPerUnit_ = pixels; }
void Canvas::setPlaneDistance(float distance) {
    planeDistance_ = distance;
    if (awake()) place();
}
void Canvas::setCamera(Camera* camera) {
    camera_ = camera;
    if (awake()) place();
}

void Canvas::onEnable() {
    ui().add(*this);
    RectTransform::rearranged();
    place();
    sendBelow(object(), &Component::onCanvasChanged);
}
void Canvas::onDisable() {
    ui().remove(*this);
    RectTransform::rearranged();
    sendBelow(object(), &Component::onCanvasChanged);
}

void Canvas::describe(Types& types) {
    types.enumeration<CanvasMode>("CanvasMode", {{"overlay", CanvasMode::Overlay}, {"camera", CanvasMode::Camera}, {"world", CanvasMode::World}});
    auto d = types.add<Canvas, Component>("Canvas");
    d.field("mode", &Canvas::mode_);
    d.field("order", &Canvas::order_);
    d.field("scaleFactor", &Canvas::scaleFactor_);
    d.field("pixelsPerUnit", &Canvas::pixelsPerUnit_);
    d.field("planeDistance", &Canvas::planeDistance_);
    d.field("camera", &Canvas::camera_);
}

}  // namespace engine
