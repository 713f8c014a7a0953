// What a survival play gives for parts of the body that were hit in the right order.
#pragma once
#include "persistence/records/bundle.h"

namespace Mirk {

enum class SurvivalPatternRewardType : int { NormalArrow, SpecialArrow, HPRefill };

class SurvivalPatternReward {
public:
    SurvivalPatternRewardType RewardType{};
    int Quantity = 0;                // of arrows
    MirkBundleObject TextureObject;  // its picture
};

}  // namespace Mirk
