/*
 * Fits the camera on enabling and again at each resize until disabled. A fit starts from the
 * authored place and field, not from the last result, so repeated resizes don't add up.
 */
#include "battle/camera/safeframe.h"
#include "engine/device/input.h"

namespace Mirk {

void SafeFrame::onEnable() {
    // Only the first enabling records these values, since later the transform already holds a
    // fitted place.
    if (!std::exchange(known_, true)) {
        authored_ = transform().localPosition();
        if (auto* camera = get<Camera>()) field_ = camera->fieldOfView;
    }
    resized_ = input().onResized.add([this] { fit(); });
    fit();
}

void SafeFrame::fit() {
    const float aspect = float(input().width()) / float(input().height());
    auto* camera = get<Camera>();
    if (camera && camera->orthographic) {
        // Half the width over the aspect gives half the height: 8 at aspect 2 gives 4.
        camera->orthographicSize = BaseDistance / aspect;
        for (auto& other : AdditionalCameras) other->orthographicSize = camera->orthographicSize;
        return;
    }
    // Made for 16:9 and shown on 4:3, ratio is 1.33. With MostRatio 1.2 the camera steps back by
    // 1.2, and the tangent of half the field grows by the remaining 1.11.
    const float ratio = std::max(BaseAspect / aspect, EnableRatioClamp ? 1 : LeastRatio), back = std::min(ratio, MostRatio);
    transform().setLocalPosition({authored_.x, authored_.y, authored_.z * back});
    if (camera) camera->fieldOfView = ratio > back ? 2 * std::atan(std::tan(field_ * radians / 2) * ratio / back) * degrees : field_;
}

void SafeFrame::describe(Types& types) {
    auto d = types.add<SafeFrame, BaseBehaviour>("SafeFrame");
    FIELD(d, BaseAspect);
    FIELD(d, EnableRatioClamp);
    FIELD(d, LeastRatio);
    FIELD(d, MostRatio);
    FIELD(d, BaseDistance);
    FIELD(d, AdditionalCameras);
}

}  // namespace Mirk
