/*
 * Checks how deeds reported to DailyMissionManager move the daily missions, the achievements and
 * the counters kept in the profile. Consume is the way in, called directly or through the
 * listeners that Init sets up, and CheckValidity deals new missions when the day has changed. The
 * fixture fixes the clock and puts small tables of its own in place of the game's missions and
 * achievements, so rewards and targets are known. Since those tables are shared instances, its
 * destructor gives them back.
 */
#include "content/tables/wexasettings.h"
#include "economy/rewards/achievements.h"
#include "economy/rewards/dailymissionmanager.h"
#include "economy/rewards/missions.h"
#include "economy/smith/smith.h"
#include "game/economy/customer.h"

namespace Mirk {
namespace {

using namespace AchievementCategoryType;
// In ticks, like the clock. midnight is a whole number of days, so adding 24 * hour lands exactly
// on the next change of day.
constexpr int64_t hour = 60 * 60 * ticksPerSecond, midnight = 739000 * 24 * hour;  // of some day

class MissionsTest : public Customer {
protected:
    MissionsTest() {
        setClock(midnight + 20 * hour);
        auto kinds = std::make_shared<Missions>();
        // The last number scales the reward: 0.5 brings Shoot 25 gems, and 0.25 brings Kill_Goblin
        // half of that, 12.5, rounded to 12.
        kinds->MissionDatas = {{Shoot, {}, {}, 0.5f}, {Kill_Goblin, {}, {}, 0.25f}, {Complete_Level, {}, {}, 0.5f}};
        Missions::SetInstance(kinds);
        // Day 0 is long past on the clock set above, so the next check deals missions from these
        // three kinds.
        Profile::DailyMission()->Day = 0;  // what the player was given above may have brought the game's own
        Achievements::SetInstance(std::make_shared<Achievements>());
    }
    ~MissionsTest() override {
        Missions::SetInstance(nullptr);    // the game's own come back
        Achievements::SetInstance(nullptr);
    }
    // A category that was never counted has no entry, and reads as 0.
    static int counted(int32_t category) {
        auto* count = Profile::AchievementTypeCount().Find(category);
        return count ? *count : 0;
    }
    // Looks into the current list on each call: after a change of day mission(0) is the new day's
    // mission, not the one seen before.
    static Mission& mission(size_t i) { return *Profile::DailyMission()->Missions->at(i); }
    // Sets the value directly, past Consume, so no counter or achievement moves with it.
    static void complete(size_t i) { mission(i).CurrentValue = mission(i).CompletitionValue; }
};

TEST_F(MissionsTest, CountForAllThatStandsAbove) {
    DailyMissionManager::CheckValidity();
    // A target below a single step of 5, to show that the mission's value stops at the target
    // while the counters go on.
    mission(1).CompletitionValue = 2;
    // Three times 5 archers make 15 for the archer, for Kill_Goblin and for Kill above it; the
    // orcs beside them and the Shoot mission stay at 0.
    for (int i = 0; i < 3; ++i) DailyMissionManager::Consume(Kill_Goblin_Archer, 5);
    EXPECT_EQ(std::tuple(counted(0x205), counted(Kill_Goblin), counted(Kill), counted(Kill_Orc)), std::tuple(15, 15, 15, 0));
    EXPECT_EQ(std::tuple(mission(0).CurrentValue, mission(1).CurrentValue), std::tuple(0, 2));
}

TEST_F(MissionsTest, EachDayBringsNewOnesAndLosesNoReward) {
    // This question also deals the day's missions; no CheckValidity stands before the lines that
    // read them.
    EXPECT_FALSE(DailyMissionManager::HasClaimableDailMission());  // a new player's first look
    EXPECT_EQ(std::tuple(mission(0).Reward, mission(1).Reward, mission(2).Reward), std::tuple(25, 12, 2));  // halves go to the even one
    const int gems = Profile::Premium();
    complete(0), complete(1);
    EXPECT_TRUE(DailyMissionManager::HasClaimableDailMission());
    mission(0).Claim();
    // A second claim pays nothing: the gems grow by 25, not by 50.
    mission(0).Claim();
    EXPECT_EQ(Profile::Premium(), gems + 25);

    // A pointer of its own to the completed mission, taken before the change of day puts others in
    // the list.
    auto onScreen = Profile::DailyMission()->Missions->at(1);
    // One second before midnight the old missions still stand; at midnight itself the new ones are
    // there.
    setClock(midnight + 24 * hour - ticksPerSecond);
    EXPECT_TRUE(DailyMissionManager::HasClaimableDailMission());
    setClock(midnight + 24 * hour);
    const int64_t played = Profile::Data().PlayedTick;
    EXPECT_FALSE(DailyMissionManager::HasClaimableDailMission());
    EXPECT_EQ(Profile::Data().PlayedTick, played);  // or a computer that was only started would seem to be ahead of the player's other one
    EXPECT_EQ(mission(0).CurrentValue, 0);
    // The 12 gems of the old mission come exactly once, although the day has changed and it is
    // claimed after that: 25 + 12, not 25 + 24.
    onScreen->Claim();
    EXPECT_EQ(Profile::Premium(), gems + 25 + 12);
}

TEST_F(MissionsTest, OfADayToComeCountAsTodays) {
    setClock(midnight + 30 * 24 * hour);
    DailyMissionManager::CheckValidity();
    mission(0).CurrentValue = 7;
    // The missions now carry a day that lies a month ahead. They are kept, with their 7, but a
    // single day later new ones come; had they kept their date, the player would wait the whole
    // month.
    setClock(midnight);
    DailyMissionManager::CheckValidity();
    EXPECT_EQ(mission(0).CurrentValue, 7);
    setClock(midnight + 24 * hour);
    DailyMissionManager::CheckValidity();
    EXPECT_EQ(mission(0).CurrentValue, 0);
}

TEST_F(MissionsTest, CanBeChangedForGems) {
    DailyMissionManager::CheckValidity();
    complete(0);
    const int price = WexaSettings::Instance().DailyRewardResetGem;
    ASSERT_GT(price, 0);
    // Brings the gems to exactly one less than the price, whatever the player had, so the reset
    // must be refused and the completed mission stay claimable.
    Profile::AddPremium(price - 1 - Profile::Premium());
    DailyMissionManager::TryPurchaseMissionReset();
    EXPECT_TRUE(mission(0).IsClaimable());
    Profile::AddPremium(1);
    DailyMissionManager::TryPurchaseMissionReset();
    // With the last gem added the reset goes through; the price takes all gems, and the 25 of the
    // unclaimed mission are what remains.
    EXPECT_EQ(mission(0).CurrentValue, 0);
    EXPECT_EQ(Profile::Premium(), 25);     // what was earned is paid

    complete(0);
    Profile::AddPremium(price);
    setClock(midnight + 24 * hour);        // new ones are due, and the player doesn't see them yet
    // The change of day replaces the missions anyway, so the price isn't taken: 25 + price stay,
    // and the completed mission adds its 25.
    DailyMissionManager::TryPurchaseMissionReset();
    EXPECT_EQ(mission(0).CurrentValue, 0);
    EXPECT_EQ(Profile::Premium(), 25 + price + 25);
}

TEST_F(MissionsTest, AnAchievementIsPaidOnceHoweverFarItIsPassed) {
    auto& achievements = Achievements::Instance().AchievementList;
    // The disabled one would be reached by the first kill; its 99 gems and its name must show up
    // nowhere below.
    achievements = {{.ID = "spender", .ID4 = Spend_Gold, .Value = 1000, .Reward = 15}, {.ID = "hunter", .ID4 = Kill, .Value = 50, .Description = LanguageKey("hunt"), .Reward = 5},
                    {.Disabled = true, .ID = "sleeper", .ID4 = Kill, .Value = 1, .Reward = 99}};
    std::string told;
    // Declared after told, which the listener writes to, and so destroyed before it.
    Subscription hears = Achievements::OnFinishAchievement.add([&](const Achievement& achievement) { told += achievement.ID + " "; });
    const int gems = Profile::Premium();
    // References into the list, taken after it was filled; assigning the list again would end
    // them.
    auto& spender = achievements[0];
    auto& hunter = achievements[1];
    DailyMissionManager::Consume(Spend_Gold, 999);
    DailyMissionManager::Consume(Spend_Gold, -250);  // an order that was cancelled
    // 999 - 250 = 749, so a negative amount takes back progress that was counted before.
    EXPECT_EQ(std::tuple(spender.CompletedCount(), spender.Completed(), hunter.Completition()), std::tuple(749, false, 0.f));
    EXPECT_EQ(std::pair(hunter.InCompletedDescription().Value(), hunter.Point), std::pair(std::string("hunt_incomplete"), 1));
    hunter.SetCompletedCount(10);
    EXPECT_FLOAT_EQ(hunter.Completition(), 0.2f);
    // The count stops at 1000 however much is spent, and the second round doesn't finish the
    // achievement again.
    for (int i = 0; i < 2; ++i) DailyMissionManager::Consume(Spend_Gold, 90000);
    // A fat goblin counts for Kill too: 10 + 70 passes the 50, and the completion stays at 1.
    DailyMissionManager::Consume(Kill_Goblin_Fat, 70);
    EXPECT_EQ(std::tuple(spender.CompletedCount(), hunter.Completition(), told), std::tuple(1000, 1.f, "spender hunter "));
    EXPECT_EQ(Profile::Premium(), gems + 20);
}

TEST_F(MissionsTest, HearOfAllThatIsDoneElsewhere) {
    DailyMissionManager::Init();
    // A destructor does this because ASSERT_EQ below may leave the test early.
    struct Leaves {                        // tests that come later count for themselves
        ~Leaves() { ListenersOf<IGoldListener>.Remove(&counter), ListenersOf<IGemListener>.Remove(&counter); }
        DailyMissionManager& counter = DailyMissionManager::Instance();
    } leaves;
    Profile::AddGold(300);
    Profile::AddGold(-250);
    Profile::AddPremium(-3);
    EventQueue::NotifyOnJobFinished({5, 4});
    EventQueue::NotifyOnAllEquipmentPurchased();
    // Only what goes out counts as spent: the 300 gold earned leave no trace. Of the finished
    // job's two numbers the second, 4, is counted.
    EXPECT_EQ(std::tuple(counted(Spend_Gold), counted(Spend_Gem), counted(Manufacture), counted(Buy_All_Weapon)), std::tuple(250, 3, 4, 1));

    // The order is paid with gold, so the counter rises above 250; taking every piece out again
    // brings it back to 250.
    ASSERT_EQ(Smith::Arrows::TryAddToQueue(0), SmithAnswer::Ordered);
    EXPECT_GT(counted(Spend_Gold), 250);
    while (Smith::Arrows::Quantity() > 0) Smith::Arrows::RemoveFromQueue(0);
    EXPECT_EQ(counted(Spend_Gold), 250);   // what was given back wasn't spent
}

TEST_F(MissionsTest, KnowWhichStoriesAreFinished) {
    auto finish = [](int map, LevelDifficulty difficulty, int stars) {
        auto& m = *Profile::Data().MapSettings[size_t(map)];
        auto& levels = (difficulty == LevelDifficulty::Normal ? m.Normal : m.Hard).emplace();
        // The list starts anew with as many levels as the map has for this difficulty, and only
        // the last of them gets stars; that is enough for the map to count as finished.
        for (int i = 0; i < LevelsPerMap(difficulty); ++i) levels.push_back(std::make_shared<CompletedLevel>());
        levels.back()->m_StarCount = stars;
    };
    CompletedLevelHistory play;
    // Each win counts again for every story that stands finished at that moment, so the numbers
    // grow from call to call: Man goes 1, 2, 3 while Ben follows one win later.
    auto won = [&] {
        DailyMissionManager::Instance().OnLevelCompleted(&play);
        return std::tuple(counted(Complete_Level), counted(Finish_Level_Man), counted(Finish_Level_Ben), counted(Finish_Level_Everything));
    };
    finish(0, LevelDifficulty::Normal, 1);
    // The play has no three stars yet, so Complete_Level stays at 0 although a story is finished.
    EXPECT_EQ(won(), std::tuple(0, 1, 0, 0));
    play.StarCount = 3;
    for (int map = 0; map < 4; ++map) finish(map, LevelDifficulty::Normal, 3);
    EXPECT_EQ(won(), std::tuple(1, 2, 1, 0));
    for (int map = 0; map < 3; ++map) finish(map, LevelDifficulty::Hard, 3);  // the last map has no such levels to finish
    EXPECT_EQ(won(), std::tuple(2, 3, 2, 1));
}

}  // namespace
}  // namespace Mirk
