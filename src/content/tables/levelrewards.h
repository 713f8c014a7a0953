// What a level of the story pays: something for the first win, and something for each star.
#pragma once
#include "persistence/records/wexadata.h"

namespace Mirk {

class LevelRewards {
public:
    // Notes the rewards in the play, to be claimed. Stars that the player had already are worth half.
    void CalculateRewards(const WexaData& data, int starCount, CompletedLevelHistory& play) const;

    std::optional<LevelReward> FinishReward;
    std::vector<LevelReward> StarRewards;  // three
};

}  // namespace Mirk
