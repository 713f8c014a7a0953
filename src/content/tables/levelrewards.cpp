#include "content/tables/levelrewards.h"

namespace Mirk {

void LevelRewards::CalculateRewards(const WexaData& data, int starCount, CompletedLevelHistory& play) const {
    auto level = data.CompletedLevelForSetting(play.LevelID, LevelSettingTypeEnum(play.SettingID), play.Difficulty);
    int before = level ? level->StarCount() : 0;
    if (!before && FinishReward) play.AddUnclaimedReward(FinishReward->Award(LevelRewardType::Normal, LevelRewardSourceType::FirstCompletition));
    auto type = before >= starCount ? LevelRewardType::Reduced : LevelRewardType::Normal;
    for (auto& reward : StarRewards) play.AddUnclaimedReward(reward.Award(type, LevelRewardSourceType::Star));
}

}  // namespace Mirk
