/*
 * Remembers each bank's alpha on waking and scales it by depth at each late update. Both lists are
 * matched by index, so FogTransforms must keep its order and length afterwards.
 */
#include "battle/camera/fogmanager.h"
#include "engine/render/camera.h"
#include "foundation/lists/change.h"

namespace Mirk {

void FogManager::MirkAwake() {
    BaseBehaviour::MirkAwake();
    original_ = Select(FogTransforms, [](auto& bank) { return bank->color.a; });
}

void FogManager::onLate() {
    Camera* camera = Camera::main();
    if (!camera) return;
    for (size_t i = 0; i < FogTransforms.size(); ++i) {
        float away = camera->transform().toLocal(FogTransforms[i]->transform().position()).z;
        // A bank 7.5 before the camera has half its alpha, and one behind it has none.
        FogTransforms[i]->color.a = original_[i] * clamp01(away / TargetZ);
    }
}

void FogManager::describe(Types& types) {
    auto d = types.add<FogManager, BaseBehaviour>("FogManager");
    FIELD(d, FogTransforms);
}

}  // namespace Mirk
