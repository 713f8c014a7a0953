#include "ui/effects/uiworldfollower.h"
#include "engine/render/camera.h"
#include "engine/ui/canvas.h"
#include "engine/ui/recttransform.h"

namespace Mirk {

void UIWorldFollower::SetFollowTransform(Transform* followed) {
    followTransform_ = followed;
    enable(followed);
    if (followed) onLate();
}

void UIWorldFollower::onLate() {
    Camera* camera = Camera::main();
    Canvas* canvas = Canvas::above(object());
    if (!camera || !canvas || !followTransform_) return;
    vec3 point = camera->worldToScreen(followTransform_->position());
    static_cast<RectTransform&>(transform()).setAnchoredPosition3D({vec2(point) / canvas->scaleFactor(), 0});
    transform().setLocalScale(point.z < 0 ? 0 : 1);
}

}  // namespace Mirk
