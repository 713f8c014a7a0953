// PopScaler: grows a little when it is told, stays so, and shrinks back when it is told again: a badge whose number has risen.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/jobs/callbackmanager.h"

namespace Mirk {

class PopScaler final : public BaseBehaviour, public virtual ICallbackReceiver {
public:
    float ScaleMultiplier = 1.1f;
    float Speed = 5;               // ways a second
    bool Unscaled = true;          // also while the game stands still

    void Pop();
    void StopPop();                // as soon as it has grown

    void MirkAwake() override;
    void OnCallback(int methodID, float share) override;
    void onDisable() override;     // back to its own size, at once
    static void describe(Types&);

private:
    enum { MID_ON_POP_UP, MID_ON_POP_UP_FINISHED };
    vec3 size_{1};
    bool active_ = false, stops_ = false;
    JobCancellationToken OnPopUpToken;
};

}  // namespace Mirk
