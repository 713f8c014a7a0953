/*
 * Makes the reward that a chest holds out of a model. Prepare copies the model, fits the amount to
 * the player's level and to the kind of reward, and scales it last by the type of chest. Changes
 * go to the copy, so a model can serve again.
 */
#include "economy/rewards/chestreward.h"
#include <cmath>
#include "content/tables/arrowdatabase.h"
#include "content/tables/wexasettings.h"
#include "economy/smith/arrowstacks.h"
#include "economy/smith/smith.h"
#include "foundation/numbers/bits.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {
namespace {

constexpr int mostGems = 132, mostArrows = 100;

// Per cent of a level, and less of each later one.
float experience(int percent) {
    // 20 per cent at level 40 becomes 20 - 6 = 14, so 1000 required points give 140. From level
    // 100 on the deduction stays at 15.
    const int level = Profile::CurrentLevel();
    float share = float(percent) - 0.15f * float(std::min(level, 100));
    return std::nearbyint(share * float(ExperienceDatabase::RequiredXPForLevel(level)) * 0.01f);
}
int anyKnownArrow() {
    // One bit for each kind: kinds 1 and 3 give 2 + 8 = 10. A kind must therefore be smaller than
    // the number of bits.
    int32_t kinds = 0;
    for (auto& stack : Profile::Arrows())
        if (IsEnabled(*stack) && stack->InternalType != int(ArrowType::Spade)) kinds |= 1 << stack->InternalType;
    return RandomBit(kinds);
}

}  // namespace

std::shared_ptr<RewardItem> Prepare(const RewardItem& model, ChestTypeEnum type) {
    auto item = DeepCopy(model);
    float& reward = item->Reward;
    if (item->RewardBasedOnLevel) reward = float(item->BaseAmount + item->AmountPerLevel * Profile::CurrentLevel());
    switch (item->RewardType) {
    case CurrencyType::Gem: if (item->RewardBasedOnLevel) reward = std::min<float>(reward, mostGems); break;
    case CurrencyType::XP: reward = experience(item->RewardInt()); break;
    case CurrencyType::Storage: reward = float(Smith::QuantityBasedOnLevel(item->BaseAmount)); break;
    case CurrencyType::RandomArrow:
        item->AdditionalField = anyKnownArrow();
        // The kind must be drawn first, as it decides the divisor: 130 is capped to 100, which
        // stays 100 for kind 0 and becomes 50 for another.
        reward = std::min<float>(reward, mostArrows) / (item->AdditionalField ? 2 : 1);
        break;
    default: break;
    }
    // Comes after the caps, so they hold for the unscaled amount: at 40 per cent, 50 becomes 20.
    if (type != ChestTypeEnum::Rewarded) reward *= float(WexaSettings::Instance().NormalChestRewardConversionPercentage) * 0.01f;
    return item;
}

}  // namespace Mirk
