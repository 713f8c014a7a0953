// Missions and achievements as the player sees them.
#include <set>
#include "app/flow/app.h"
#include "content/texts/languagemanager.h"
#include "economy/rewards/dailymissionmanager.h"
#include "engine/core/clock.h"
#include "game/battle/battletest.h"
#include "screens/menu/achievementnotificationgui.h"
#include "screens/menu/achievementsgui.h"
#include "screens/menu/mainmenucontrol.h"
#include "screens/menu/menugui.h"
#include "screens/menu/menustatgui.h"
#include "screens/menu/missionsgui.h"

namespace Mirk {
namespace {

// One day in the ticks of the engine's clock, so whole multiples of it are midnights.
constexpr int64_t day = 24 * 60 * 60 * ticksPerSecond;

// The clock is set to noon of a fixed day before the missions are checked, so the set belongs to
// that day and has twelve hours left. Tests change missions or achievements first and then call
// openMenu, which loads the scene and so builds the buttons with their marks from that state.
struct Rewards : BattleTest {
    Rewards() {
        Profile::SelectedMapSetting().Normal.emplace().emplace_back(std::make_shared<CompletedLevel>())->m_StarCount = 2;
        setClock(739000 * day + day / 2);
        DailyMissionManager::CheckValidity();
    }
    void openMenu() {
        engine::scenes().loadOnly("Main_menu");
        play(60);
        press<MenuGUI>("BottomPanel/Tab/Open");
    }
    static Mission& mission(size_t i) { return *Profile::DailyMission()->Missions->at(i); }
    template <class Panel> static SceneObject& part(const std::string& path) { return *Panel::Instance()->object().find(path); }
    // The word template is needed before get because the type of the call depends on Panel.
    template <class Panel> static std::string text(const std::string& path) { return part<Panel>(path).template get<Text>()->text(); }
    template <class Panel> static void press(const std::string& path) {
        tapOn(part<Panel>(path));
        play(60);
    }
};

TEST_F(Rewards, AMissionIsTakenWhereItShines) {
    // The first mission is under way and the second complete, so one row has a bar with 32/50 and
    // the other can be claimed. The mark on the button tells of the second.
    mission(0).CurrentValue = 32;
    mission(1).CurrentValue = mission(1).CompletitionValue;
    openMenu();
    EXPECT_TRUE(part<MenuGUI>("BottomPanel/Buttons/MissionsButton/New").activeInScene());
    press<MenuGUI>("BottomPanel/Buttons/MissionsButton");
    play(120);                             // the numbers have arrived
    const std::string rows = "Page/Panel/Content/Mission";
    EXPECT_EQ(text<MissionsGUI>(rows + "0/Running/Bar/Value"), "32/50");
    EXPECT_FALSE(part<MissionsGUI>(rows + "0/Complete").activeInScene());
    // Both numbers are read before the claim, since the claim changes the gems.
    const int gems = Profile::Premium(), reward = mission(1).Reward;
    press<MissionsGUI>(rows + "1/Complete/Claim");
    EXPECT_TRUE(part<MissionsGUI>(rows + "1/Taken").activeInScene());
    EXPECT_EQ(Profile::Premium(), gems + reward);

    // Thirty seconds before midnight, and a second passes while the frames are played. Seven
    // characters are compared, "00:00:2", so the test doesn't hang on the last digit.
    setClock(739001 * day - 30 * ticksPerSecond);
    play(60);
    EXPECT_EQ(text<MissionsGUI>("Page/Below/Time/Left").substr(0, 7), "00:00:2");
    // At midnight the open page must change to the new set by itself: the 32 are gone and the bar
    // starts again at 0/50. Nothing is complete in it, so the mark on the tab has gone, too.
    setClock(739001 * day);
    play(180);
    EXPECT_EQ(text<MissionsGUI>(rows + "0/Running/Bar/Value"), "0/50");
    EXPECT_FALSE(part<MissionsGUI>("Page/Below/NewOnes").activeInScene());
    press<MissionsGUI>("Page/Back");
    EXPECT_TRUE(MenuStatGUI::Instance()->LeftVisible());
    EXPECT_FALSE(part<MenuGUI>("BottomPanel/Tab/New").activeInScene());
}

TEST_F(Rewards, TheListTellsOfAllAchievements) {
    auto& all = Achievements::Instance().AchievementList;
    // Reaching the value isn't enough; CheckCompletition turns it into a completed achievement.
    // The second one gets 7, to have a count that can be recognised in its row.
    all[0].SetCompletedCount(all[0].Value);
    EXPECT_TRUE(all[0].CheckCompletition());
    all[1].SetCompletedCount(7);
    openMenu();
    press<MenuGUI>("BottomPanel/Buttons/AchievementsButton");
    // The second round reads the list after it was closed and opened again, which must show the
    // same state.
    for (int time = 0; time < 2; ++time) {
        std::vector<AchievementElementGUI*> rows;
        AchievementsGUI::Instance()->object().getAllInChildren(rows);
        // Rows without an achievement are left out, because the checks below dereference Item().
        std::erase_if(rows, [](auto* row) { return !row->Item(); });
        ASSERT_GE(rows.size(), 2u);
        for (auto* row : rows) {
            const int item = row->Item()->item;
            EXPECT_EQ(row->AchievementTickSprite->activeInScene(), item == 0);
            EXPECT_EQ(row->Open->activeInScene(), item != 0);
            if (item == 1) { EXPECT_EQ(row->AchievementValueText->text(), "7/" + std::to_string(all[1].Value)); }
        }
        AchievementsGUI::Hide();
        play(60);
        AchievementsGUI::Show();
        play(60);
    }
}

TEST_F(Rewards, HaveRoomForTheirWordsInEveryLanguage) {
    // All three views stand at once. One row and one banner are enough, since they are filled
    // again with each achievement, while the missions are checked as a whole page.
    AchievementsGUI::Show();
    AchievementNotificationGUI::Show(Achievements::Instance().AchievementList[0]);
    MissionsGUI::Show();
    play(60);
    auto row = AchievementsGUI::Instance()->object().getInChildren<AchievementElementGUI>();
    auto banner = AchievementNotificationGUI::Instance()->AchievementGUI;
    // Goes through each text below the given part. Empty ones pass, others must fit, and the
    // message names the place and the words that were too long.
    auto check = [](SceneObject& part, const std::string& where) {
        std::vector<Text*> texts;
        part.getAllInChildren(texts);
        for (Text* text : texts) EXPECT_TRUE(text->text().empty() || text->fits()) << where << ": no room for \"" << text->text() << "\" at " << text->object().path();
    };
    std::set<int> languages;
    for (auto& entry : LanguageManager::Instance().Entries) languages.insert(entry.LanguageID);
    for (int language : languages) {
        LanguageManager::SetLanguage(language);
        for (auto& achievement : Achievements::Instance().AchievementList) {
            row->Setup(achievement);
            banner->Announce(achievement);
            check(row->object(), "row");
            check(banner->object(), "banner");
        }
        // A new set is made in each language, so the page is measured with words written after the
        // change.
        DailyMissionManager::CreateNewDailyMission();
        check(MissionsGUI::Instance()->object(), "missions");
    }
    LanguageManager::SetLanguage(LanguageManager::DefaultLanguageID);
}

TEST_F(Rewards, BannersComeOneAfterAnotherAndOutliveAScene) {
    auto& all = Achievements::Instance().AchievementList;
    play(150);
    // All three are asked for in the same frame, so two have to wait their turn.
    for (int i = 0; i < 3; ++i) AchievementNotificationGUI::Show(all[size_t(i)]);
    AchievementNotificationGUI& banner = *AchievementNotificationGUI::Instance();
    EXPECT_FALSE(banner.Herp->isVisible());        // this frame may be the level's last one
    // Visible alone isn't enough: the name tells which of the waiting ones has come.
    auto shows = [&](int i) { return banner.Herp->isVisible() && banner.AchievementGUI->AchievementNameText->text() == all[size_t(i)].Name.Value(); };
    play(30);
    EXPECT_TRUE(shows(0));
    // A banner that is driven away too early isn't lost. Survival and the smith's lesson each hide
    // the first one, and after each it comes back before the second gets its turn.
    Profile::IsSurvivalMode = true;                // whose tasks stand there
    play(60);
    EXPECT_FALSE(banner.Herp->isVisible());
    Profile::IsSurvivalMode = false;
    EXPECT_TRUE(playUntil([&] { return shows(0); }));
    TutorialManager::activeTutorialID = TutorialManager::Tutorial_Smith_ID;  // who speaks there
    play(60);
    EXPECT_FALSE(banner.Herp->isVisible());
    // With -1 no lesson is active.
    TutorialManager::activeTutorialID = -1;
    EXPECT_TRUE(playUntil([&] { return shows(0); }));
    EXPECT_TRUE(playUntil([&] { return shows(1); }));
    // The banner is the same object before and after the load, so the reference stays good. It
    // hides while loading, and then the second achievement starts again.
    App::LoadLevel(SCENE_MAIN_MENU);
    play(5);
    EXPECT_FALSE(banner.Herp->isVisible());
    EXPECT_TRUE(playUntil([&] { return !LoadingHandler::IsLoading(); }));
    EXPECT_TRUE(playUntil([&] { return shows(1); }));  // it had only just come
    EXPECT_TRUE(playUntil([&] { return shows(2); }));
    MainMenuControl::Current->StartBlurEffect();  // a panel is open, with its title there
    play(60);
    EXPECT_FALSE(banner.Herp->isVisible());
    MainMenuControl::Current->StopBlurEffect();
    EXPECT_TRUE(playUntil([&] { return shows(2); }));
    EXPECT_TRUE(playUntil([&] { return !banner.Herp->isVisible(); }));
    // The queue was already empty here, so a new one must still be taken up while the banner is on
    // its way out.
    AchievementNotificationGUI::Show(all[3]);      // while the last one leaves
    EXPECT_TRUE(playUntil([&] { return shows(3); }));
    // These 120 frames make the difference from the interruptions above: the banner has now been
    // seen long enough, so the blur ends it for good, and at last its object is switched off.
    play(120);
    MainMenuControl::Current->StartBlurEffect();  // there was time to read it: it doesn't come again
    play(60);
    MainMenuControl::Current->StopBlurEffect();
    EXPECT_TRUE(playUntil([&] { return !banner.object().activeInScene(); }));
}

}  // namespace
}  // namespace Mirk
