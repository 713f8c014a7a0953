// GoblinShield: what a goblin holds or wears against arrows. When it breaks it falls off and comes to rest on the ground.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/jobs/callbackmanager.h"

namespace Mirk {

class GoblinShield : public BaseBehaviour, public virtual ICallbackReceiver {
public:
    void Release();                        // once more: it is kicked again
    void OnCallback(int methodID, float time) override;
    void onDisable() override { DisableCollisionDetectionToken.Cancel(); }
    static void describe(Types&);

private:
    JobCancellationToken DisableCollisionDetectionToken;
};

}  // namespace Mirk
