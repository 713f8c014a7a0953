/*
 * Adds up and pays the unclaimed rewards of a play. Sum and Pay both go through open(), so the sum
 * shown and the rewards paid follow one rule. The destructor pays what is left, and
 * PayForEarlierLevels does so for plays in the profile that count as ended.
 */
#include "economy/levelpay.h"
#include "engine/core/log.h"
#include "foundation/lists/search.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {
namespace {

bool isForEnemy(const std::shared_ptr<LevelReward>& reward) { return reward->RewardSourceTypeInternal == LevelRewardSourceType::Enemy; }
// Whoever leaves a level before its end gets nothing. At its end the level books rewards of its own, also for who has lost.
bool hasEnded(const CompletedLevelHistory& play) { return play.StarCount > 0 || (play.UnclaimRewards && !All(*play.UnclaimRewards, isForEnemy)); }

}  // namespace

LevelPay::~LevelPay() {
    // An exception that left a destructor would end the program.
    guarded("the pay of a level", [&] { Pay(); });
}
// Returns a list of its own, so Pay can loop over it while claimed rewards leave the play's
// record. Without a star, just the rewards for enemies stay in it.
Records<LevelReward> LevelPay::open() const {
    auto rewards = play_->UnclaimRewards.value_or(Records<LevelReward>());
    if (play_->StarCount == 0) std::erase_if(rewards, [](auto& reward) { return !isForEnemy(reward); });
    return rewards;
}
LevelReward LevelPay::Sum() const {
    LevelReward sum;
    for (auto& reward : open()) {
        sum.Gold += reward->Gold;
        sum.Premium += reward->Premium;
        sum.XP += reward->XP;
    }
    return sum;
}
void LevelPay::Pay() {
    for (auto& reward : open()) play_->ClaimReward(reward);
}

// A play without stars whose rewards are all for enemies counts as left early and is passed over.
void LevelPay::PayForEarlierLevels() {
    for (auto& map : WexaDataController::Data().MapSettings)
        for (auto* levels : {&map->Normal, &map->Hard})
            for (auto& level : levels->value_or(Records<CompletedLevel>()))
                for (auto& play : level->History.value_or(Records<CompletedLevelHistory>()))
                    if (hasEnded(*play)) LevelPay(play).Pay();
}

}  // namespace Mirk
