/*
 * Keeps progress as maps of levels of plays, and reckons stars, sums and what to offer next from
 * it. A play enters through MapSetting::StartLevel, which finds or adds its level, and
 * CompletedLevel::StartLevel then appends it to the history. The play is shared, not copied, so
 * what it gains later shows at once in StarCount and Total. Levels stand in their lists by number,
 * on which each look-up by index rests.
 */
#include "persistence/records/levels.h"
#include <cmath>
#include "foundation/lists/aggregate.h"
#include "foundation/lists/search.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

std::shared_ptr<LevelReward> LevelReward::Award(LevelRewardType modifier, LevelRewardSourceType source) const {
    float share = modifier == LevelRewardType::Normal ? 1 : modifier == LevelRewardType::Reduced ? 0.5f : 0;
    // Halves go to the even neighbour in the usual rounding mode: 5 gold reduced gives 2, 7 gives
    // 4. A whole share skips float, which can't hold every integer above 16777216.
    auto part = [&](int32_t amount) { return share == 1 ? amount : int32_t(std::nearbyint(float(amount) * share)); };
    return std::make_shared<LevelReward>(LevelReward{part(Gold), part(Premium), part(XP), modifier, source});
}

// ---- one play

void CompletedLevelHistory::AddUnclaimedReward(std::shared_ptr<LevelReward> reward) {
    if (!UnclaimRewards) UnclaimRewards.emplace();
    UnclaimRewards->push_back(std::move(reward));
}
void CompletedLevelHistory::ClaimReward(std::shared_ptr<LevelReward> reward) {
    // Found by pointer, not by amounts. erase returns how many it removed, so a second claim of
    // the same reward finds none and pays nothing.
    if (UnclaimRewards && std::erase(*UnclaimRewards, reward)) WexaDataController::ApplyReward(*reward);
}

// ---- one level

std::shared_ptr<CompletedLevel> CompletedLevel::BeforeFirstLevel() {
    auto level = std::make_shared<CompletedLevel>();
    level->m_StarCount = 3;
    return level;
}
int32_t CompletedLevel::StarCount() const {
    // The stored count takes part beside the plays: 2 stored and a best play of 1 give 2.
    int32_t best = History ? m_StarCount : std::max(m_StarCount, 0);
    if (History)
        for (auto& play : *History) best = std::max(best, play->StarCount);
    return best;
}
int CompletedLevel::Total(int32_t CompletedLevelHistory::*count) const {
    return History ? Sum(*History, [=](auto& play) { return (*play).*count; }) : 0;
}
void CompletedLevel::StartLevel(std::shared_ptr<CompletedLevelHistory> play) {
    // Settled before the play joins the history, where its own stars would count too. After a play
    // without stars the next one is still first.
    play->IsFirst = !History || History->empty() || StarCount() == 0;
    if (!History) History.emplace();
    History->push_back(play);
    MostRecentHistoryRecord = std::move(play);
}

// ---- one map

std::shared_ptr<MapSetting> MapSetting::CreateNew() {
    auto map = std::make_shared<MapSetting>();
    map->Normal.emplace();
    map->Hard.emplace();
    map->Equipments.emplace();
    for (int i = 0; i < bowsPerMap; ++i) map->Equipments->push_back(std::make_shared<EquipmentState>());
    map->Equipments->front()->Enable();
    return map;
}
const Records<CompletedLevel>& MapSetting::GetLevelsForDifficulty(LevelDifficulty difficulty) const {
    // Lets a missing list be returned by reference, as an empty one.
    static const Records<CompletedLevel> none;
    auto& levels = difficulty == LevelDifficulty::Normal ? Normal : Hard;
    return levels ? *levels : none;
}
std::shared_ptr<CompletedLevel> MapSetting::GetLevelForDifficulty(int index, LevelDifficulty difficulty) const {
    auto& levels = GetLevelsForDifficulty(difficulty);
    return index >= 0 && index < std::ssize(levels) ? levels[size_t(index)] : nullptr;
}
int MapSetting::GetMaxLevelForDifficulty(LevelDifficulty difficulty) const {
    auto& levels = GetLevelsForDifficulty(difficulty);
    // With levels 0 to 2 starred and no more started this gives 3. With all 24 starred it gives
    // 24, which the next line cuts to 23, the last index.
    int next = FindIndexOr(levels, [](auto& level) { return level->StarCount() == 0; }, int(levels.size()));
    return std::min(next, LevelsPerMap(difficulty) - 1);
}
bool MapSetting::IsNormalStoryFinished() const {
    auto last = GetLevelForDifficulty(LevelsPerMap(LevelDifficulty::Normal) - 1, LevelDifficulty::Normal);
    return last && last->StarCount() > 0;
}
bool MapSetting::IsEverythingFinished(bool hasHardMode) const {
    auto finished = [&](LevelDifficulty difficulty) {
        // Only the last level of a difficulty is looked at: index 23 for Normal, 11 for Hard.
        auto last = GetLevelForDifficulty(LevelsPerMap(difficulty) - 1, difficulty);
        return last && last->StarCount() == 3;
    };
    return finished(LevelDifficulty::Normal) && (!hasHardMode || finished(LevelDifficulty::Hard));
}
bool MapSetting::IsAllBowsPurchased() const {
    return Equipments && All(*Equipments, [](auto& bow) { return bow->Bought; });
}
int MapSetting::Total(int32_t CompletedLevelHistory::*count) const {
    int total = 0;
    for (auto difficulty : {LevelDifficulty::Normal, LevelDifficulty::Hard})
        for (auto& level : GetLevelsForDifficulty(difficulty)) total += level->Total(count);
    return total;
}
bool MapSetting::StartLevel(std::shared_ptr<CompletedLevelHistory> play) {
    auto& levels = play->Difficulty == LevelDifficulty::Normal ? Normal : Hard;
    if (!levels) levels.emplace();
    if (play->LevelID < 0 || play->LevelID > std::ssize(*levels)) return false;
    // With 3 levels started, 0 to 2 are played again, 3 is added here, and 4 was refused above, so
    // no gap arises.
    if (play->LevelID == std::ssize(*levels)) levels->push_back(std::make_shared<CompletedLevel>());
    (*levels)[size_t(play->LevelID)]->StartLevel(play);
    return true;
}

}  // namespace Mirk
