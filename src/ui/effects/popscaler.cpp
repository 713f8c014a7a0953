/*
 * Runs one periodic callback up and its inverse down, both through the same OnCallback. active_
 * means grown or growing, and stops_ keeps a StopPop that came too early.
 */
#include "ui/effects/popscaler.h"

namespace Mirk {

void PopScaler::MirkAwake() {
    BaseBehaviour::MirkAwake();
    size_ = transform().localScale();
}
void PopScaler::Pop() {
    // A new Pop takes back a stop that still waits for the growing to end.
    stops_ = false;
    if (active_ || OnPopUpToken.IsRunning() || !activeAndEnabled()) return;
    active_ = true;
    OnPopUpToken = CallbackManager::PeriodicCallback(this, MID_ON_POP_UP, MID_ON_POP_UP_FINISHED, 1 / Speed, JobTime(Unscaled));
}
void PopScaler::StopPop() {
    if (!active_) return;
    // The way up isn't broken off. Its last callback finds stops_ and calls StopPop again, which
    // relies on the token no longer running by then.
    if (OnPopUpToken.IsRunning()) return void(stops_ = true);
    active_ = false;
    OnPopUpToken = CallbackManager::PeriodicCallbackInverse(this, MID_ON_POP_UP, MID_ON_POP_UP_FINISHED, 1 / Speed, JobTime(Unscaled));
}
void PopScaler::OnCallback(int methodID, float share) {
    // Halfway with a ScaleMultiplier of 1.1 this is 1.05.
    float size = 1 + (ScaleMultiplier - 1) * share;
    if (methodID == MID_ON_POP_UP) transform().setLocalScale(size_ * vec3(size, size, 1));
    else if (std::exchange(stops_, false)) StopPop();
}
void PopScaler::onDisable() {
    OnPopUpToken.Cancel();
    active_ = stops_ = false;
    transform().setLocalScale(size_);
}
void PopScaler::describe(Types& types) {
    auto d = types.add<PopScaler, BaseBehaviour>("PopScaler");
    FIELD(d, ScaleMultiplier);
    FIELD(d, Speed);
    FIELD(d, Unscaled);
}

}  // namespace Mirk
