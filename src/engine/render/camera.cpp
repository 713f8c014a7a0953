/*
 * Works out a camera's matrices and carries points between world, viewport and screen with them.
 * The frustum, the rays and the points all go through view() and projection(), where a matrix that
 * was set replaces the one made from the transform and the fields, so they agree with each other.
 * Enabling and disabling enter the camera in the renderer's list, which all() and main() read.
 */
#include "engine/render/camera.h"
#include <sstream>
#include <glm/gtc/matrix_transform.hpp>
#include "engine/render/render.h"
#include "engine/scene/sceneobject.h"

namespace engine {

Frustum::Frustum(const mat4& viewProjection) {
    mat4 rows = glm::transpose(viewProjection);
    for (int i = 0; i < 6; ++i) {
        // Clip space keeps -w <= x <= w, and likewise y and z: even planes are w + x >= 0, odd
        // ones w - x >= 0.
        vec4 plane = rows[3] + rows[i / 2] * (i % 2 ? -1.f : 1.f);
        planes_[i] = plane / std::max(1e-12f, glm::length(vec3(plane)));
    }
}
// Drops a box only when it lies wholly outside one plane, so one near a corner of the picture may
// pass without being visible.
bool Frustum::sees(const Bounds& b) const {
    for (const vec4& plane : planes_)
        if (glm::dot(vec3(plane), b.center) + plane.w < -glm::dot(glm::abs(vec3(plane)), b.extents)) return false;
    return true;
}

Camera* Camera::main() {
    for (auto& camera : all())
        if (camera && camera->isMain) return camera.get();
    return nullptr;
}
const std::vector<Ref<Camera>>& Camera::all() { return renderer().cameras(); }

// Names replace whatever `layers` held: layers 0 and 3 give 1 + 8 = 9. An empty `only` leaves it
// alone.
void Camera::onFieldsSet() {
    if (only.empty()) return;
    layers = 0;
    std::istringstream names(only);
    for (std::string name; names >> name;) {
        int layer = engine::layers().named(name);
        if (layer < 0) throw std::runtime_error("there is no layer " + name);
        layers |= 1u << layer;
    }
}

void Camera::onEnable() { renderer().add(*this); }
void Camera::onDisable() { renderer().remove(*this); }

vec2 Camera::size() const {
    return target_ ? target_->size() : vec2(renderer().width(), renderer().height());
}

void Camera::render() { renderer().drawCamera(*this); }

mat4 Camera::view() const {
    if (view_) return *view_;
    // The scale of what carries the camera doesn't matter.
    quat turn = glm::inverse(transform().rotation());
    // translate() multiplies on the right, so points are first moved, then turned.
    return glm::translate(glm::mat4_cast(turn), -transform().position());
}

mat4 Camera::projection() const {
    if (projection_) return *projection_;
    float ratio = aspect();
    // NO means depth from -1 to 1, which Frustum and screenRay() count on.
    if (!orthographic) return glm::perspectiveLH_NO(fieldOfView * radians, ratio, nearPlane, farPlane);
    float h = orthographicSize;
    return glm::orthoLH_NO(-h * ratio, h * ratio, -h, h, nearPlane, farPlane);
}

vec3 Camera::worldToViewport(vec3 point) const {
    vec4 seen = view() * vec4(point, 1), clip = projection() * seen;
    // A point level with the eye would divide by zero.
    float w = std::abs(clip.w) < 1e-6f ? 1e-6f : clip.w;
    return {clip.x / w * .5f + .5f, clip.y / w * .5f + .5f, seen.z};
}
vec3 Camera::worldToScreen(vec3 point) const {
    vec3 p = worldToViewport(point);
    return {vec2(p) * size(), p.z};
}

vec3 Camera::screenToWorld(vec3 point) const {
    Ray ray = screenRay(vec2(point));
    mat4 v = view();
    vec4 start = v * vec4(ray.origin, 1), along = v * vec4(ray.direction, 0);
    // point.z is depth, not length along the slanted ray. With the start at 0.3 and along.z at
    // 0.8, depth 10 needs (10 - 0.3) / 0.8 = 12.125.
    return ray.origin + ray.direction * ((point.z - start.z) / along.z);
}

Ray Camera::screenRay(vec2 point) const {
    vec2 at = screenToViewport(point) * 2.f - 1.f;
    mat4 back = glm::inverse(projection() * view());
    // The same pixel on the near and the far plane; their line is the ray, with or without
    // perspective.
    vec4 near = back * vec4(at, -1, 1), far = back * vec4(at, 1, 1);
    vec3 from = vec3(near) / near.w, to = vec3(far) / far.w;
    return {from, glm::normalize(to - from)};
}

void Camera::describe(Types& types) {
    types.enumeration<ClearFlags>("ClearFlags", {{"Color", ClearFlags::Color}, {"Depth", ClearFlags::Depth}, {"Nothing", ClearFlags::Nothing}});
    auto d = types.add<Camera, Component>("Camera");
    FIELD(d, fieldOfView);
    FIELD(d, orthographic);
    FIELD(d, orthographicSize);
    FIELD(d, nearPlane);
    FIELD(d, farPlane);
    FIELD(d, clearance);
    FIELD(d, clearFlags);
    FIELD(d, background);
    FIELD(d, layers);
    FIELD(d, only);
    FIELD(d, eventMask);
    FIELD(d, order);
    FIELD(d, isMain);
}

}  // namespace engine
