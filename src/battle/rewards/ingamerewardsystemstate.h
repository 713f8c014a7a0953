// IngameRewardSystemState: chests in a level of the story. Each fallen enemy may leave one, and what lies in it helps at once where help
// is needed.
#pragma once
#include "app/events/listens.h"
#include "app/singletons/singleton.h"
#include "economy/rewards/irewardsystemstate.h"

namespace Mirk {

class IngameRewardSystemState final : public Object, public BasicSingleton<IngameRewardSystemState>, public IRewardSystemState, public Listens<IEnemyListener> {
public:
    void OnInitialize() override;
    void OnRelease() override;
    void Enable() override { enabled_ = true; }
    void Disable() override { enabled_ = false; }
    void DisableRestriction() override { restrictionDisabled_ = true; }

    int ChestPercentage() const override;
    bool IsChestChanceStacking() const override { return true; }
    bool CanUse(ChestTypeEnum type, const RewardItem& item) const override;
    bool CanUseInAction(const RewardItem& item) const override;
    void OnChestClaimed(const RewardItem& item) override;
    void OnEnemyKilled(BaseEnemy*, vec3 position) override;

private:
    bool canShowReward() const;
    int chestCount_ = 0;                    // that were taken in this level
    bool enabled_ = false;                  // by the sequence, which is made before this is initialized
    bool restrictionDisabled_ = false;
};

// A survival play drops none: its one chest is offered before the first wave, and brings arrows.
class SurvivalRewardSystemState final : public Object, public BasicSingleton<SurvivalRewardSystemState>, public IRewardSystemState {
public:
    int ChestPercentage() const override { return 0; }
    bool CanUse(ChestTypeEnum, const RewardItem&) const override { return true; }
    bool CanUseInAction(const RewardItem&) const override { return true; }
    void OnChestClaimed(const RewardItem& item) override;
};

}  // namespace Mirk
