// What asks and tells, whatever scene stands.
#include <set>
#include "battle/refilloffer.h"
#include "content/tables/arrowdatabase.h"
#include "content/tables/wexasettings.h"
#include "content/texts/languagemanager.h"
#include "economy/payments/store.h"
#include "game/battle/battletest.h"
#include "screens/dialogs/androidexitgui.h"
#include "screens/dialogs/rewardgui.h"
#include "screens/menu/menustatgui.h"
#include "ui/panels/common.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {
namespace {

// The battle runs for 60 frames before a test begins. back and answer both play 20 frames after
// their step, so that a dialog has arrived or gone before the next check.
struct Dialogs : BattleTest {
    Dialogs() { play(60); }
    static void back() {
        AndroidExitGUI::Show();
        play(20);                          // until a press counts
    }
    // Looks for the button in the dialog that was opened last, so one must be standing; its path
    // starts at that dialog's own object.
    static void answer(const char* button) {
        tapOn(*PurchaseGUIPool::GetLatestActive()->object().find(button));
        play(20);
    }
};

// The pace comes back as it then is, also when something else has changed it meanwhile.
TEST_F(Dialogs, TheGameStandsStillWhileItIsAskedToEnd) {
    // The question is asked twice, yet one Cancel has to take it away. While it stands the scale
    // is 0 whatever the other modifier says. Afterwards it is 0.25, the value set meanwhile, and
    // not the 0.5 from before the question.
    GameManager::AddTimeScaleModifier(TimeKey(7), 0.5f);
    back();
    back();
    ASSERT_TRUE(AndroidExitGUI::IsVisible());
    EXPECT_EQ(time.scale, 0);
    GameManager::AddTimeScaleModifier(TimeKey(7), 0.25f);
    EXPECT_EQ(time.scale, 0);
    answer("Panel/Content/Buttons/Cancel");
    EXPECT_FALSE(AndroidExitGUI::IsVisible());
    EXPECT_EQ(time.scale, 0.25f);
    // The key works both ways: the first press asks and stops the time, the second withdraws the
    // question and gives 0.25 back.
    for (bool asks : {true, false}) {
        AndroidExitGUI::OnBackKey();
        EXPECT_EQ(std::pair(AndroidExitGUI::IsVisible(), time.scale), std::pair(asks, asks ? 0 : 0.25f));
    }

    // The block lives until the end of the test, so the question is asked while a transition still
    // counts as running, and it must not appear.
    UIBlock moving = Common::DeactivateUI("a panel on its way");
    back();
    EXPECT_FALSE(AndroidExitGUI::IsVisible());
}

TEST_F(Dialogs, AChestIsTakenOrLeft) {
    play(150);                             // the day's name has gone
    ChestReward chest;
    for (auto kind : {CurrencyType::Gold, CurrencyType::RandomArrow}) {
        auto& item = *chest.Items.emplace_back(std::make_shared<RewardItem>());
        item.RewardType = kind;
        item.Reward = 12;
    }
    RewardGUI& popup = *RewardGUI::Instance();
    // The two counters are checked as one number, taken * 10 + left. So 10 means taken once and
    // never left, and a callback that runs twice or in the wrong place changes the sum.
    int taken = 0, left = 0;
    auto open = [&] {
        popup.Show(chest, [&] { ++taken; }, [&] { ++left; });
        play(30);
    };
    open();
    std::vector<RewardItemGUI*> items;
    popup.object().getAllInChildren(items);
    EXPECT_EQ(items.size(), 2u);
    EXPECT_FALSE(popup.object().find("Panel/Close")->active());
    auto number = [&] { return items[0]->object().find("Body/Plate/Amount"); };
    EXPECT_FALSE(number()->active());      // nothing has leapt out of it yet
    // The second tap comes before the popup has gone. It must not take the chest again, which
    // would make the sum 20.
    for (int i = 0; i < 2; ++i) tapOn(*popup.object().find("Panel/Content/Take"));
    EXPECT_EQ(taken * 10 + left, 10);      // it was his at once,
    EXPECT_TRUE(number()->active());
    EXPECT_EQ(time.scale, 0);              // and flies to its counter while the game stands still
    play(70);
    EXPECT_EQ(std::tuple(time.scale, popup.IsVisible(), MenuStatGUI::Instance()->RightVisible()), std::tuple(1.f, false, false));
    // A chest of this type may be refused, so Close is used here, and the sum goes from 10 to 11.
    chest.Type = ChestTypeEnum::Rewarded;
    open();
    tapOn(*popup.object().find("Panel/Close"));
    EXPECT_EQ(taken * 10 + left, 11);

    // A set takes each ID once, even where several entries share a language.
    std::set<int> languages;
    for (auto& entry : LanguageManager::Instance().Entries) languages.insert(entry.LanguageID);
    for (auto& model : WexaSettings::Instance().RewardItems)
        for (int language : languages) {
            LanguageManager::SetLanguage(language);
            // The widget from the first opening is filled again for each reward, so a single one
            // serves to measure the names in all the languages.
            items[0]->Setup(model);
            play(1);
            const Text& name = *items[0]->object().find("Body/Plate/Name")->get<Text>();
            EXPECT_TRUE(!name.text().empty() && name.fits()) << name.text();
        }
    LanguageManager::SetLanguage(LanguageManager::DefaultLanguageID);

    // The title holds for one opening only. Take on this chest, with no video to watch, counts as
    // leaving it: the sum goes from 11 to 12, not to 21.
    RewardGUI::CustomRewardTitle = "Only now";  // there is no video, so nothing is earned
    open();
    auto title = [&] { return popup.object().find("Panel/Content/Ribbon/Label")->get<Text>()->text(); };
    EXPECT_EQ(title(), "Only now");
    tapOn(*popup.object().find("Panel/Content/Take"));
    EXPECT_EQ(taken * 10 + left, 12);
    open();
    EXPECT_NE(title(), "Only now");
}

// Who can't wait until all of a chest has landed finds an offer with its purse.
TEST_F(Dialogs, AnOfferKeepsThePurseThatAChestHasBroughtIn) {
    play(90);
    ChestReward chest{.Items = {std::make_shared<RewardItem>()}};
    chest.Items[0]->RewardType = CurrencyType::Gold;
    RewardGUI::Instance()->Show(chest, {}, {});
    play(30);
    // No frame is played between taking the chest and opening the offer, so the gold is still in
    // flight when the offer comes.
    tapOn(*RewardGUI::Instance()->object().find("Panel/Content/Take"));
    RefillOffer offer;
    offer.Open(ArrowDatabase::Instance().Get(0), "?", 5)->Draw();
    // The first round looks at the open offer: the purse is visible and the scale is 0. Then it
    // closes, and 90 frames later the second round expects the purse gone and the scale back at 1.
    for (bool stands : {true, false}) {
        play(90);
        EXPECT_EQ(MenuStatGUI::Instance()->RightVisible(), stands);
        EXPECT_EQ(time.scale, !stands);
        offer.Close();
    }
    EXPECT_FALSE(RewardGUI::Instance()->IsVisible());
}

}  // namespace
}  // namespace Mirk
