/*
 * Converts between points on the screen, in the world and on an element's plane. Each conversion
 * takes a camera, or null when world coordinates are already pixels. The functions that take just
 * an element look up the event camera of its root canvas themselves, so elements on nested
 * canvases are seen as the root is.
 */
#include "engine/ui/events/screenpoint.h"
#include "engine/render/camera.h"
#include "engine/scene/sceneobject.h"
#include "engine/ui/canvas.h"
#include "engine/ui/recttransform.h"

namespace engine {

vec2 toScreen(vec3 worldPoint, Camera* camera) { return camera ? vec2(camera->worldToScreen(worldPoint)) : vec2(worldPoint); }

static Camera* cameraOf(const SceneObject& element) {
    Canvas* canvas = Canvas::above(element);
    return canvas ? canvas->rootCanvas().eventCamera() : nullptr;
}
vec2 middleOf(const SceneObject& element) {
    auto* rect = RectTransform::of(element);
    if (!rect) return toScreen(element.transform().position(), cameraOf(element));
    auto corners = rect->worldCorners();
    return toScreen((corners[0] + corners[2]) / 2.f, cameraOf(element));
}
Rect areaOf(const SceneObject& element) {
    auto* rect = RectTransform::of(element);
    if (!rect) return {};
    // Starts inside out, so that the first corner sets both ends.
    vec2 min(1e9f), max(-1e9f);
    for (vec3 corner : rect->worldCorners()) {
        const vec2 at = toScreen(corner, cameraOf(element));
        min = glm::min(min, at);
        max = glm::max(max, at);
    }
    return {min.x, min.y, max.x - min.x, max.y - min.y};
}

bool covers(const Transform& transform, const Rect& area, vec2 screenPoint, Camera* camera) {
    vec2 corners[4] = {{area.x, area.y}, {area.x + area.width, area.y}, {area.x + area.width, area.y + area.height}, {area.x, area.y + area.height}};
    for (vec2& corner : corners) {
        vec3 at = transform.toWorld(vec3(corner, 0));
        if (camera) {
            at = camera->worldToScreen(at);
            // A corner level with the camera or behind it has no usable place on the screen, so
            // the whole area counts as missed.
            if (at.z <= 0) return false;
        }
        corner = at;
    }
    // Inside, when it lies on the same side of all edges. A camera's numbers are rounded: what fills the screen must not miss its edge.
    constexpr float rounding = 0.01f;  // pixels
    int left = 0, right = 0;
    for (int i = 0; i < 4; ++i) {
        vec2 edge = corners[(i + 1) % 4] - corners[i], to = screenPoint - corners[i];
        // The cross product is the distance from the edge times its length, hence the slack is
        // scaled by the length too. On an edge 100 long, a point .005 outside gives -.5, within
        // the slack of 1.
        float side = edge.x * to.y - edge.y * to.x, slack = rounding * glm::length(edge);
        left += side >= -slack;
        right += side <= slack;
    }
    vec2 a = corners[2] - corners[0], b = corners[3] - corners[1];
    // Both turning directions are accepted, as an element may be mirrored. Diagonals without an
    // area between them mean a closed rectangle, whose zero sides would otherwise pass.
    return (left == 4 || right == 4) && a.x * b.y - a.y * b.x != 0;
}
bool covers(const RectTransform& rect, vec2 screenPoint, Camera* camera) { return covers(rect, rect.rect(), screenPoint, camera); }

std::optional<vec2> toLocal(const Transform& transform, vec2 screenPoint, Camera* camera) {
    const mat4& world = transform.world();
    vec3 right = world[0], up = world[1], normal = glm::cross(right, up), origin = world[3];
    Ray ray = camera ? camera->screenRay(screenPoint) : Ray{vec3(screenPoint, 0), {0, 0, 1}};
    float area = glm::dot(normal, normal), slope = glm::dot(ray.direction, normal);
    if (area == 0 || slope == 0) return {};
    vec3 to = ray.origin + ray.direction * (glm::dot(origin - ray.origin, normal) / slope) - origin;
    // Splits the offset into shares of right and up, without an inverse. With right (2, 0, 0), up
    // (0, 2, 0) and an offset of (6, 2, 0), the products are 48 and 16, the area is 16, and the
    // result is (3, 1).
    return vec2(glm::dot(glm::cross(to, up), normal), glm::dot(glm::cross(right, to), normal)) / area;
}

}  // namespace engine
