// RewardController: the chests of the whole game. With each kill the chance of one grows; one at a time waits to be opened. What it may
// hold, and what becomes of that, says the place where the player is.
//
//   RewardController::Instance().TryGetChest(position);      // perhaps
//   RewardController::RewardPopup();                         // the one that waits: time stands still until it is taken or refused
#pragma once
#include <functional>
#include "app/flow/control.h"
#include "app/singletons/singleton.h"
#include "economy/rewards/irewardsystemstate.h"
#include "engine/core/math.h"

namespace Mirk {

class RewardController final : public Object, public BasicSingleton<RewardController>, public IControl {
public:
    using Action = std::function<void()>;

    // Given at the start by those who stand above the economy: the systems of a level and of a survival play, and the panel. It calls
    // one of the two.
    static inline IRewardSystemState *Ingame = nullptr, *Survival = nullptr;
    static inline std::function<void(const ChestReward&, Action claim, Action dismiss)> ShowPanel;

    void Setup(int sceneIndex) override;
    void Initialize() override;
    void Enable() override { if (system_) system_->Enable(); }  // a level's sequence says when
    void Disable() override { if (system_) system_->Disable(); }
    void Release() override;
    void DisableRestriction() { if (system_) system_->DisableRestriction(); }

    void TryGetChest(vec3 position);
    bool HasInActionReward() const;

    const ChestReward* CurrentReward() const { return chest_.get(); }  // null: none waits
    void SetReward(std::unique_ptr<ChestReward> chest, Action onClaim = {}, Action onDismiss = {});
    static void RewardPopup();
    void TakeWhatWaits();                                              // the level has ended, and it can't be opened any more

private:
    std::shared_ptr<RewardItem> draw(ChestTypeEnum type) const;        // null: nothing would be of use
    void validate();
    void open();
    void claim();
    void dismiss();
    void clear();
    IRewardSystemState* system_ = nullptr;
    std::unique_ptr<ChestReward> chest_;
    Action onClaim_, onDismiss_;
    int chance_ = 0;
};

}  // namespace Mirk
