// Points on the screen and what they mean for a rectangle, seen through a camera, or directly (null) on an overlay.
// Nothing here needs an inverse matrix: rectangles may have no depth, or be closed.
#pragma once
#include <optional>
#include "engine/scene/transform.h"

namespace engine {

class Camera;
class RectTransform;
class SceneObject;

vec2 toScreen(vec3 worldPoint, Camera* camera);
vec2 middleOf(const SceneObject& element);  // where it is seen on the screen
Rect areaOf(const SceneObject& element);    // the box around it there; nothing for an object without a rectangle
bool covers(const Transform& transform, const Rect& area, vec2 screenPoint, Camera* camera);  // area: in its own space
bool covers(const RectTransform& rect, vec2 screenPoint, Camera* camera);

// The point of the rectangle's plane that lies under a screen point, in its own space. None for a closed one,
// or one seen from its edge.
std::optional<vec2> toLocal(const Transform& transform, vec2 screenPoint, Camera* camera);

}  // namespace engine
