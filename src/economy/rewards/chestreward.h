// ChestReward: a chest that an enemy has dropped, and what lies in it. The table's rewards are models: each chest prepares copies, with
// the amounts that suit this player.
#pragma once
#include <memory>
#include <vector>
#include "persistence/records/item.h"

namespace Mirk {

enum class ChestTypeEnum : int { None, Normal, Rewarded };  // the last one opens after a video, and holds more

std::shared_ptr<RewardItem> Prepare(const RewardItem& model, ChestTypeEnum type);

class ChestReward {
public:
    bool HasReward() const { return !Items.empty(); }

    ChestTypeEnum BaseType = ChestTypeEnum::Normal;  // as it came
    ChestTypeEnum Type = BaseType;                   // after its video it opens as a normal one
    std::vector<std::shared_ptr<RewardItem>> Items;
    std::string Title, Description;                  // keys of its own texts; empty: the usual ones
};

}  // namespace Mirk
