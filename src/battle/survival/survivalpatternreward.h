// What a survival play gives for parts of the body that were hit in the right order: arrows, or health for who needs it.
#pragma once
#include "persistence/records/bundle.h"

namespace Mirk {

enum class SurvivalPatternRewardType : int { NormalArrow, SpecialArrow, HPRefill };

class SurvivalPatternReward {
public:
    void GenerateNew();
    bool OnFinish();                 // grants it; true: arrows
    bool HasQuantity() const { return RewardType != SurvivalPatternRewardType::HPRefill; }

    SurvivalPatternRewardType RewardType{};
    int Quantity = 0;                // of arrows
    MirkBundleObject TextureObject;  // its picture
    int Slot = -1;                   // of special ones
};

}  // namespace Mirk
