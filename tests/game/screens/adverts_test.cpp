// Videos with the real screens around them: watched, skipped, broken.
#include "app/flow/app.h"
#include "battle/ishooter.h"
#include "battle/iweaponsystem.h"
#include "battle/rewards/ingamerewardsystemstate.h"
#include "battle/shooting/ingameweaponslot.h"
#include "content/tables/levelrewards.h"
#include "content/tables/wexasettings.h"
#include "devtools/services/testads.h"
#include "devtools/types.h"
#include "economy/rewards/rewardcontroller.h"
#include "economy/services/adservice.h"
#include "game/battle/battletest.h"
#include "screens/dialogs/rewardgui.h"
#include "screens/results/gameovergui.h"
#include "screens/results/survivalgui.h"
#include "screens/shop/contentgui.h"
#include "screens/shop/shopgui.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {
namespace {

// Puts a test network behind the advert service for one test and takes it out afterwards. The
// tests steer it by the way it behaves and by the buttons of its own panel.
struct Videos : BattleTest {
    Videos() {
        // The registered types outlast a single test, so the panel's types are added only once.
        if (!findType("DebugUI")) describeDevtools(types);
        AdService::SetServices({&network});
        play(210);  // the day's name has gone
    }
    ~Videos() override {
        // The behaviour is shared by all tests, so one that changed it would otherwise hand it on
        // to the next.
        TestAds::Become(TestAds::Shows);
        // The service holds a pointer to the member below, which is destroyed right after this
        // body.
        AdService::SetServices({});
    }
    static void press(const char* button) {
        play(330);  // longer than the video
        tapOn(*TestAdGUI::Instance()->object().find(button));
        play(30);
    }
    TestAds network{1, "Test"};
};

TEST_F(Videos, OpenAChestThatCanNoLongerBeLost) {
    RewardController& chests = RewardController::Instance();
    RewardController::Ingame = &IngameRewardSystemState::Instance();
    RewardController::ShowPanel = [](auto& chest, auto claim, auto dismiss) { RewardGUI::Instance()->Show(chest, std::move(claim), std::move(dismiss)); };
    chests.Setup(SCENE_LEVEL1);
    auto item = std::make_shared<RewardItem>();
    item->RewardType = CurrencyType::Gold;
    item->Reward = 12;
    // Puts a fresh chest on show and asks for its video. The game has to stand still from then on,
    // which is why each way out below checks that time runs again.
    auto open = [&] {
        chests.SetReward(std::make_unique<ChestReward>(ChestReward{ChestTypeEnum::Rewarded, ChestTypeEnum::Rewarded, {item}}));
        chests.RewardPopup();
        play(30);
        tapOn(*RewardGUI::Instance()->object().find("Panel/Content/Take"));
        EXPECT_EQ(time.scale, 0);
    };
    const int gold = Profile::Gold();
    // Skipped or broken off, the video costs him the chest: it is gone, its panel is closed, and
    // the gold isn't touched.
    for (auto* button : {"Page/Panel/Content/Running/Skip", "Page/Panel/Content/Running/Break"}) {
        open();
        tapOn(*TestAdGUI::Instance()->object().find(button));
        play(5);
        EXPECT_FALSE(chests.CurrentReward() || RewardGUI::Instance()->IsVisible());
        EXPECT_EQ(time.scale, 1);
    }
    TestAds::Become(TestAds::NeverAnswers);
    open();
    tapOn(*RewardGUI::Instance()->object().find("Panel/Close"));  // he doesn't wait
    EXPECT_EQ(time.scale, 1);
    EXPECT_EQ(Profile::Gold(), gold);
    TestAds::Become(TestAds::Shows);
    open();
    press("Page/Panel/Content/Over/Done");
    // Watching alone pays nothing yet. It makes the chest his, and only the second tap on the same
    // button brings the 12 gold.
    EXPECT_EQ(Profile::Gold(), gold);
    tapOn(*RewardGUI::Instance()->object().find("Panel/Content/Take"));
    EXPECT_EQ(Profile::Gold(), gold + 12);
    play(70);
    EXPECT_EQ(time.scale, 1);
    chests.Release();
    // This pointer is static and would stay set for later tests.
    RewardController::Ingame = nullptr;
}

TEST_F(Videos, FillAnEmptyQuiver) {
    IWeaponSystem& bow = game().Shooter->WeaponSystem();
    IngameWeaponSlot& slot = *bow.Slots()[0];
    // Worked out anew at each call, because the reward grows with experience. The loop below adds
    // experience until one video is worth a full refill.
    auto pays = [] { return Prepare(WexaSettings::Instance().RewardItems.at(1), ChestTypeEnum::Rewarded)->Reward; };
    while (pays() < float(slot.PriceForIngameRefillToMaxQuantity())) Profile::AddXP(1000);
    slot.SetCurrentQuantity(0);
    // Selecting the empty slot is what brings up the offer, so the slot has to be emptied first.
    bow.SelectSlot(0);
    play(30);
    ASSERT_TRUE(PurchaseGUIPool::GetLatestActive());
    tapOn(*PurchaseGUIPool::GetLatestActive()->object().find("Panel/Content/Buttons/Use"));
    press("Page/Panel/Content/Over/Done");
    EXPECT_GT(slot.CurrentQuantity(), 0);
    EXPECT_FALSE(PurchaseGUIPool::GetLatestActive());
}

// They are one way to gems. Who has seen that finds the bundle where he left it.
TEST_F(Videos, LieBeforeTheBundleThatCouldNotBePaid) {
    for (int day = 0; day < 8; ++day) Profile::StartNewLevel(LevelSettingTypeEnum::Man, day, LevelDifficulty::Normal);
    ShopGUI::ShowSpecialOffer();
    play(60);
    // A copy, so that the price set below doesn't change the offer in the database. One gem more
    // than he owns makes it just too dear.
    auto bundle = std::make_shared<PurchaseItem>(*PurchaseItemDatabase::Find(PurchaseItem::SpecialOfferID));
    bundle->Price = float(Profile::Premium() + 1);
    ContentGUI& contents = *ContentGUI::Instance();
    contents.Show(bundle);
    play(60);
    tapOn(*contents.object().find("Page/Panel/Buttons/Buy"));
    play(30);
    // The first tap on the back button returns him to the bundle, the second closes that as well.
    // The shop stays open beneath both times.
    for (bool waits : {true, false}) {
        tapOn(*ShopGUI::Instance()->object().find("Page/Back"));  // both have theirs at the same place
        play(60);
        EXPECT_EQ(contents.IsActive(), waits);
        EXPECT_TRUE(ShopGUI::Instance()->IsActive());
    }
}

// Who can't pay for arrows after a defeat comes there, just before the result's lesson: that would hold all but its own button below.
TEST_F(Videos, AreOfferedInAShopThatNoLessonShuts) {
    Profile::LevelCompleted(LevelRewards(), 1, *Profile::StartNewLevel());
    Profile::AddPremium(-Profile::Premium());
    Profile::Arrows()[0]->SetQuantity(1);
    // Marks an arrow as new, so that the lesson about it is due at the result.
    game().NewArrowIndex = 1;
    const ShopGUI& shop = *ShopGUI::Instance();
    game().EndCurrentGame(LevelEndType::Defeat);
    const HerpElement& refill = *GameOverGUI::Instance()->RefillHerp;
    // Waits until the button has come to rest as well, because the tap goes to the place where it
    // is at that moment.
    ASSERT_TRUE(playUntil([&] { return refill.isVisible() && !refill.isTransforming(); }, 6000));
    tapOn(*refill.object().find("Button"));
    play(60);
    ASSERT_TRUE(shop.IsActive());
    tapOn(*shop.object().find("Page/Back"));
    play(60);
    EXPECT_FALSE(shop.IsActive());
    // The lesson has only been put off: it is running once he has left the shop.
    EXPECT_EQ(TutorialManager::activeTutorialID, TutorialManager::Tutorial_NewArrow_ID);
}

TEST_F(Videos, ThatComeTooLateBeginNoOtherBattleAnew) {
    SurvivalGUI& result = *SurvivalGUI::Instance();
    result.show(nullptr, Common::ID_NONE);
    result.BottomHerp->show();
    play(60);
    tapOn(*result.object().find("BottomPanel/RestartButton"));
    play(30);
    // Agreeing to the restart starts the video, and the new battle would follow when it is over.
    tapOn(*PurchaseGUIPool::GetLatestActive()->object().find("Panel/Content/Buttons/Yes"));
    scenes().loadOnly("Level1");           // he didn't wait for it
    press("Page/Panel/Content/Over/Done");
    // Another level has been loaded meanwhile, so the end of the video must not set off a load of
    // its own.
    EXPECT_FALSE(LoadingHandler::IsLoading());
}

TEST_F(Videos, ComeUnaskedWhereALevelHasEnded) {
    Profile::MarkTutorialCompleted(5);
    // Puts the counter at its limit, so that the very next defeat is due for a video. Once shown,
    // it has to start again from 0.
    Profile::Data().AdCounter = profileRules.GamesWithoutAd;
    game().EndCurrentGame(LevelEndType::Defeat);
    ASSERT_TRUE(playUntil([] { return TestAdGUI::Initialized() && TestAdGUI::Instance()->IsVisible(); }, 3000));
    EXPECT_TRUE(GameOverGUI::Instance()->BottomHerp->isVisible());
    EXPECT_EQ(Profile::Data().AdCounter, 0);
}

}  // namespace
}  // namespace Mirk
