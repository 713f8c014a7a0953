/*
 * Keeps place, rotation and scale relative to the parent, and works out the world matrix when it
 * is asked for. A setter marks the transform and all below it as stale, and reports those that are
 * watched. world() then refreshes upwards as far as needed and raises the version.
 */
#include "engine/scene/transform.h"
#include "engine/scene/sceneobject.h"

namespace engine {

// Stopping at a stale transform is right because all below is stale already: world() refreshes the
// parents before it clears its own mark. Several moves between two reads thus cost one walk and
// one report.
void Transform::changed() {
    if (stale_) return;
    stale_ = true;
    report();
    for (SceneObject* child : object().children()) child->transform().changed();
}

// Reports at once: a transform that is stale already would not be reported by changed() until
// somebody has asked for its world().
void Transform::watch() {
    watched_ = true;
    report();
}
void Transform::report() {
    if (watched_) moved().push_back(handle().slot);
}
std::vector<uint32_t>& Transform::moved() {
    static auto* moved = new std::vector<uint32_t>;
    return *moved;
}

const mat4& Transform::world() const {
    if (!stale_) return world_;
    // First, since it may rewrite position_, which goes into the matrix below.
    refreshLocal();
    mat4 local = glm::mat4_cast(rotation_);
    local[0] *= scale_.x;
    local[1] *= scale_.y;
    local[2] *= scale_.z;
    local[3] = vec4(position_, 1);
    Transform* above = parent();
    world_ = above ? above->world() * local : local;
    stale_ = false;
    ++version_;
    return world_;
}

void Transform::setLocalPosition(vec3 position) {
    position_ = position;
    changed();
}
void Transform::setLocalRotation(quat rotation) {
    rotation_ = rotation;
    changed();
}
void Transform::setLocalScale(vec3 scale) {
    scale_ = scale;
    changed();
}

// Put together from the rotations alone, so scales in the matrix can't distort it.
quat Transform::rotation() const {
    quat r = rotation_;
    for (Transform* t = parent(); t; t = t->parent()) r = t->rotation_ * r;
    return r;
}
vec3 Transform::scale() const {
    vec3 s = scale_;
    for (Transform* t = parent(); t; t = t->parent()) s *= t->scale_;
    return s;
}
vec3 Transform::toLocal(vec3 point) const {
    // Step by step, so that a scale of 0 (a closed panel) gives 0 and no division by it.
    Transform* above = parent();
    vec3 p = above ? above->toLocal(point) : point;
    // Undoes world() in reverse order: with position 1 and scale 2 on x, a point at 3 gives (3 -
    // 1) / 2 = 1.
    p = glm::inverse(rotation_) * (p - localPosition());
    for (int i = 0; i < 3; ++i) p[i] = scale_[i] != 0 ? p[i] / scale_[i] : 0;
    return p;
}
void Transform::setPosition(vec3 position) {
    Transform* above = parent();
    setLocalPosition(above ? above->toLocal(position) : position);
}
void Transform::setRotation(quat rotation) {
    Transform* above = parent();
    // The world rotation is above * local, so the parent's inverse goes on the left.
    setLocalRotation(above ? glm::inverse(above->rotation()) * rotation : rotation);
}
void Transform::lookAt(vec3 point, vec3 up) { setRotation(lookRotation(point - position(), up)); }

Transform* Transform::parent() const {
    SceneObject* above = object().parent();
    return above ? &above->transform() : nullptr;
}
void Transform::setParent(Transform* parent, bool keepWorld) { object().setParent(parent ? &parent->object() : nullptr, keepWorld); }
int Transform::childCount() const { return int(object().children().size()); }
Transform& Transform::child(int index) const { return object().children().at(size_t(index))->transform(); }
Transform* Transform::find(std::string_view path) const {
    SceneObject* found = object().find(path);
    return found ? &found->transform() : nullptr;
}

// Filling these fields goes past the setters; onFieldsSet() marks the transform as stale
// afterwards.
void Transform::describe(Types& types) {
    auto d = types.add<Transform, Component>("Transform");
    d.field("position", &Transform::position_);
    d.field("rotation", &Transform::rotation_);
    d.field("scale", &Transform::scale_);
}

}  // namespace engine
