/*
 * Moves the Blend of GameCamera towards 1 or 0, as IsActive says, so a fade that is turned round
 * goes on from where it was.
 */
#include "ui/effects/luminanceeffect.h"

namespace Mirk {

void LuminanceEffect::onFrame() {
    // With Duration 0.4, a frame of 0.04 seconds is a tenth of the fade.
    float step = time.unscaledDelta / std::max(1e-3f, Duration);
    GameCamera->Blend = clamp01(GameCamera->Blend + (IsActive ? step : -step));
}
void LuminanceEffect::onDisable() {
    IsActive = false;
    if (GameCamera) GameCamera->Blend = 0;
}

void LuminanceEffect::describe(Types& types) {
    auto d = types.add<LuminanceEffect, BaseBehaviour, ISingleton>("LuminanceEffect");
    FIELD(d, GameCamera);
    FIELD(d, Duration);
}

}  // namespace Mirk
