/*
 * Projects a point of the world onto the screen each frame and moves the element there. The target
 * is either a fixed point or a transform; a fixed point goes first, so following a transform has
 * to clear it.
 */
#include "ui/effects/uiworldfollower.h"
#include "engine/render/camera.h"
#include "engine/ui/canvas.h"
#include "engine/ui/recttransform.h"

namespace Mirk {

void UIWorldFollower::SetFollowTransform(Transform* followed) {
    followTransform_ = followed;
    point_.reset();
    enable(followed);
    // Placed at once, so that it needn't wait for the next late update at its old position.
    if (followed) onLate();
}

void UIWorldFollower::SetFollowPoint(vec3 point) {
    point_ = point;
    enable(true);
    onLate();
}

void UIWorldFollower::onLate() {
    Camera* camera = Camera::main();
    Canvas* canvas = Canvas::above(object());
    if (!camera || !canvas || (!point_ && !followTransform_)) return;
    const vec3 point = camera->worldToScreen(point_ ? *point_ : followTransform_->position());
    // Pixels become canvas units: at a scale factor of 2, pixel 800, 400 is the place 400, 200.
    const vec2 place = vec2(point) / canvas->scaleFactor();
    static_cast<RectTransform&>(transform()).setAnchoredPosition3D({place, 0});
    // Hidden by a scale of 0 rather than by disabling, so this method goes on running and can
    // bring it back.
    transform().setLocalScale(point.z < 0 || place.y < Lowest ? 0 : 1);
}

void UIWorldFollower::describe(Types& types) {
    auto d = types.add<UIWorldFollower, BaseBehaviour>("UIWorldFollower");
    FIELD(d, Lowest);
}

}  // namespace Mirk
