// ChestReward: a chest that an enemy has dropped, and what lies in it.
#pragma once
#include <memory>
#include <vector>
#include "persistence/records/item.h"

namespace Mirk {

enum class ChestTypeEnum : int { None, Normal, Rewarded };  // the last one opens after a video

class ChestReward {
public:
    ChestTypeEnum Type = ChestTypeEnum::Normal;
    std::vector<std::shared_ptr<RewardItem>> Items;
};

}  // namespace Mirk
