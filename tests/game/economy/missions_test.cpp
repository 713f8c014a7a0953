#include "economy/rewards/dailymissionmanager.h"
#include "persistence/player.h"

namespace Mirk {
namespace {

using namespace AchievementCategoryType;

class Missions : public Player {
protected:
    static int counted(int32_t category) {
        auto* count = Profile::AchievementTypeCount().Find(category);
        return count ? *count : 0;
    }
};

TEST_F(Missions, CountForAllThatStandsAbove) {
    auto& missions = *Profile::DailyMission()->Missions;
    missions[0]->Type = Kill_Goblin, missions[0]->CompletitionValue = 2;
    missions[1]->Type = Kill_Orc, missions[1]->CompletitionValue = 2;
    for (int i = 0; i < 3; ++i) DailyMissionManager::Consume(Kill_Goblin_Archer, 5);
    EXPECT_EQ(std::tuple(counted(0x205), counted(Kill_Goblin), counted(Kill), counted(Kill_Orc)), std::tuple(15, 15, 15, 0));
    EXPECT_EQ(std::tuple(missions[0]->CurrentValue, missions[1]->CurrentValue), std::tuple(2, 0));
}

TEST_F(Missions, KnowWhichStoriesAreFinished) {
    auto finish = [](int map, LevelDifficulty difficulty, int stars) {
        auto& m = *Profile::Data().MapSettings[size_t(map)];
        auto& levels = (difficulty == LevelDifficulty::Normal ? m.Normal : m.Hard).emplace();
        for (int i = 0; i < LevelsPerMap(difficulty); ++i) levels.push_back(std::make_shared<CompletedLevel>());
        levels.back()->m_StarCount = stars;
    };
    CompletedLevelHistory play;
    auto won = [&] {
        DailyMissionManager::Instance().OnLevelCompleted(&play);
        return std::tuple(counted(Complete_Level), counted(Finish_Level_Man), counted(Finish_Level_Ben), counted(Finish_Level_Everything));
    };
    finish(0, LevelDifficulty::Normal, 1);
    EXPECT_EQ(won(), std::tuple(0, 1, 0, 0));
    play.StarCount = 3;
    for (int map = 0; map < 4; ++map) finish(map, LevelDifficulty::Normal, 3);
    EXPECT_EQ(won(), std::tuple(1, 2, 1, 0));
    for (int map = 0; map < 3; ++map) finish(map, LevelDifficulty::Hard, 3);  // the last map has no such levels to finish
    EXPECT_EQ(won(), std::tuple(2, 3, 2, 1));
}

}  // namespace
}  // namespace Mirk
