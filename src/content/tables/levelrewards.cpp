/*
 * Compares the win with the stars the profile already holds for that level and difficulty, and
 * notes the rewards in the play. It has to run before this play is entered in the profile, or a
 * first win would no longer look like one.
 */
#include "content/tables/levelrewards.h"

namespace Mirk {

void LevelRewards::CalculateRewards(const WexaData& data, int starCount, CompletedLevelHistory& play) const {
    auto level = data.CompletedLevelForSetting(play.LevelID, LevelSettingTypeEnum(play.SettingID), play.Difficulty);
    int before = level ? level->StarCount() : 0;
    auto book = [&](const LevelReward& reward, auto type, auto source) { play.AddUnclaimedReward(reward.Award(type, source)); };
    if (!before && FinishReward) book(*FinishReward, LevelRewardType::Normal, LevelRewardSourceType::FirstCompletition);
    auto type = before >= starCount ? LevelRewardType::Reduced : LevelRewardType::Normal;
    for (auto& reward : StarRewards) book(reward, type, LevelRewardSourceType::Star);
}

}  // namespace Mirk
