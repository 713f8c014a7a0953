/*
 * Turns the object by a late job or by a routine on the fixed step; onEnable starts one of them
 * and onDisable ends it.
 */
#include "app/motion/lookat.h"

namespace Mirk {

void LookAt::LookAtTowardsTransform() {
    if (LookAtTransform) transform().lookAt(LookAtTransform->position(), Direction);
}
void LookAt::onEnable() {
    // UseFixedUpdate is read only here, so a change takes effect at the next enabling.
    if (UseFixedUpdate) fixed_ = startRoutine(everyFixedStep());
    else LookAtTowardsTransformToken = CallbackManager::OnLateUpdate(this, MID_LOOK_AT_TOWARDS_TRANSFORM);
}
void LookAt::onDisable() {
    // Both are stopped, since the flag may have changed after the start.
    LookAtTowardsTransformToken.Cancel();
    stopRoutine(fixed_);
}
Routine LookAt::everyFixedStep() {
    for (;;) {
        LookAtTowardsTransform();
        co_await fixedStep();
    }
}
void LookAt::describe(Types& types) {
    auto d = types.add<LookAt, BaseBehaviour, ICallbackReceiver>("LookAt");
    FIELD(d, LookAtTransform);
    FIELD(d, UseFixedUpdate);
    FIELD(d, Direction);
}

}  // namespace Mirk
