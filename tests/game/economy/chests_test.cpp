/*
 * Follows a chest from the kill that brings it to the reward in the player's purse. Prepare turns
 * a row of the reward table into an item with an amount, TryGetChest puts a chest into the
 * controller's single place, and RewardPopup hands it to ShowPanel. The fixture replaces that
 * panel and keeps its two actions, so a test presses the buttons by calling take or refuse. The
 * controller is shared by all tests, so the fixture must set its place before Setup and take it
 * away again afterwards. The last test leaves the controller out and asks the smith's state
 * directly.
 */
#include "app/flow/app.h"
#include "app/flow/gamemanager.h"
#include "content/tables/arrowtype.h"
#include "content/tables/wexasettings.h"
#include "economy/lessons.h"
#include "economy/rewards/rewardcontroller.h"
#include "economy/rewards/smithrewardsystemstate.h"
#include "economy/services/wexaanalytics.h"
#include "economy/smith/smith.h"
#include "foundation/lists/search.h"
#include "game/economy/customer.h"

namespace Mirk {
namespace {

using enum ChestTypeEnum;

// A level in which every kill brings a chest, but nothing of use, unless the test says so.
struct Place final : IRewardSystemState {
    int ChestPercentage() const override { return chance; }
    bool IsChestChanceStacking() const override { return true; }
    // Only one kind of item counts as useful at a time. Changing useful in the middle of a test
    // makes a chest's content worthless after it was chosen.
    bool CanUse(ChestTypeEnum, const RewardItem& item) const override { return item.RewardType == useful; }
    bool CanUseInAction(const RewardItem&) const override { return false; }
    void OnChestClaimed(const RewardItem& item) override { addToPurse(item); }
    CurrencyType useful = CurrencyType::Gold;
    int chance = 100;
};

class Chests : public Customer {
protected:
    Chests() {
        RewardController::Ingame = &place;
        // shown points to a chest that the controller owns. Read amounts from it before pressing a
        // button, because a claim can end its life.
        RewardController::ShowPanel = [this](auto& chest, auto claim, auto dismiss) { shown = &chest, take = claim, refuse = dismiss; };
        chests.Setup(SCENE_LEVEL1);
        chests.Initialize();
    }
    ~Chests() override {
        chests.Release();
        // Cleared before Setup, which would otherwise take up the place again just before it is
        // destroyed.
        RewardController::Ingame = nullptr;
        chests.Setup(SCENE_LEVEL1);            // forgets this place
    }
    static const RewardItem& model(CurrencyType type) { return First(WexaSettings::Instance().RewardItems, [&](auto& item) { return item.RewardType == type; }); }
    RewardController& chests = RewardController::Instance();
    Place place;
    const ChestReward* shown = nullptr;
    RewardController::Action take, refuse;
};

TEST_F(Chests, HoldWhatSuitsThePlayer) {
    RewardItem gems = model(CurrencyType::Gem);
    gems.BaseAmount = 20, gems.AmountPerLevel = 5;
    Profile::AddXP(ExperienceDatabase::TotalXPForLevel(29));  // level 30
    // A rewarded chest holds twice what a normal one does.
    EXPECT_EQ(Prepare(gems, Rewarded)->RewardInt(), 132);
    EXPECT_EQ(Prepare(gems, Normal)->RewardInt(), 66);
    EXPECT_EQ(Prepare(gems, Normal)->RewardInt(), 66);  // the model stays as it is
    RewardItem xp;
    xp.RewardType = CurrencyType::XP, xp.Reward = 20;
    // 0.155 × 3100 is 480.5, halfway between two whole numbers, and 480 is the even one.
    EXPECT_EQ(Prepare(xp, Rewarded)->RewardInt(), 480);  // 15.5 % of 3100, to the even neighbour
    // The kind is drawn at random, so many draws are checked. Kind 0 comes in twelves, the five
    // others in sixes.
    for (int i = 0; i < 50; ++i) {
        auto arrows = Prepare(model(CurrencyType::RandomArrow), Rewarded);
        EXPECT_TRUE(arrows->AdditionalField >= 0 && arrows->AdditionalField < 6);
        EXPECT_EQ(arrows->RewardInt(), arrows->AdditionalField ? 6 : 12);
    }
}

TEST_F(Chests, WaitUntilTheyAreTakenOrRefused) {
    place.chance = 1;
    int kills = 0;
    // kills counts the calls, the successful one included. If each miss adds the 1 percent again,
    // the hundredth kill is certain, hence the limit.
    for (; !chests.CurrentReward(); ++kills) chests.TryGetChest({});
    EXPECT_LE(kills, 100);  // the chance grows
    auto* first = chests.CurrentReward();
    place.chance = 100;
    chests.TryGetChest({});
    EXPECT_EQ(chests.CurrentReward(), first);  // one at a time

    RewardController::RewardPopup();
    EXPECT_EQ(GameManager::CurrentTimeScale(), 0);
    int gold = Profile::Gold(), amount = shown->Items[0]->RewardInt();
    std::string counted;
    // Names are strung together, so a reward tracked twice would show up as its ID written twice.
    auto counts = WexaAnalytics::TrackReward.add([&](auto name) { counted += name; });
    take();
    take();  // a second press comes too late
    EXPECT_EQ(counted, model(CurrencyType::Gold).ID);
    EXPECT_EQ(std::tuple(Profile::Gold(), GameManager::CurrentTimeScale()), std::tuple(gold + amount, 1));
    EXPECT_FALSE(chests.CurrentReward());

    chests.TryGetChest({});
    place.useful = CurrencyType::Gem;  // while it lay there, gold has become useless
    RewardController::RewardPopup();
    EXPECT_EQ(shown->Items[0]->RewardType, CurrencyType::Gem);
    const int gems = Profile::Premium() + shown->Items[0]->RewardInt();
    refuse();                          // there is no video to refuse: he has it however he closes it
    EXPECT_EQ(Profile::Premium(), gems);
    EXPECT_FALSE(chests.CurrentReward());
    place.useful = CurrencyType::Unlock;
    chests.TryGetChest({});
    EXPECT_FALSE(chests.CurrentReward());  // nothing to put into it
}

TEST_F(Chests, AreSafeOnceTheirVideoWasSeen) {
    const int gold = Profile::Gold();
    auto open = [&] {
        // Built by hand, so that it is a chest with a video whatever a kill would have brought.
        chests.SetReward(std::make_unique<ChestReward>(ChestReward{Rewarded, Rewarded, {Prepare(model(CurrencyType::Gold), Rewarded)}}));
        RewardController::RewardPopup();
        return shown->Items[0]->RewardInt();
    };
    open();
    // Refused before the video was seen, the chest is gone and pays nothing. After the video,
    // refusing pays the full amount.
    refuse();
    EXPECT_EQ(std::pair(Profile::Gold(), bool(chests.CurrentReward())), std::pair(gold, false));
    const int amount = open();
    take();  // it was watched: the panel opens again
    EXPECT_EQ(std::tuple(shown->Type, Profile::Gold()), std::tuple(Normal, gold));
    refuse();
    EXPECT_EQ(Profile::Gold(), gold + amount);
}

TEST_F(Chests, InTheMenuHelpTheSmith) {
    auto& menu = SmithRewardSystemState::Instance();
    auto use = [&](CurrencyType type) {
        auto item = Prepare(model(type), Rewarded);
        EXPECT_TRUE(menu.CanUse(Rewarded, *item) && !menu.CanUse(Normal, *item));
        menu.OnChestClaimed(*item);
        return item;
    };
    use(CurrencyType::Storage);
    EXPECT_EQ(Profile::SmithLevel(), 1);
    int before = arrows(0);
    auto given = use(CurrencyType::RandomArrow);
    EXPECT_EQ(arrows(0), before + given->RewardInt());
    // For arrows AdditionalField names the kind, so changing it sends the same amount to another
    // stack.
    given->AdditionalField = int(ArrowType::Frozen);
    before = arrows(int(ArrowType::Frozen));
    menu.OnChestClaimed(*given);
    EXPECT_EQ(arrows(int(ArrowType::Frozen)), before + given->RewardInt());
    const RewardItem& hurry = model(CurrencyType::SpeedUp);
    // Hurrying needs work in the smith's queue: refused while it is empty, allowed with five
    // arrows in it, and claiming finishes them all.
    EXPECT_FALSE(menu.CanUse(Rewarded, hurry));
    Smith::Arrows::AddToQueue(0, 5);
    EXPECT_TRUE(menu.CanUse(Rewarded, hurry));
    menu.OnChestClaimed(hurry);
    EXPECT_EQ(Smith::Arrows::Quantity(), 0);
}

}  // namespace
}  // namespace Mirk
