#include "battle/camera/safeframe.h"
#include "engine/device/input.h"

namespace Mirk {

void SafeFrame::onEnable() {
    if (!std::exchange(known_, true)) authored_ = transform().localPosition();
    resized_ = input().onResized.add([this] { fit(); });
    fit();
}

void SafeFrame::fit() {
    float ratio = BaseAspect * float(input().height()) / float(input().width());
    transform().setLocalPosition({authored_.x, authored_.y, authored_.z * std::max(ratio, 1.f)});
}

void SafeFrame::describe(Types& types) {
    auto d = types.add<SafeFrame, BaseBehaviour>("SafeFrame");
    FIELD(d, BaseAspect);
}

}  // namespace Mirk
