// SmithRewardSystemState: chests in the menu. They come by themselves, as long as somebody has switched them on, and all of them ask for a
// video.
#pragma once
#include "app/jobs/callbackmanager.h"
#include "app/singletons/singleton.h"
#include "economy/rewards/irewardsystemstate.h"

namespace Mirk {

class SmithRewardSystemState final : public Object, public BasicSingleton<SmithRewardSystemState>, public IRewardSystemState, public virtual ICallbackReceiver {
public:
    void OnRelease() override { Disable(); }
    void Enable() override;
    void Disable() override { ChestCheckerToken.Cancel(); }
    int ChestPercentage() const override { return 5; }
    bool CanUse(ChestTypeEnum type, const RewardItem& item) const override;
    bool CanUseInAction(const RewardItem& item) const override;
    void OnChestClaimed(const RewardItem& item) override;
    void OnCallback(int methodID, float time) override;

private:
    JobCancellationToken ChestCheckerToken;
};

}  // namespace Mirk
