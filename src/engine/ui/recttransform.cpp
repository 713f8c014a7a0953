/*
 * Works out a rectangle from the parent's size, the anchors, the pivot and the size beyond the
 * anchors. Setters store their value and call changed; those that can alter the size go on to
 * tellSize, which informs the components here and then the children that stretch. Events of the
 * hierarchy raise the arrangement count and ask the parent for a new layout.
 */
#include "engine/ui/recttransform.h"
#include "engine/scene/sceneobject.h"
#include "engine/ui/layout/layout.h"
#include "engine/ui/messages.h"

namespace engine {

RectTransform* RectTransform::of(const SceneObject& object) {
    Transform& t = object.transform();
    return &t.type() == typeSlot<RectTransform> ? static_cast<RectTransform*>(&t) : nullptr;
}
RectTransform* RectTransform::above() const { return object().parent() ? of(*object().parent()) : nullptr; }

vec2 RectTransform::anchorPoint() const {
    RectTransform* parent = above();
    if (!parent) return vec2(0);
    Rect r = parent->rect();
    // The pivot picks the point between the anchors. In a parent 800 wide with its pivot in the
    // middle, r.x is -400, so anchors at 1 give 400.
    return vec2(r.x, r.y) + vec2(r.width, r.height) * (anchorMin() + (anchorMax() - anchorMin()) * pivot_);
}

void RectTransform::refreshLocal() const {
    RectTransform* parent = above();
    vec2 around = parent ? parent->size() : vec2(0);
    // With a parent 800 wide, anchors from 0 to 1 and a size_ of -40, this is 760 wide; a middle
    // pivot then puts the left side at -380.
    vec2 size = around * (anchorMax() - anchorMin()) + size_;
    rect_ = {-pivot_.x * size.x, -pivot_.y * size.y, size.x, size.y};
    vec2 place = anchorPoint() + at_;
    position_ = vec3(place, position_.z);
}

void RectTransform::reshaped() {
    changed();
    tellSize();
}

// Who stretches with this rectangle hears of it too.
void RectTransform::tellSize() {
    if (!awake() || size() == toldSize_) return;
    // Noted before sending, so a handler that leads back here with the same size ends at the check
    // above.
    toldSize_ = size();
    sendTo(object(), &Component::onRectChanged);
    // Counted by index against the present number of children, since handlers may add or remove
    // some.
    for (size_t i = 0; i < object().children().size(); ++i)
        if (auto* child = of(*object().children()[i]); child && child->anchorMin() != child->anchorMax()) child->tellSize();
}

void RectTransform::childrenChanged() const {
    rearranged();
    if (RectTransform* parent = above()) layoutLater(*parent);
}
void RectTransform::onEnable() {
    toldSize_ = size();
    childrenChanged();
    sendToDisabled(object(), &Component::onGroupChanged);
}
void RectTransform::onDisable() { childrenChanged(); }
// Called before and after the move, so that both the old and the new parent are laid out again.
void RectTransform::onParentChanging() { childrenChanged(); }
void RectTransform::onParentChanged() {
    childrenChanged();
    tellSize();
}
void RectTransform::onSiblingsChanged() { childrenChanged(); }

void RectTransform::setAnchors(vec2 min, vec2 max) {
    const vec4 anchors(min, max);
    if (std::exchange(anchors_, anchors) == anchors) return;
    reshaped();
}
void RectTransform::setPivot(vec2 pivot) {
    if (std::exchange(pivot_, pivot) == pivot) return;
    // The size doesn't depend on the pivot, so tellSize would find nothing new; this makes the
    // comparison fail.
    toldSize_ = vec2(-1);  // what it shows is made around its pivot
    reshaped();
}
void RectTransform::setAnchoredPosition(vec2 position) {
    if (at_ == position) return;
    at_ = position;
    changed();
}
void RectTransform::setAnchoredPosition3D(vec3 position) {
    at_ = vec2(position);
    position_.z = position.z;
    changed();
}
void RectTransform::setSizeDelta(vec2 size) {
    if (size_ == size) return;
    size_ = size;
    reshaped();
}
void RectTransform::setOffsets(vec2 min, vec2 max) {
    size_ = max - min;
    // Solves offsetMin for at_: offsets 10 and -10 give a size_ of -20 and, with a middle pivot,
    // an at_ of 0.
    at_ = min + size_ * pivot_;
    reshaped();
}
void RectTransform::setSize(int axis, float size) {
    vec2 both = this->size();
    both[axis] = size;
    setSize(both);
}
void RectTransform::setSize(vec2 size) {
    RectTransform* parent = above();
    // Takes off what the anchors span, which refreshLocal adds again: 300 wanted in a parent of
    // 800 with anchors from 0 to 1 is stored as -500.
    setSizeDelta(size - (parent ? parent->size() * (anchorMax() - anchorMin()) : vec2(0)));
}

std::array<vec3, 4> RectTransform::worldCorners() const {
    Rect r = rect();
    float right = r.x + r.width, top = r.y + r.height;
    return {toWorld({r.x, r.y, 0}), toWorld({r.x, top, 0}), toWorld({right, top, 0}), toWorld({right, r.y, 0})};
}

void RectTransform::setLocalPosition(vec3 position) { setAnchoredPosition3D({vec2(position) - anchorPoint(), position.z}); }

void RectTransform::describe(Types& types) {
    auto d = types.add<RectTransform, Transform>("RectTransform");
    d.field("anchors", &RectTransform::anchors_);
    d.field("pivot", &RectTransform::pivot_);
    d.field("at", &RectTransform::at_);
    d.field("size", &RectTransform::size_);
}

}  // namespace engine
