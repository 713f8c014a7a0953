// SaveWarning: tells the player, once, that progress can't be saved. The game goes on and tries again with each save.
#pragma once
#include "app/jobs/callbackmanager.h"
#include "app/singletons/singleton.h"
#include "engine/core/event.h"

namespace Mirk {

class SaveWarning final : public Object, public BasicSingleton<SaveWarning>, public virtual ICallbackReceiver {
public:
    static void Init();
    void OnCallback(int methodID, float time) override;

private:
    Subscription failed_;
    JobCancellationToken token_;
};

}  // namespace Mirk
