/*
 * Lets a repeating callback ask RewardController for a chest; the controller asks back here what
 * it may hold and has the claimed item booked to the profile or the smith.
 */
#include "economy/rewards/smithrewardsystemstate.h"
#include "economy/lessons.h"
#include "economy/rewards/rewardcontroller.h"
#include "economy/smith/smith.h"

namespace Mirk {

void SmithRewardSystemState::Enable() { ChestCheckerToken = CallbackManager::RepeatCallback(this, 0, 2, GameTime); }
void SmithRewardSystemState::OnCallback(int, float) {
    if (Lessons::Current().IsCompleted(ILessons::Bow)) RewardController::Instance().TryGetChest(vec3(0));
}

bool SmithRewardSystemState::CanUse(ChestTypeEnum type, const RewardItem& item) const {
    // A normal chest thus finds nothing to hold and draw gives null, so without a ready video none
    // appears.
    if (type != ChestTypeEnum::Rewarded) return false;
    switch (item.RewardType) {
    case CurrencyType::Gold: case CurrencyType::Gem: case CurrencyType::Storage: case CurrencyType::RandomArrow: return true;
    case CurrencyType::XP: return staysBelowNextLevel(item);
    default: return CanUseInAction(item);
    }
}
bool SmithRewardSystemState::CanUseInAction(const RewardItem& item) const {
    // Once Quantity has fallen to 0, a waiting speed-up no longer passes, and validate tries to
    // draw another item.
    return item.RewardType == CurrencyType::SpeedUp && Smith::Arrows::Quantity() > 0;
}
void SmithRewardSystemState::OnChestClaimed(const RewardItem& item) {
    addToPurse(item);
    if (item.RewardType == CurrencyType::SpeedUp) Smith::ForceSpeedUp();
    if (item.RewardType == CurrencyType::Storage) Profile::IncreaseSmithLevel(item.BaseAmount);
    if (item.RewardType == CurrencyType::RandomArrow) {
        // AdditionalField is the index of the arrow's stock; at throws if it lies outside.
        SpecialArrow& stock = *Profile::Arrows().at(size_t(item.AdditionalField));
        stock.SetQuantity(stock.Quantity() + item.RewardInt());
    }
}

}  // namespace Mirk
