// Keeps its object turned towards another one, in the late pass or on every physics step.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/jobs/callbackmanager.h"

namespace Mirk {

class LookAt : public BaseBehaviour, public virtual ICallbackReceiver {
public:
    static constexpr int MID_LOOK_AT_TOWARDS_TRANSFORM = 0;
    Ref<Transform> LookAtTransform;
    bool UseFixedUpdate = false;
    vec3 Direction{0, 1, 0};  // what counts as up

    void LookAtTowardsTransform();
    void OnCallback(int, float) override { LookAtTowardsTransform(); }
    void onEnable() override;
    void onDisable() override;
    static void describe(Types&);

private:
    Routine everyFixedStep();
    RoutineHandle fixed_;
    JobCancellationToken LookAtTowardsTransformToken;
};

}  // namespace Mirk
