#include "economy/rewards/levelpay.h"
#include "content/tables/levelrewards.h"
#include "persistence/player.h"

namespace Mirk {
namespace {

class Pay : public Player {
protected:
    // A play in which one enemy fell; it pays 1 gold, the level's end 10, and each star 100.
    static std::shared_ptr<CompletedLevelHistory> play() {
        auto play = Profile::StartNewLevel();
        play->AddUnclaimedReward(std::make_shared<LevelReward>(LevelReward{1, 0, 0, LevelRewardType::Normal, LevelRewardSourceType::Enemy}));
        return play;
    }
    static auto end(std::shared_ptr<CompletedLevelHistory> play, int stars) {
        LevelRewards level;
        level.FinishReward = LevelReward{10};
        level.StarRewards.assign(3, LevelReward{100});
        Profile::LevelCompleted(level, stars, *play);
        return play;
    }
};

TEST_F(Pay, ComesOnceAndAtTheLatestWithTheEndOfTheResult) {
    {
        LevelPay pay(end(play(), 3));
        EXPECT_EQ(pay.Sum(LevelPay::Source::Star).Gold, 300);
        EXPECT_EQ(Profile::Gold(), 100);
        pay.Pay(LevelPay::Source::Star);
        pay.Pay(LevelPay::Source::Star);
        EXPECT_EQ(pay.Sum(LevelPay::Source::Star).Gold, 300);
        EXPECT_EQ(Profile::Gold(), 400);
    }
    EXPECT_EQ(Profile::Gold(), 411);
    { LevelPay lost(end(play(), 0)); }
    EXPECT_EQ(Profile::Gold(), 412);
}

// Killed while the result was shown: what stands on the disk is the save of the level's end.
TEST_F(Pay, OfEarlierLevelsComesWithTheNextStart) {
    auto start = [] {
        restart();
        LevelPay::PayForEarlierLevels();
        return Profile::Gold();
    };
    end(play(), 3);
    const int64_t played = Profile::Data().PlayedTick;
    EXPECT_EQ(start(), 411);
    EXPECT_EQ(Profile::Data().PlayedTick, played);  // another computer of his may have gone on
    EXPECT_EQ(start(), 411);  // killed again, before anything was saved
    Profile::Save();
    EXPECT_EQ(start(), 411);
    end(play(), 0);
    EXPECT_EQ(start(), 412);
    play();  // left before its end
    Profile::Save();
    EXPECT_EQ(start(), 412);
}

TEST_F(Pay, OfAHardDayComesWithTheNextStartToo) {
    end(Profile::StartNewLevel(LevelSettingTypeEnum::Man, 0, LevelDifficulty::Hard), 3);
    restart();
    LevelPay::PayForEarlierLevels();
    EXPECT_EQ(Profile::Gold(), 410);
}

TEST_F(Pay, OfASurvivalRunComesWithTheNextStartToo) {
    for (int seconds : {0, 300}) {  // the first one was left before its end
        auto run = Profile::StartNewSurvivalLevel();
        run->AddUnclaimedReward(std::make_shared<LevelReward>(LevelReward{50, 0, 0, LevelRewardType::Normal, LevelRewardSourceType::Enemy}));
        run->Duration = seconds;
    }
    saveAndRestart();
    LevelPay::PayForEarlierLevels();
    EXPECT_EQ(Profile::Gold(), 150);
}

}  // namespace
}  // namespace Mirk
