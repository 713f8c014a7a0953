#include "battle/camera/safeframe.h"
#include "engine/device/input.h"

namespace Mirk {

void SafeFrame::onEnable() {
    if (!std::exchange(known_, true)) authored_ = transform().localPosition();
    resized_ = input().onResized.add([this] { fit(); });
    fit();
}

void SafeFrame::fit() {
    const float aspect = float(input().width()) / float(input().height());
    if (auto* camera = get<Camera>(); camera && camera->orthographic) {
        camera->orthographicSize = BaseDistance / aspect;
        for (auto& other : AdditionalCameras) other->orthographicSize = camera->orthographicSize;
        return;
    }
    const float ratio = std::max(BaseAspect / aspect, EnableRatioClamp ? 1 : LeastRatio);
    transform().setLocalPosition({authored_.x, authored_.y, authored_.z * ratio});
}

void SafeFrame::describe(Types& types) {
    auto d = types.add<SafeFrame, BaseBehaviour>("SafeFrame");
    FIELD(d, BaseAspect);
    FIELD(d, EnableRatioClamp);
    FIELD(d, LeastRatio);
    FIELD(d, BaseDistance);
    FIELD(d, AdditionalCameras);
}

}  // namespace Mirk
