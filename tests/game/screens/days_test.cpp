// The page of days, from its opening to the chosen day.
#include "content/pictures/images.h"
#include "game/battle/battletest.h"
#include "screens/level/dayhintgui.h"
#include "screens/menu/dayfragmentgui.h"
#include "screens/menu/mainmenucontrol.h"
#include "screens/menu/menugui.h"
#include "screens/menu/startgamegui.h"
#include "screens/menu/storygui.h"

namespace Mirk {
namespace {

using enum LevelSettingTypeEnum;
using enum LevelDifficulty;

// Each test begins in the main menu at 1280 by 720. Progress is written straight into the Profile
// with win and begin, then open shows the page and land waits until the days have flown in. Only
// after that do press, day and starsOf find the page at rest, so the order is progress, open,
// land, press.
struct Days : BattleTest {
    Days() {
        input().resize(1280, 720);
        scenes().loadOnly("Main_menu");
    }

    // emplace() puts a new empty list in the place of what was there, so each call starts that map
    // and difficulty afresh. The loop then adds days until the count is reached, each with two
    // stars: win(Man, Hard, 4) leaves exactly four.
    static void win(LevelSettingTypeEnum map, LevelDifficulty difficulty, int days) {
        auto& levels = (difficulty == Normal ? Profile::Data().Map(map).Normal : Profile::Data().Map(map).Hard).emplace();
        while (std::ssize(levels) < days) levels.emplace_back(std::make_shared<CompletedLevel>())->m_StarCount = 2;
    }
    // Adds one day without setting its stars. The list must exist already, since the optional is
    // dereferenced unchecked, so win for the same map and difficulty goes first. Four won and one
    // begun make five entries, and day 5 is then the last open one.
    static void begin(LevelSettingTypeEnum map, LevelDifficulty difficulty) {  // and lose
        (difficulty == Normal ? Profile::Data().Map(map).Normal : Profile::Data().Map(map).Hard)->emplace_back(std::make_shared<CompletedLevel>());
    }
    static void open(LevelSettingTypeEnum map) {
        takeDownPoster();
        Profile::SetSelectedSetting(map);
        StoryGUI::Show();
    }
    // Both conditions are needed: the full page of days must have faded in, and no other
    // transition may still be running. The tests assert the result, because what follows presses
    // or measures tiles that must be at rest.
    static bool land() {
        return playUntil([] { return StoryGUI::Instance()->Faded() == StoryGUI::DayPerPage && !Common::UITransitionCount(); });
    }
    static SceneObject& part(const char* path) { return *StoryGUI::Instance()->object().find(path); }
    // Days count from 1 here and fragments from 0, so day(12) is DayFragments[11]. Zero is not
    // allowed: it would wrap round to a huge index.
    static DayFragmentGUI& day(int number) { return *StoryGUI::Instance()->DayFragments[size_t(number - 1)]; }
    static void press(int number) { tapOn(*day(number).object().find("ButtonHolder")); }
    // A star counts only if it is active and also bears the picture of a star, so one that is
    // shown with another picture is left out.
    static int starsOf(int number) {
        return int(std::ranges::count_if(day(number).Stars, [](auto& star) { return star->object().active() && star->textureObj() == MirkBundleObject("icons/star"); }));
    }
};

TEST_F(Days, AreChosenByTheArrowKeys) {
    // With all 24 days won the page opens at its second half, days 13 to 24, and the first arrow
    // key has to choose something there.
    win(Man, Normal, 24);
    open(Man);
    ASSERT_TRUE(land());
    play(30);
    input().pressKey(Key::Down);
    input().releaseKey(Key::Down);
    play(2);
    EXPECT_GT(middleOf(*EventSystem::current()->selected()).x, 0);  // they begin on the page that is seen
    // The walk starts from a known place, day 12, the last on the first page. Left goes to 11 and
    // Right back to 12. The next Right turns the page and lands on 19, not 13: that is 12 + 7, the
    // place that day 7 has on the first page.
    StoryGUI::Instance()->ScrollRect->JumpToIndex(0);
    day(12).object().find("ButtonHolder")->get<Button>()->select();
    for (auto [key, page, chosen] : {std::tuple(Key::Left, 0, 11), std::tuple(Key::Right, 0, 12), std::tuple(Key::Right, 1, 19)}) {
        input().pressKey(key);
        input().releaseKey(key);
        play(30);
        EXPECT_EQ(StoryGUI::Instance()->ScrollRect->SelectedIndex(), page);
        EXPECT_EQ(EventSystem::current()->selected(), day(chosen).object().find("ButtonHolder"));
    }
}

TEST_F(Days, ShowWhatWasReached) {
    win(Man, Normal, 24);
    win(Dwarf, Normal, 24);
    win(Elf, Normal, 24);
    win(Man, Hard, 4);
    begin(Man, Hard);
    // The number of pages follows the days that are really shown. Man on Hard has one and Dwarf on
    // Normal two. Graveyard has two although Hard is chosen, for it has no hard days, and its
    // first day is open although nothing there was won.
    struct {
        LevelSettingTypeEnum map;
        LevelDifficulty chosen;
        int open;                       // so many days
        int pages;
        bool hasHardDays;
    } cases[] = {{Man, Hard, 5, 1, true}, {Dwarf, Normal, 24, 2, true}, {Graveyard, Hard, 1, 2, false}};
    for (auto& c : cases) {
        SCOPED_TRACE(int(c.map));
        Profile::SetSelectedDifficulty(c.chosen);
        open(c.map);
        ASSERT_TRUE(land());
        EXPECT_TRUE(day(c.open).IsAvailable());
        // At 24 the first half already decides, so day 25, which lies beyond two pages of twelve,
        // is not looked up.
        EXPECT_TRUE(c.open == 24 || !day(c.open + 1).IsAvailable());
        EXPECT_EQ(starsOf(1), c.map == Graveyard ? 0 : 2);
        EXPECT_EQ(StoryGUI::Instance()->ScrollRect->PageCount(), c.pages);
        EXPECT_EQ(part("Page/ModeButton").active(), c.hasHardDays);
        // The comparison serves as a page index: 24 gives 1, while 5 and 1 give 0.
        EXPECT_EQ(StoryGUI::Instance()->ScrollRect->SelectedIndex(), c.open > 12);
        StoryGUI::Hide();
        // The page must have gone completely before the next round opens it for another map.
        ASSERT_TRUE(playUntil([] { return !Common::UITransitionCount(); }));
    }
}

TEST_F(Days, NothingCanBePressedUntilAllHaveLanded) {
    bool closed = false;
    // The same call is made twice, once in flight and once after the landing. Only the second may
    // close the page, and it does so within the call: no frame is played before closed is checked.
    auto close = [&] { StoryGUI::Hide([&] { closed = true; }); };
    open(Man);
    play(20);
    tapOn(part("Page/Close"));
    close();
    EXPECT_TRUE(StoryGUI::Instance()->IsActive());
    input().resize(1600, 720);                                     // while they fly
    ASSERT_TRUE(land());
    // A tile's own place is compared with that of its Body, which shows whether the flight ended
    // in the right spot after the window had changed its width on the way.
    for (int number : {1, 6, 7, 12}) {
        auto& tile = day(number);
        EXPECT_LT(glm::distance(tile.transform().position(), tile.Body->position()), 0.01f) << number;
        EXPECT_TRUE(tile.ButtonObject->active());
    }
    close();
    EXPECT_TRUE(closed);
    EXPECT_FALSE(StoryGUI::Instance()->IsActive());
}

TEST_F(Days, ALockedOneIsNeverLeftChosen) {
    win(Man, Normal, 24);
    win(Dwarf, Normal, 3);
    begin(Dwarf, Normal);
    win(Man, Hard, 2);
    begin(Man, Hard);
    // Levels count from 0. Three days won and one begun leave Dwarf the indices 0 to 3, so 20
    // falls back to 3, which is day 4. Day 5 is locked, and pressing it neither closes the page
    // nor moves the choice.
    Profile::SetSelectedLevel(20);
    Profile::IsSurvivalMode = true;
    open(Dwarf);
    EXPECT_EQ(Profile::SelectedLevel(), 3);
    EXPECT_FALSE(Profile::IsSurvivalMode);
    ASSERT_TRUE(land());
    press(5);
    EXPECT_TRUE(StoryGUI::Instance()->IsActive());
    EXPECT_EQ(Profile::SelectedLevel(), 3);

    Profile::SetSelectedDifficulty(Hard);                          // whose days on this map are all locked
    tapOn(part("Page/Close"));
    // The choice moves to another map as well: Man has two hard days won and one begun, so its
    // last open index is 2.
    EXPECT_EQ(std::pair(Profile::SelectedSetting(), Profile::SelectedLevel()), std::pair(Man, 2));
}

TEST_F(Days, TheVeryFirstOneStartsAtOnce) {
    Profile::ResetTutorials();
    open(Man);
    ASSERT_TRUE(land());
    press(1);
    EXPECT_TRUE(LoadingHandler::IsLoading());
}
TEST_F(Days, AChosenOneWaitsAtTheSmiths) {
    // Day 6 is open because five were won, without having been begun. Unlike the very first day it
    // only closes the page and stores index 5; the battle isn't loaded yet.
    win(Man, Normal, 5);
    open(Man);
    ASSERT_TRUE(land());
    press(6);
    EXPECT_FALSE(LoadingHandler::IsLoading());
    EXPECT_FALSE(StoryGUI::Instance()->IsActive());
    EXPECT_EQ(Profile::SelectedLevel(), 5);
}

TEST_F(Days, TheCardTellsWhatWillBePlayed) {
    auto& card = *MenuGUI::Instance()->object().find("StartGameButton")->get<StartGameGUI>();
    // Index 4 reads as "Day 5" on both difficulties, with the same picture. In survival the league
    // gives words and picture instead, and the frame for Hard stays away although Hard is chosen.
    struct {
        bool survival;
        LevelDifficulty difficulty;
        const char* words;
        MirkBundleObject picture;
    } cases[] = {{false, Normal, "Day 5", Images::GetSpriteForLevel(0, 4)}, {false, Hard, "Day 5", Images::GetSpriteForLevel(0, 4)},
                 {true, Hard, "Iron league", Images::Instance().GetSpriteForSurvivalMode(2)}};
    Profile::SetSelectedLevel(4);
    Profile::LeagueIndex = 2;
    for (auto& c : cases) {
        Profile::IsSurvivalMode = c.survival;
        Profile::SetSelectedDifficulty(c.difficulty);
        card.Show();
        EXPECT_EQ(card.StartText->text(), c.words);
        EXPECT_EQ(card.LevelImage->textureObj(), c.picture);
        EXPECT_EQ(card.HardImageFrame->active(), !c.survival && c.difficulty == Hard);
    }
    // Both are static, so they would outlast the fixture object if they weren't put back.
    Profile::IsSurvivalMode = false;
    Profile::LeagueIndex = 0;
}

TEST_F(Days, TheirNameHasGoneWhenTheBattleStarts) {
    Profile::SetSelectedLevel(5);
    DayHintGUI::Show();
    play(100);
    EXPECT_TRUE(DayHintGUI::Instance()->IsActive());
    EXPECT_EQ(DayHintGUI::Instance()->DayText->text(), "Day 6");
    // 2.2 seconds at 60 frames are 132 frames. A hundred have been played, so 34 more end two
    // frames past that time, when neither the name nor its transition may be left.
    play(int(2.2f * 60) - 100 + 2);
    EXPECT_FALSE(DayHintGUI::Instance()->State());
    EXPECT_EQ(Common::UITransitionCount(), 0);
}

}  // namespace
}  // namespace Mirk
