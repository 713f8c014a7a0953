// What follows a level: its pay doesn't hang on how long the player watches.
#include "battle/igamesequencecontrol.h"
#include "battle/ishooter.h"
#include "battle/iweaponsystem.h"
#include "battle/shooting/ingameweaponslot.h"
#include "battle/states.h"
#include "content/tables/wexalevelsettings.h"
#include "content/texts/languagemanagergenerated.h"
#include "content/texts/languagetext.h"
#include "devtools/services/testgamecenterservice.h"
#include "engine/ui/controls/button.h"
#include "foundation/lists/aggregate.h"
#include "game/battle/battletest.h"
#include "screens/dialogs/experiencegui.h"
#include "screens/menu/menustatgui.h"
#include "screens/results/gameovergui.h"
#include "screens/results/levelupgui.h"
#include "screens/results/survivalgui.h"
#include "screens/results/survivalinfogui.h"
#include "screens/results/trapgroupgui.h"
#include "screens/results/victorygui.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {
namespace {

// Ends levels by victory or defeat and checks what the player owns afterwards. end() books five
// rewards, ends the game and returns the screen whose count then runs on as frames are played.
// purse() lists gold, premium, XP and the first kind of arrows, and the tests read it by index, so
// its order matters. purseAfterClosing() restarts the game and lets it pay for earlier levels,
// which stands for a player who left at that frame. Runs that are to be compared each need begin()
// first, as they would otherwise start from the purse of the one before.
struct ResultsTest : BattleTest {
    ResultsTest() { play(5); }
    // The order counts: the old scenes go first, then the fresh WexaData takes the profile's
    // place, and Level1 loads last, so that it starts from the new data.
    static void begin() {  // the first day of a new player
        scenes().clear();
        GameManager::BetweenSceneLoad();
        StorageManager::Set(StorageManager::NewClass<WexaData>(), true);
        scenes().loadOnly("Level1");
        play(5);
    }
    static ResultScreen& end(LevelEndType type) {
        for (int i = 0; i < 5; ++i) game().SequenceControl->AddReward({.Gold = 7, .XP = 30});
        game().EndCurrentGame(type);
        if (type == LevelEndType::Win) return *VictoryGUI::Instance();
        return *GameOverGUI::Instance();
    }
    static bool buttonsStand(ResultScreen& screen) { return screen.BottomHerp->isVisible() && !screen.BottomHerp->isTransforming(); }
    static void tap() {
        press();
        // Press and release get a frame each. These two and the play(4) of the hasty run make up
        // the 6 frames by which its count goes up.
        play(1);
        release();
        play(1);
    }
    // Gives up after 200 taps without failing the test, so the caller's own expectations have to
    // notice a screen that never comes to rest.
    static void tapToTheButtons(ResultScreen& screen) {
        for (int taps = 0; !buttonsStand(screen) && taps < 200; ++taps) {
            tap();
            play(10);
        }
    }
    static bool levelUpWaits() { return LevelUpGUI::Initialized() && LevelUpGUI::Instance()->IsActive(); }
    static std::vector<int> purse() { return {Profile::Gold(), Profile::Premium(), Profile::XP(), Profile::Arrows()[0]->Quantity()}; }
    // As the next start of the game finds it.
    static std::vector<int> purseAfterClosing() {
        restart();
        LevelPay::PayForEarlierLevels();
        return purse();
    }
};

TEST_F(ResultsTest, PayTheSameWatchedTappedThroughOrClosedAtAnyMoment) {
    for (auto type : {LevelEndType::Win, LevelEndType::Defeat}) {
        SCOPED_TRACE(int(type));
        begin();
        auto before = purse();
        ResultScreen& calm = end(type);
        int frames = 0;
        // Watches frame by frame and taps only where a new level waits for it. Such a tap plays
        // two frames which the counter leaves out, so frames is slightly less than the time that
        // really passed.
        for (; !buttonsStand(calm); ++frames) {
            ASSERT_LT(frames, 6000);
            if (levelUpWaits()) tap();
            play(1);
        }
        auto all = purse();
        // Five rewards of 7 make 35 gold. A victory has to bring more than that, a defeat must
        // not.
        EXPECT_EQ(all[0] > before[0] + 35, type == LevelEndType::Win);  // the enemies, and what the day is worth
        EXPECT_EQ(all[3], before[3] + 13);  // with the new level
        // By now the whole pay has been shown, so a level that was paid for twice would stand out
        // here.
        EXPECT_EQ(purseAfterClosing(), all);

        begin();
        ResultScreen& hasty = end(type);
        int hastyFrames = 0;
        for (; !buttonsStand(hasty); hastyFrames += 6) {
            ASSERT_LT(hastyFrames, 6000);
            tap();
            play(4);
        }
        EXPECT_LT(hastyFrames, frames / 2);
        EXPECT_EQ(purse(), all);

        // Leaves at frame 0, 600, 1200 and so on while that is less than the calm run took: with
        // 1500 frames there are three tries. Each must end with the same purse, however little of
        // the count was seen.
        for (int closed = 0; closed < frames; closed += 600) {
            SCOPED_TRACE(closed);
            begin();
            end(type);
            for (int i = 0; i < closed; ++i) {
                if (levelUpWaits()) tap();
                play(1);
            }
            ASSERT_EQ(purseAfterClosing(), all);
        }
    }
}

// Also past a new level, which waits for him.
TEST_F(ResultsTest, GoOnByTheReturnKey) {
    begin();
    ResultScreen& screen = end(LevelEndType::Win);
    for (int presses = 0; !buttonsStand(screen); ++presses) {
        // A press takes ten frames, one of them with the key down, so the limit leaves 2000 frames
        // to reach the buttons.
        ASSERT_LT(presses, 200);
        engine::input().pressKey(engine::Key::Return);
        play(1);
        engine::input().releaseKey(engine::Key::Return);
        play(9);
    }
}

TEST_F(ResultsTest, ASurvivalRunEndsAlike) {
    int gold = Profile::Gold();
    auto run = std::make_shared<CompletedLevelHistory>();
    // The reward goes in unclaimed, so the gold may rise only through the screen: by 30, the first
    // number here.
    run->AddUnclaimedReward(LevelReward{30, 0, 5}.Award(LevelRewardType::Normal, LevelRewardSourceType::Enemy));
    SurvivalGUI::Show(run);
    ASSERT_TRUE(playUntil([&] { return SurvivalGUI::Instance()->IsActive(); }));
    tapToTheButtons(*SurvivalGUI::Instance());
    EXPECT_EQ(Profile::Gold(), gold + 30);
    play(60);
    MenuStatGUI::Instance()->object().find("Left/XP")->get<Button>()->click();  // how far is the next level?
    play(60);
    EXPECT_TRUE(ExperienceGUI::Instance()->IsActive());
    ExperienceGUI::Hide();
    play(60);
    auto& scores = *SurvivalGUI::Instance()->object().find("Frame/Above/Leaderboard");
    EXPECT_FALSE(scores.active()) << "there are none here";
    TestGameCenterService service;
    // The service lives on this test's stack. The pointer is taken back right after the click, or
    // later code could reach it past its end.
    GameCenterService::ServiceObject = &service;
    scores.setActive(true);
    Logged log;
    scores.get<Button>()->click();
    GameCenterService::ServiceObject = nullptr;
    EXPECT_EQ(log.text, "[TestGameCenterService] ShowLeaderboards\n");
    // Adds the difference, which may also be negative, and so sets the gems to exactly 100. The
    // purchase below costs 20 and leaves 80.
    Profile::AddPremium(100 - Profile::Premium());
    SurvivalGUI::Instance()->object().find("BottomPanel/RestartButton")->get<Button>()->click();
    play(30);
    PurchaseGUIPool::GetLatestActive()->object().find("Panel/Content/Buttons/Buy")->get<Button>()->click();  // at once, for gems
    EXPECT_EQ(Profile::Premium(), 80);
    EXPECT_TRUE(LoadingHandler::IsLoading());
}

// In the graveyard's first place lie spades, and nothing special: so a trap comes, too.
TEST_F(ResultsTest, WhatANewLevelBringsGoesIntoItsOwnStock) {
    Profile::SetSelectedSetting(LevelSettingTypeEnum::Graveyard);
    auto traps = [] { return Sum(Profile::TrapUpgrades(), [](auto& trap) { return trap->Quantity; }); };
    for (auto& trap : Profile::TrapUpgrades()) trap->Quantity = 3;
    const int arrowsBefore = Profile::Arrows()[0]->Quantity(), trapsBefore = traps();
    // The history is empty, so what arrives is owed to the new level alone. The traps are compared
    // by their sum, since the test doesn't care which kind the one new trap is.
    LevelPay(std::make_shared<CompletedLevelHistory>()).ForNewLevel();
    EXPECT_EQ(Profile::Arrows()[0]->Quantity(), arrowsBefore + 11);
    EXPECT_EQ(traps(), trapsBefore + 1);
}

TEST_F(ResultsTest, MissingArrowsCanBeBoughtAtTheEnd) {
    ResultScreen& screen = *GameOverGUI::Instance();
    IWeaponSystem& bow = game().Shooter->WeaponSystem();
    IngameWeaponSlot& slot = *bow.Slots()[0];
    slot.SetCurrentQuantity(10);
    int price = bow.EndGameRefillArrowPrice();
    ASSERT_GT(price, 0);
    // Leaves the player one gem short. The first click must change nothing; with one gem more, the
    // second fills the slot and empties the purse.
    Profile::AddPremium(price - 1 - Profile::Premium());
    screen.show(nullptr, Common::ID_NONE);
    play(60);
    screen.RefillHerp->show();
    SceneObject& button = *screen.RefillHerp->object().find("Button");
    button.get<Button>()->click();
    EXPECT_EQ(slot.CurrentQuantity(), 10);
    Profile::AddPremium(1);
    play(30);
    button.get<Button>()->click();
    EXPECT_EQ(slot.CurrentQuantity(), slot.MaxQuantity());
    EXPECT_EQ(Profile::Premium(), 0);
    EXPECT_FALSE(button.active());
}

// Until the first victory each fight begins with a full quiver.
TEST_F(ResultsTest, WhatComesForNothingIsNotOffered) {
    begin();
    // Empties the quiver and the stock at home, so that a refill would be worth offering if it
    // weren't free. The words being there shows that no offer took their place.
    game().Shooter->WeaponSystem().Slots()[0]->SetCurrentQuantity(0);
    Profile::Arrows()[0]->SetQuantity(0);
    ResultScreen& result = end(LevelEndType::Defeat);
    tapToTheButtons(result);
    EXPECT_TRUE(result.Words->active());
}

TEST_F(ResultsTest, PanelsShowOnlyWhatThereIs) {
    EXPECT_FALSE(TrapGroupGUI::Setup({0, 0}));
    // Each number above zero gets an item of its own: 2 and 1 make two items here, while a list of
    // zeros makes Setup() return false.
    ASSERT_TRUE(TrapGroupGUI::Setup({0, 2, 0, 1}));
    EXPECT_EQ(TrapGroupGUI::Instance()->Item->object().parent()->children().size(), 2u);

    CompletedLevelHistory run;
    run.OldBest = run.Current = 70;  // no record
    SurvivalInfoGUI::Setup(run);
    EXPECT_FALSE(SurvivalInfoGUI::Instance()->ShowIfHasBest[0]->active());
    EXPECT_EQ(SurvivalInfoGUI::Instance()->FlagText->text(), "Wave 1");  // he fell in the first one
    run.Current = 71;
    SurvivalInfoGUI::Setup(run);
    EXPECT_TRUE(SurvivalInfoGUI::Instance()->ShowIfHasBest[0]->active());

    // Days count from 0, so 23 is the last of 24 on Normal, and Hard ends with 11. Both sides of
    // the border are tried, for the button and the words have to change on the same day.
    for (auto [difficulty, last] : {std::pair(LevelDifficulty::Normal, 23), std::pair(LevelDifficulty::Hard, 11)}) {
        Profile::SetSelectedDifficulty(difficulty);
        for (int day : {last - 1, last}) {
            Profile::SetSelectedLevel(day);
            VictoryGUI::Show(std::make_shared<CompletedLevelHistory>(), Level());
            EXPECT_EQ(VictoryGUI::Instance()->NextLevelButton->active(), day < last);
            const std::string_view words = day < last ? LanguageManagerGenerated::battle_victory_text : LanguageManagerGenerated::battle_victory_map;
            EXPECT_EQ(VictoryGUI::Instance()->Words->get<LanguageText>()->Key().key, words);
        }
    }
}

TEST_F(ResultsTest, AfterAMapsLastDayTheNextArcherWaits) {
    // emplace() starts an empty list, which is then filled up to 24 days with a star each, so that
    // day 23 is the map's last and has been reached.
    auto& days = Profile::SelectedMapSetting().Normal.emplace();
    while (std::ssize(days) < 24) days.emplace_back(std::make_shared<CompletedLevel>())->m_StarCount = 1;
    Profile::SetSelectedLevel(23);
    game().Shooter->WeaponSystem().Slots()[0]->SetCurrentQuantity(10);
    Profile::Arrows()[0]->SetQuantity(10);
    ResultScreen& result = end(LevelEndType::Win);
    tapToTheButtons(result);
    EXPECT_TRUE(result.Words->active()) << "arrows are offered in place of a map's last words";
    result.object().find("BottomPanel/SmithButton/SmithInput")->get<Button>()->click();
    ASSERT_TRUE(playUntil([] { return !LoadingHandler::IsLoading(); }, 2000));
    EXPECT_EQ(std::pair(Profile::SelectedSetting(), Profile::SelectedLevel()), std::pair(LevelSettingTypeEnum::Dwarf, 0));
}

}  // namespace
}  // namespace Mirk
