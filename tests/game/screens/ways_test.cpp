// The ways between a day, the next one and the menu.
#include "content/texts/languagemanagergenerated.h"
#include "economy/smith/smith.h"
#include "game/battle/battletest.h"
#include "persistence/records/device.h"
#include "screens/menu/mainmenucontrol.h"
#include "screens/menu/commonbuttonactions.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {
namespace {

// Calls the actions behind the buttons directly and looks at what follows: whether a scene is
// loaded, and which map, difficulty and day are selected then. Each action is followed at once by
// the question whether it leads anywhere, which also waits until the loading is over. Days count
// from 0, so with n days won the day numbered n is the next one open.
struct Ways : BattleTest {
    Ways() { play(60); }  // the field has come, and fingers count
    static bool leads() {
        // Has to be noted before the wait, because afterwards nothing is loading any more. The
        // wait lets the next action start from rest.
        bool loading = LoadingHandler::IsLoading();
        playUntil([] { return !LoadingHandler::IsLoading(); }, 2000);
        return loading;
    }
    static void win(int days) {
        // The list is replaced, not extended, so a smaller number takes days away again. It
        // belongs to the map selected at the moment.
        auto& levels = Profile::SelectedMapSetting().Normal.emplace();
        while (std::ssize(levels) < days) levels.emplace_back(std::make_shared<CompletedLevel>())->m_StarCount = 1;
    }
};

TEST_F(Ways, NobodyComesToALockedDay) {
    struct {
        int won, selected, then;
        bool starts;
    } cases[] = {{1, 0, 1, true}, {0, 0, 0, false}, {3, 5, 5, false}, {24, 22, 23, true}, {24, 23, 23, true}};
    // With day 0 won, day 1 starts. With none won, or from day 5 with three won, nothing moves.
    // After day 22 comes 23, and from there, the last of 24, the same day starts again.
    for (auto& c : cases) {
        SCOPED_TRACE(c.selected);
        win(c.won);
        Profile::SetSelectedLevel(c.selected);
        CommonButtonActions::OnNextLevelButton();
        EXPECT_EQ(leads(), c.starts);
        EXPECT_EQ(Profile::SelectedLevel(), c.then);
    }
    Profile::SetSelectedLevel(12);
    win(5);
    CommonButtonActions::OnStartGameButton();
    EXPECT_FALSE(leads());
    Profile::SetSelectedDifficulty(LevelDifficulty::Hard);
    Profile::SetSelectedLevel(11);
    CommonButtonActions::AdvanceLevel();
    EXPECT_EQ(Profile::SelectedLevel(), 11);
}

TEST_F(Ways, WhoLeavesTheSmithAtWorkIsReminded) {
    win(1);
    for (bool works : {false, true}) {
        // The order without work comes first, so the wish for reminders is seen to be off before
        // one arrow in work turns it on.
        if (works) Smith::Arrows::AddToQueue(int(ArrowType::Normal), 1);
        CommonButtonActions::OnStartGameButton();
        EXPECT_TRUE(leads());
        EXPECT_EQ(DeviceData::Instance()->WantsReminders, works);
    }
}

TEST_F(Ways, LeavingASurvivalPlayEndsIt) {
    using enum LevelSettingTypeEnum;
    win(24);
    // The story is left on another map than the one the survival play uses, so that a return to
    // the wrong place would show.
    Profile::SetSelectedSetting(Dwarf);
    win(5);
    Profile::SetSelectedLevel(5);
    Profile::SelectLeague(0, Man);
    Profile::SetSelectedDifficulty(LevelDifficulty::Hard);
    CommonButtonActions::OnNextLevelButton();
    EXPECT_FALSE(leads());
    CommonButtonActions::OnSmithButton();
    EXPECT_TRUE(MainMenuControl::FirstScreenSmith);
    EXPECT_FALSE(Profile::IsSurvivalMode);
    EXPECT_EQ(Profile::SelectedDifficulty(), LevelDifficulty::Normal);
    EXPECT_GT(Profile::Data().SurvivalEndTick, 0);
    EXPECT_TRUE(leads());
    auto selected = [] { return std::tuple(Profile::SelectedSetting(), Profile::SelectedDifficulty(), Profile::SelectedLevel()); };
    EXPECT_EQ(selected(), std::tuple(Dwarf, LevelDifficulty::Normal, 5));  // the story goes on where it was

    Profile::SelectLeague(0, Man);
    Profile::SetSelectedDifficulty(LevelDifficulty::Hard);
    // This time no button ends the play. It is saved while running, and loading the menu has to
    // end it and bring the story back.
    Profile::Save();
    restart();                             // the program was closed in its middle, or another saved game was taken
    engine::scenes().loadOnly("Main_menu");
    play(1);
    EXPECT_FALSE(Profile::IsSurvivalMode);
    EXPECT_EQ(selected(), std::tuple(Dwarf, LevelDifficulty::Normal, 5));
}

TEST_F(Ways, AnotherPlayCostsGems) {
    int played = 0;
    auto offer = [&] { CommonButtonActions::OnReplayButton([&] { ++played; }, LanguageManagerGenerated::survival_watch_ask, LanguageManagerGenerated::survival_replay_ask_pay); };
    auto press = [] { tapOn(*PurchaseGUIPool::GetLatestActive()->object().find("Panel/Content/Buttons/Buy")); };
    // Exactly enough gems for one more play, so that the offer at the end finds none.
    Profile::AddPremium(CommonButtonActions::ReplayPrice - Profile::Premium());
    offer();
    offer();
    press();
    EXPECT_EQ(played, 0);                  // the second press of a double press asked for it, and answers nothing
    play(20);
    press();
    EXPECT_EQ(played, 1);
    EXPECT_EQ(Profile::Premium(), 0);
    EXPECT_FALSE(PurchaseGUIPool::GetLatestActive());  // the first offer has gone, too
    // Without gems the press starts no play, and a purchase dialog is still there.
    offer();
    play(20);
    press();
    EXPECT_EQ(played, 1);
    EXPECT_TRUE(PurchaseGUIPool::GetLatestActive());
}

}  // namespace
}  // namespace Mirk
