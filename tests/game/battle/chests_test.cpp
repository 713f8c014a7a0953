// Chests that fallen enemies leave, and how they help.
#include "app/flow/app.h"
#include "battle/abilities/abilitysystem.h"
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/rewards/ingamerewardsystemstate.h"
#include "battle/states.h"
#include "content/tables/wexasettings.h"
#include "economy/rewards/rewardcontroller.h"
#include "game/battle/battletest.h"

namespace Mirk {
namespace {

// Feeds kills to the reward system of a battle and looks at which chests fall, which of them may
// be used and what becomes of an unclaimed one. The fixture joins the reward controller to the
// battle's reward state, then sets it up, initializes and enables it, and waits until the spawner
// allows rewards. Both are shared instances that outlive a test, so the destructor releases the
// controller and cuts the link.
class FieldChests : public BattleTest {
protected:
    FieldChests() {
        profileRules.ChestRewards = int(WexaSettings::Instance().RewardItems.size());
        RewardController::Ingame = &IngameRewardSystemState::Instance();
        chests.Setup(SCENE_LEVEL1);
        chests.Initialize();
        chests.Enable();
        Profile::MarkTutorialCompleted(5);
        playUntil([] { return game().IsPlaying() && game().SpawnController->CanShowReward(); });
    }
    ~FieldChests() override {
        chests.Release();
        RewardController::Ingame = nullptr;
    }
    static RewardItem item(CurrencyType type) {
        RewardItem item;
        item.RewardType = type;
        return item;
    }
    // Clears the reward after each claim, since one that stayed would be counted again at the next
    // kill.
    int dropped(int kills) {  // in so many kills, each of them taken at once
        int count = 0;
        while (kills--) {
            place.OnEnemyKilled(nullptr, {});
            if (!chests.CurrentReward()) continue;
            ++count;
            place.OnChestClaimed(*chests.CurrentReward()->Items[0]);
            chests.SetReward(nullptr);
        }
        return count;
    }
    RewardController& chests = RewardController::Instance();
    IngameRewardSystemState& place = IngameRewardSystemState::Instance();
};

TEST_F(FieldChests, AreSoManyAsTheMapAllows) {
    // Far more kills than chests, so the number is set by the map's limit and not by luck. With
    // the limit lifted more than 3 fall, and a disabled controller gives none.
    EXPECT_EQ(dropped(500), WexaSettings::GetChestCountPerGame());
    place.DisableRestriction();  // the king is here
    EXPECT_GT(dropped(500), 3);
    chests.Disable();
    EXPECT_EQ(dropped(500), 0);
}

TEST_F(FieldChests, HelpWhereHelpIsNeeded) {
    using enum ChestTypeEnum;
    auto health = item(CurrencyType::HPRefill);
    // At full health a refill is of no use, so it is refused until the hit of 60.
    EXPECT_FALSE(place.CanUse(Rewarded, health));
    game().Shooter->OnHit(60, "");
    EXPECT_TRUE(place.CanUse(Rewarded, health));
    EXPECT_FALSE(place.CanUse(Normal, health));  // only a video brings that
    place.OnChestClaimed(health);
    EXPECT_FALSE(game().Shooter->IsDamaged());

    // The field ability needs an enemy to be spent on. Only its own refill is then of use, because
    // the tower's ability is still charged.
    game().SpawnController->SpawnEnemy(0, 2, 0.6f);
    playUntil([] { return false; }, 40);
    game().Shooter->AbilitySystem().NonTowerAbility.Use();
    EXPECT_TRUE(place.CanUseInAction(item(CurrencyType::NonTowerCDRefill)));
    EXPECT_FALSE(place.CanUseInAction(item(CurrencyType::TowerCDRefill)));
}

TEST_F(FieldChests, AreNotLeftBehindAtTheEnd) {
    using enum ChestTypeEnum;
    RewardItem purse = item(CurrencyType::Gold);
    purse.Reward = 70;
    chests.SetReward(std::make_unique<ChestReward>(ChestReward{Normal, Normal, {std::make_shared<RewardItem>(purse)}}));
    const int before = Profile::Gold();
    // The chest was never claimed, yet its 70 gold are paid out when the game ends, even in
    // defeat.
    game().EndCurrentGame(LevelEndType::Defeat);
    EXPECT_EQ(Profile::Gold(), before + 70);
}

}  // namespace
}  // namespace Mirk
