// The menu as a place: its archers, the way to the smith and back, and what a player may do meanwhile.
#include "content/tables/levelrewards.h"
#include "content/tables/trapdatabase.h"
#include "content/texts/languagemanagergenerated.h"
#include "engine/core/clock.h"
#include "engine/render/camera.h"
#include "engine/render/render.h"
#include "game/battle/battletest.h"
#include "screens/dialogs/experiencegui.h"
#include "screens/dialogs/optionsgui.h"
#include "screens/menu/dayfragmentgui.h"
#include "screens/menu/mainmenuanimationcontroller.h"
#include "screens/menu/mainmenucontrol.h"
#include "screens/menu/mainmenuworldgui.h"
#include "screens/menu/menucamera.h"
#include "screens/menu/menugui.h"
#include "screens/tutorial/messagegui.h"
#include "screens/tutorial/tutorialmanager.h"
#include "screens/menu/storygui.h"
#include "screens/smith/smithgui.h"
#include "ui/canvas/worldspacecanvasgui.h"
#include "ui/panels/descriptiongui.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {
namespace {
using Words = LanguageManagerGenerated;

// The ground all these tests stand on: each begins in the main menu with one day of the first map
// won, and its static helpers steer the game as a player would, by presses, swipes and waiting.
// Time is counted in frames, 60 to the second. The destructor puts the window back to 1280 by 720,
// because several tests resize it and input and renderer are shared by the whole program.
struct Yard : BattleTest {
    Yard() { open(1, 1); }
    ~Yard() override { resize(1280, 720); }
    // A player who has won so many days of the first maps.
    static void open(int maps, int days) {
        for (int map = 0; map < mapCount; ++map) {
            // A fresh emplace() throws away the days of an earlier call, so a test may call open()
            // again and again. After open(1, 24) the first map has 24 days with a star each and
            // the others have an empty list.
            auto& levels = Profile::Data().Map(LevelSettingTypeEnum(map)).Normal.emplace();
            while (std::ssize(levels) < (map < maps ? days : 0)) levels.emplace_back(std::make_shared<CompletedLevel>())->m_StarCount = 1;
        }
        // Statics outlive the scene, so this one is put back before the menu is loaded.
        MainMenuControl::FirstScreenSmith = false;
        engine::scenes().loadOnly("Main_menu");
        // A poster that came up with the menu would lie over the yard and take the presses meant
        // for it.
        takeDownPoster();
        play(40);
    }
    // Both have to know the same size: points are worked out from the picture and then pressed
    // through the input.
    static void resize(int width, int height) {
        engine::input().resize(width, height);
        engine::renderer().setScreen(width, height);
    }
    // Press, way and release each get frames of their own, so that the game sees every state. With
    // a way of {0, 0} this is a plain press at a point, and several tests use it so.
    static void swipe(vec2 from, vec2 way) {
        engine::input().press(engine::Input::mouse, from);
        play(2);
        engine::input().move(engine::Input::mouse, from + way);
        play(2);
        engine::input().release(engine::Input::mouse, from + way);
        play(1);
    }
    // The path has to exist, since the result is dereferenced at once.
    static SceneObject& at(const char* path) { return *world().find(path); }
    static LookAtTypeEnum place() { return MenuCamera::Instance()->LookAt; }
    // Takes 0 to 3, in the order of the maps. The fourth area is called after Ben, though the map
    // behind it is the Graveyard.
    static void pressArcher(int map) {
        static constexpr const char* areas[] = {"ManRect", "DwarfRect", "ElfRect", "BenRect"};
        tapOn(at(areas[map]));
    }
};

TEST_F(Yard, SwipesTurnToTheSmithAndBack) {
    const vec2 ground{640, 300};
    // The cases build on each other, each beginning where the last one ended. 40 pixels are too
    // few, a steep swipe doesn't count, and 60 to the right leads nowhere from the archers. 60 to
    // the left turn to the smith, a further swipe that way changes nothing, and 80 to the right
    // lead back although the line slopes a little.
    struct {
        vec2 way;
        LookAtTypeEnum then;
    } cases[] = {{{-40, 0}, LookAtTypeEnum::Characters}, {{-50, 110}, LookAtTypeEnum::Characters}, {{60, 0}, LookAtTypeEnum::Characters},
                 {{-60, 0}, LookAtTypeEnum::BlackSmith}, {{-90, 0}, LookAtTypeEnum::BlackSmith}, {{80, 20}, LookAtTypeEnum::Characters}};
    for (auto& c : cases) {
        SCOPED_TRACE(c.way.x);
        swipe(ground, c.way);
        play(50);
        EXPECT_EQ(place(), c.then);
        // The smith's part of the yard has to be switched on just while the view is with him.
        EXPECT_EQ(at("Yard").find("SmithNode")->active(), c.then == LookAtTypeEnum::BlackSmith);
    }
}

// The days' page would bring the level's plate along, which then covers the way back from the smith's.
TEST_F(Yard, NobodyPressesTheKeeperBehindTheTrees) {
    // Every map has all its 24 days, so no archer would turn a press away for being closed.
    open(mapCount, 24);
    MainMenuControl::Current->GotoSmith();
    play(100);
    // Three plain presses close to the left edge, at the heights 288, 360 and 432 of 720.
    for (float height : {0.4f, 0.5f, 0.6f}) swipe(vec2(4, 720 * height), {0, 0});
    play(100);
    // Initialized() is asked first, as the page may not have been made at all.
    EXPECT_FALSE(StoryGUI::Initialized() && StoryGUI::Instance()->IsActive());
    EXPECT_EQ(place(), LookAtTypeEnum::BlackSmith);
}

TEST_F(Yard, ANewPlayerStaysWithTheArchers) {
    for (int days : {0, 1}) {
        // Lessons and days must agree before the scene is loaded: the first round is a player who
        // knows nothing, the second one who has won a day and learnt everything. Abandon() drops a
        // lesson still running from before.
        days ? Profile::CompleteAllTutorials() : Profile::ResetTutorials();
        TutorialManager::Abandon();
        open(1, days);
        tapOn(at("Labels/SmithRect"));
        play(50);
        // One line for both rounds: with 0 days the press must leave the view with the archers,
        // with 1 day it must turn it to the smith.
        EXPECT_EQ(place() == LookAtTypeEnum::BlackSmith, days > 0);
    }
}

// Many turn the music down first. A press beside the options closes them, also during a lesson.
TEST_F(Yard, TheFirstLessonIsThereAgainAfterTheOptions) {
    Profile::ResetTutorials();
    TutorialManager::Abandon();
    open(1, 0);
    // Without the lesson's message there is nothing to hide and bring back, so the test ends here
    // if it doesn't come.
    ASSERT_TRUE(playUntil(MessageGUI::IsVisible));
    tapOn(at("BottomPanel/Tab/Open"));
    play(60);
    tapOn(at("BottomPanel/Buttons/OptionsButton"));
    play(60);
    EXPECT_FALSE(MessageGUI::IsVisible());
    // A press without a way, at the left border and thus beside the options.
    swipe({20, 360}, {0, 0});
    EXPECT_TRUE(playUntil(MessageGUI::IsVisible));
    EXPECT_FALSE(OptionsGUI::Instance()->IsActive());
}

// A lesson's step ends with what its button answers: also by the keys, and not by the right mouse button.
TEST_F(Yard, TheFirstLessonGoesOnByTheKeys) {
    Profile::ResetTutorials();
    TutorialManager::Abandon();
    open(1, 0);
    // The message alone isn't enough: a transition may still be running, and the keys below are
    // meant for a settled screen.
    ASSERT_TRUE(playUntil([] { return MessageGUI::IsVisible() && !Common::UITransitionCount(); }));
    play(20);
    engine::input().move(engine::Input::mouse, middleOf(at("ManRect")));
    // Presses and then releases the right button over the very archer the lesson points at, so a
    // step that listened to any button would go on here.
    for (auto change : {&engine::Input::pressButton, &engine::Input::releaseButton}) {
        (engine::input().*change)(1);
        play(2);
    }
    EXPECT_EQ(TutorialManager::CurrentStep, 0);
    // Return goes to whatever is selected, so the archer is selected first. The mouse resting on
    // him isn't relied upon.
    SharedEventSystem::Select(&at("ManRect"));
    engine::input().pressKey(Key::Return);
    play(2);
    engine::input().releaseKey(Key::Return);
    // Waits until every day of the page has faded in, since the next press is meant for the first
    // of them.
    EXPECT_TRUE(playUntil([] { return StoryGUI::Initialized() && StoryGUI::Instance()->Faded() == StoryGUI::DayPerPage; }));
    play(2);
    tapOn(*StoryGUI::Instance()->DayFragments[0]->ButtonObject);
    EXPECT_TRUE(playUntil([] { return Profile::IsTutorialCompleted(TutorialManager::Tutorial_FirstDay_ID); }));
}

TEST_F(Yard, FiftySwipesTurnsAndBackKeysLeaveInputFree) {
    // A fixed seed gives the same fifty actions on every run, so a failure can be repeated.
    random.seed(7);
    // Otherwise a chance press could start a battle and leave the menu in the middle of the test.
    for (const char* start : {"StartGameButton", "Page/StartBeside"}) MenuGUI::Instance()->object().find(start)->get<Button>()->setInteractable(false);
    for (int i = 0; i < 50; ++i) {
        const vec2 from(random.range(200, 1100), random.range(150, 600));
        switch (random.range(0, 4)) {
        // Goes by code to the other place from wherever the view is now, mixed with the swipes and
        // the back key that ask for the same.
        case 0: place() == LookAtTypeEnum::Characters ? MainMenuControl::Current->GotoSmith() : MainMenuControl::Current->GotoCharacters(); break;
        case 1: engine::input().pressKey(Key::Escape); play(1); engine::input().releaseKey(Key::Escape); break;
        default: swipe(from, {random.range(-300, 300), random.range(-60, 60)});
        }
        // The waits differ so that some actions fall into a turn that is still under way, and
        // others come after its end.
        play(random.range(0, 45));
    }
    // The result is dropped on purpose: the next line checks the same count and shows its value if
    // something was begun and not ended.
    playUntil([] { return Common::UITransitionCount() == 0; });
    EXPECT_EQ(Common::UITransitionCount(), 0);
    // The walk may have ended anywhere. The smith's window and the days' page are closed, and if
    // the view is still with the smith, a swipe of 200 to the right brings it back.
    SmithGUI::Hide();
    if (StoryGUI::Initialized() && StoryGUI::Instance()->IsActive()) MainMenuControl::Current->CloseStory();
    play(90);
    if (place() == LookAtTypeEnum::BlackSmith) swipe({640, 300}, {200, 0});
    play(60);
    // The count alone doesn't prove that input gets through, so the first archer is pressed and
    // his days have to come.
    pressArcher(0);
    EXPECT_TRUE(playUntil([] { return StoryGUI::Initialized() && StoryGUI::Instance()->Faded() == StoryGUI::DayPerPage; }));
}

TEST_F(Yard, APanelOnTheBlurredYardKeepsIt) {
    MainMenuControl::Current->StartBlurEffect();
    StoryGUI::Show();
    play(120);
    // On the open yard 60 pixels to the left are enough to turn to the smith, so 200 would surely
    // do it if the swipe got past the panel.
    swipe({500, 100}, {-200, 0});
    play(5);
    EXPECT_FALSE(MainMenuWorldGUI::Instance()->object().active());
    EXPECT_EQ(place(), LookAtTypeEnum::Characters);
    // With the panel gone the yard is still blurred. The press that follows has to clear it and
    // bring the labels of the yard back.
    StoryGUI::Instance()->forcehide();
    swipe({500, 100}, {0, 0});
    EXPECT_TRUE(MainMenuWorldGUI::Instance()->object().active());
}

// Whoever throws the mouse aside presses the very edge.
TEST_F(Yard, APanelKeepsItUpToTheEdgesOfTheScreen) {
    MainMenuControl::Current->StartBlurEffect();
    StoryGUI::Show();
    play(120);
    for (vec2 size : {vec2(1366, 768), vec2(1920, 1080), vec2(3840, 2160)}) {
        resize(int(size.x), int(size.y));
        play(60);
        // The edges are parts of the screen's size: at 1366 by 768 the second one is the point
        // 1366, 384, the utmost value the input can give.
        for (vec2 edge : {vec2(0, 0.5f), vec2(1, 0.5f), vec2(0.5f, 0), vec2(0.5f, 1)}) {
            swipe(edge * size, {0, 0});
            // Stops at the first miss, since the yard would be open from then on and the later
            // presses would tell nothing.
            ASSERT_TRUE(MainMenuControl::Current->IsBlurred()) << size.x << ": " << edge.x << ' ' << edge.y;
        }
    }
}

TEST_F(Yard, APanelTakesThePlaceOfAPoster) {
    BundlePromotionGUI::Show();
    play(60);
    // The poster is still up and this press goes to the bar above it. The panel has to open and
    // the poster has to make way by itself.
    tapOn(at("MenuStatGUI/Left/XP"));
    play(60);
    EXPECT_TRUE(ExperienceGUI::Instance()->IsActive());
    EXPECT_FALSE(BundlePromotionGUI::IsVisible());
}

// It costs gems, and he would get what he has already.
TEST_F(Yard, WhoIsAskedWhetherToWaitIsntAskedAnyLongerThanThat) {
    // The wait has to be running before the menu is loaded, so that the survival plate shows its
    // resting side with the button that ends the wait for gems.
    Profile::SetNewSurvivalEndTime();
    open(1, 24);
    tapOn(at("MenuGUI/Survival/Rest/Now"));
    ASSERT_TRUE(PurchaseGUIPool::GetLatestActive());
    // The clock jumps to one second after the end of the wait while the question is still open. It
    // then has to close unanswered.
    setClock(Profile::Data().SurvivalEndTick + ticksPerSecond);
    play(30);
    EXPECT_FALSE(PurchaseGUIPool::GetLatestActive());
    // Reachable asks for more than being shown: nothing left over from the question may lie on top
    // of the button.
    EXPECT_TRUE(at("MenuGUI/Survival/Ready").get<Button>()->reachable());
}

TEST_F(Yard, AnArcherSaysWhyHisMapIsClosed) {
    // The answer names the archer whose map comes next, not the one who was pressed. With no map
    // won, the second and the fourth archer both point to the Man. With one won, the Elf points to
    // the Dwarf, and with two won, Ben points to the Elf.
    struct {
        int maps, pressed;
        std::string_view words;
    } cases[] = {{0, 1, Words::menu_error_onlymanavailable}, {0, 3, Words::menu_error_onlymanavailable}, {1, 2, Words::menu_error_onlydwarfavailable},
                 {2, 3, Words::menu_error_onlyelfavailable}};
    for (auto& c : cases) {
        SCOPED_TRACE(c.words);
        open(c.maps, 24);
        pressArcher(c.pressed);
        play(40);
        static constexpr const char* names[] = {"Man", "Dwarf", "Elf", "Ben"};
        auto* labels = at((std::string("Labels/") + names[c.pressed]).c_str()).get<ArcherLabels>();
        EXPECT_TRUE(labels->Bubble->object().activeInScene());
        EXPECT_EQ(labels->Speech->text(), LanguageManager::Get(c.words));
        // A refusal opens nothing, so it must not leave a transition counted either.
        EXPECT_EQ(Common::UITransitionCount(), 0);
    }
}

TEST_F(Yard, TheChosenArcherTakesAimAgainAndAgainWhileNothingCoversHim) {
    // True as soon as the gesture is seen, false if the given seconds pass without it. The same
    // helper can therefore prove that he does it and that he doesn't.
    auto takesAim = [](float seconds) {
        Animation* man = at("Archers/Man").get<Animation>();
        return playUntil([&] { return man->playing("play_ready"); }, int(60 * seconds));
    };
    auto rests = [] { play(int(60 * 3)); };  // his gesture is over
    EXPECT_TRUE(takesAim(1));
    // Without this pause the next call would find the gesture it has just seen and be content at
    // once.
    rests();
    EXPECT_TRUE(takesAim(MainMenuControl::GreetsAgain));
    rests();
    MainMenuControl::Current->StartBlurEffect();
    // Twice the usual interval, so that being merely late can't pass for being covered.
    EXPECT_FALSE(takesAim(2 * MainMenuControl::GreetsAgain));
    MainMenuControl::Current->StopBlurEffect();
    MainMenuControl::Current->GotoSmith();
    EXPECT_FALSE(takesAim(MainMenuControl::GreetsAgain));
    MainMenuControl::Current->GotoCharacters();
    // One second more than the interval, for the way back from the smith.
    EXPECT_TRUE(takesAim(1 + MainMenuControl::GreetsAgain));
}

TEST_F(Yard, TheElfHasAFingerOnHerLipsWhileSheSaysHush) {
    // Two maps are won, which makes hers the next one, and she calls out by herself without being
    // pressed.
    open(2, 24);
    auto* labels = at("Labels/Elf").get<ArcherLabels>();
    Animation* elf = at("Archers/Elf").get<Animation>();
    ASSERT_TRUE(playUntil([&] { return labels->Bubble->object().activeInScene(); }));
    EXPECT_TRUE(elf->playing("hush"));
    // Asks for another of her animations in the middle of the sentence, which must not interrupt
    // the gesture.
    MainMenuAnimationController::Instance()->Playable(LevelSettingTypeEnum::Elf);
    EXPECT_TRUE(elf->playing("hush"));       // she doesn't draw her bow meanwhile
    ASSERT_TRUE(playUntil([&] { return !labels->Bubble->object().activeInScene(); }));
    // Her finger may stay a moment longer than the bubble, but no more than half a second.
    EXPECT_TRUE(playUntil([&] { return !elf->playing("hush"); }, 30));
}

TEST_F(Yard, ABubbleHasRoomForAllThatIsSaidInEveryLanguage) {
    ArcherLabels* all[] = {at("Labels/Man").get<ArcherLabels>(), at("Labels/Elf").get<ArcherLabels>()};  // hers is narrower
    // Shown by hand, because none of the archers is made to speak here.
    for (auto* labels : all) labels->Bubble->object().setActive(true);
    for (auto& language : LanguageManager::Instance().Entries) {
        LanguageManager::SetLanguage(language.LanguageID);
        for (std::string_view words : {Words::menu_shout_man, Words::menu_shout_dwarf, Words::menu_shout_elf, Words::menu_shout_graveyard, Words::menu_error_onlymanavailable,
                                       Words::menu_error_onlydwarfavailable, Words::menu_error_onlyelfavailable}) {
            for (auto* labels : all) labels->Speech->setText(LanguageManager::Get(words));
            // A frame for the new words to be laid out before they are measured.
            play(1);
            for (auto* labels : all) EXPECT_TRUE(labels->Speech->fits()) << labels->Speech->text();
        }
    }
    // The language is shared by all tests, so it is put back for those that follow.
    LanguageManager::SetLanguage(LanguageManager::DefaultLanguageID);
}

TEST_F(Yard, TheSkullBesideAnArchersDaysExplainsItself) {
    open(3, 24);
    SceneObject& skull = *at("Labels/Man").find("Counter/Hard");
    tapOn(skull);
    EXPECT_TRUE(DescriptionGUI::HintsAt(skull.find("Area")));
    for (auto& language : LanguageManager::Instance().Entries) {
        LanguageManager::SetLanguage(language.LanguageID);
        for (std::string_view words : {Words::hard_days_won, Words::trap_places, Words::smith_trap_level}) {
            // 21 fills the place for a number, so the text is measured with two digits in it and
            // not with the bare pattern.
            DescriptionGUI::Open({0.3f, 0.3f}, DismissType::UserTrigger, LanguageManager::GetFormat(words, 21));
            play(1);
            auto* text = DescriptionGUI::Instance()->object().getInChildren<Text>();
            EXPECT_TRUE(text->fits()) << text->text();
        }
    }
    LanguageManager::SetLanguage(LanguageManager::DefaultLanguageID);
}

// Who closes the window at a victory finds its pay in the yard, and what a new level has to teach.
TEST_F(Yard, ANewLevelThatIsPaidLaterStillBringsItsLesson) {
    open(1, 0);
    Profile::RemoveTutorial(TutorialManager::Tutorial_Trap_ID);
    // Adding the negative of what he has brings the experience to exactly 0, so the reward below
    // decides alone.
    Profile::AddXP(-Profile::XP());
    LevelRewards level;
    // Just as much experience as the first trap asks for: the victory reaches the new level with
    // nothing to spare.
    level.FinishReward = LevelReward{0, 0, TrapDatabase::Instance().Traps[0].XPRequired};
    // Booked while no menu is there to show it, as if the window had been closed at the victory.
    Profile::LevelCompleted(level, 3, *Profile::StartNewLevel());
    // Loaded directly and not by open(), which would write the days anew and take down whatever
    // the menu puts up.
    engine::scenes().loadOnly("Main_menu");
    play(40);
    EXPECT_EQ(TutorialManager::activeTutorialID, TutorialManager::Tutorial_Trap_ID);
    TutorialManager::Abandon();
}

TEST_F(Yard, TheDwarfOpensHisMap) {
    open(1, 24);
    // 24 days of the first map are won and none of the second, so this map is open but still
    // untouched. The press has to select it as well as show its days.
    pressArcher(1);
    EXPECT_TRUE(playUntil([] { return StoryGUI::Initialized() && StoryGUI::Instance()->IsActive(); }, 200));
    EXPECT_EQ(Profile::SelectedSetting(), LevelSettingTypeEnum::Dwarf);
}

TEST_F(Yard, AVictoryLeadsOnUnlessThePlayerHasChosen) {
    using enum LevelSettingTypeEnum;
    // Days count from 0, so 23 is the last of 24. A day just won leads on, 4 to 5 and 23 to day 0
    // of the next map. Without a fresh victory the choice stays, even on the last day.
    struct {
        bool isJustWon;
        int day;
        LevelSettingTypeEnum thenMap;
        int thenDay;
    } cases[] = {{true, 4, Man, 5}, {true, 23, Dwarf, 0}, {false, 22, Man, 22}, {false, 23, Man, 23}};
    for (auto& c : cases) {
        SCOPED_TRACE(c.day);
        Profile::SetSelectedSetting(Man);
        Profile::SetSelectedLevel(c.day);
        // The mark of a fresh victory has to be used up by the first start. If it stayed, the
        // second one would lead from 5 on to 6.
        Profile::Data().IsSelectedLevelWon = c.isJustWon;
        for (int start = 0; start < 2; ++start) {  // the second time nothing is new
            open(1, 24);
            EXPECT_EQ(std::pair(Profile::SelectedSetting(), Profile::SelectedLevel()), std::pair(c.thenMap, c.thenDay));
        }
    }
}

// Who has won the last hard day meets the one archer who has none.
TEST_F(Yard, TheLastHardDayLeadsToAMapOfNormalOnes) {
    using enum LevelSettingTypeEnum;
    for (auto map : {Man, Dwarf, Elf}) {
        // Set before open(), which renews the normal days and leaves the hard ones alone. Each of
        // the three maps gets 12, so day 11 is the last.
        auto& days = Profile::Data().Map(map).Hard.emplace();
        while (std::ssize(days) < 12) days.emplace_back(std::make_shared<CompletedLevel>())->m_StarCount = 1;
    }
    Profile::SetSelectedSetting(Elf);
    Profile::SetSelectedDifficulty(LevelDifficulty::Hard);
    Profile::SetSelectedLevel(11);
    Profile::Data().IsSelectedLevelWon = true;
    // Three maps get their normal days, and the fourth stays empty. That leaves the Graveyard's
    // first normal day as the next thing to play.
    open(3, 24);
    EXPECT_EQ(std::tuple(Profile::SelectedSetting(), Profile::SelectedDifficulty(), Profile::SelectedLevel()), std::tuple(Graveyard, LevelDifficulty::Normal, 0));
}

TEST_F(Yard, TheDaysComeAlsoWithoutAFlash) {
    pressArcher(0);
    EXPECT_GT(Common::UITransitionCount(), 0);
    // Cut short, his animation can't reach the moment that would bring on the page. The page has
    // to come all the same, and the transition begun by the press has to end.
    MainMenuAnimationController::Instance()->Archers[0]->stop();
    EXPECT_TRUE(playUntil([] { return StoryGUI::Initialized() && StoryGUI::Instance()->IsActive(); }, 100));
}

TEST_F(Yard, WhoIsSwitchedOffWhileHeBeginsToSpeakSpeaksAgain) {
    auto speech = MainMenuWorldGUI::Instance();
    SceneObject& bubble = speech->object().find("Elf")->get<ArcherLabels>()->Bubble->object();
    for (int frames : {1, 22, 40}) {          // waiting, growing, speaking
        // Each round is broken off at another stage of the bubble. Switching off must take it away
        // at once, and switching on again must not leave the next sentence stuck.
        speech->Say(LevelSettingTypeEnum::Elf, "Hush.");
        play(frames);
        speech->Hide();
        speech->SetState(false);
        EXPECT_FALSE(bubble.active());
        speech->SetState(true);
    }
    speech->Say(LevelSettingTypeEnum::Elf, "Hush.");
    play(40);
    EXPECT_TRUE(bubble.activeInScene());
}

TEST_F(Yard, EveryArcherStaysInThePictureWhenTheWindowChanges) {
    const vec3 before = MenuCamera::Instance()->CameraTransforms[0]->position();
    // The last size is the one the test began with, so the camera can be compared exactly at the
    // end.
    for (vec2 size : {vec2(1024, 768), vec2(1600, 720), vec2(1280, 720)}) {
        resize(int(size.x), int(size.y));
        play(3);
        for (const char* area : {"ManRect", "DwarfRect", "ElfRect", "BenRect"}) {
            const vec2 point = middleOf(at(area));
            // 60 pixels are kept free at either side, so that an archer isn't half cut off. Above
            // and below it is enough to be inside.
            EXPECT_TRUE(point.x > 60 && point.x < size.x - 60 && point.y > 0 && point.y < size.y) << area << " at " << size.x;
        }
    }
    // Had each change started from the position the last one left, small errors would have added
    // up by now.
    EXPECT_EQ(MenuCamera::Instance()->CameraTransforms[0]->position(), before);
}

TEST_F(Yard, TheViewSwaysWithTheDeviceAsThePlayerWishes) {
    const Transform& eye = Camera::main()->transform();
    const vec3 rest = MenuCamera::Instance()->CameraTransforms[0]->position();
    engine::input().move(engine::Input::mouse, {1279, 360});
    // Long enough for the eye to come to rest at the far end of its sway, half a unit from its
    // place.
    play(200);
    EXPECT_NEAR(glm::distance(eye.position(), rest), 0.5f, 0.02f);
    engine::input().turnDevice(vec3(0, -3, 0));
    play(300);
    EXPECT_NEAR(glm::distance(eye.position(), rest), 0.5f, 0.02f);  // now to the left

    // Set once, before both bubbles. The first one uses it up, and the second has to stand still
    // without anybody resetting it.
    DescriptionGUI::UseParallax = true;
    for (bool sways : {true, false}) {        // one bubble only
        DescriptionGUI::OpenAt({11, 3, 4}, DismissType::UserTrigger, "Here!");
        const Transform& bubble = DescriptionGUI::Instance()->transform();
        const vec3 begin = bubble.position();
        // The device stands at -3 from above, so it turns to 3 in the first round and back to -3
        // in the second. The view moves both times, and just the bubble makes the difference.
        engine::input().turnDevice(vec3(0, sways ? 3 : -3, 0));
        play(20);
        EXPECT_EQ(bubble.position() != begin, sways);
    }

    Profile::SetParallax(false);
    const vec3 still = eye.position();
    // From -3 to 3, the widest turn of this test, and the eye must not move by the smallest step.
    engine::input().turnDevice(vec3(0, 3, 0));
    play(30);
    EXPECT_EQ(eye.position(), still);
    // The input outlives the test, and the next one should find the device level.
    engine::input().turnDevice({});
}

TEST_F(Yard, TheViewStaysWhereItIsHoweverManyPagesWereOpened) {
    const Transform& eye = Camera::main()->transform();
    const vec3 rest = MenuCamera::Instance()->CameraTransforms[0]->position();
    // Each page is opened while the eye is at the far end of its sway. If that point were taken
    // for its place on return, five pages would carry it 2.5 away instead of 0.5.
    for (int page = 0; page < 5; ++page) {
        engine::input().move(engine::Input::mouse, {1279, 360});
        play(200);
        MainMenuControl::Current->StartBlurEffect();
        play(10);
        MainMenuControl::Current->StopBlurEffect();
    }
    play(10);
    EXPECT_LT(glm::distance(eye.position(), rest), 0.52f);

    MainMenuControl::Current->StartBlurEffect();
    Profile::SetParallax(false);              // in the options, which lie over the yard
    MainMenuControl::Current->StopBlurEffect();
    // Taken after the blur has ended, since the wish changed while the yard was covered. From here
    // on the pointer at the other side must have no effect.
    const vec3 still = eye.position();
    engine::input().move(engine::Input::mouse, {1, 360});
    play(30);
    EXPECT_EQ(eye.position(), still);
}

TEST_F(Yard, TheCloudStaysInTheSkyHoweverOftenTheViewTurns) {
    const Transform& cloud = at("Characters/Place/Cloud").transform();
    const vec3 rest = cloud.localPosition();
    for (int turn = 0; turn < 10; ++turn) {
        // The corner pushes the view sideways and upwards at once, and each turn begins from this
        // leaning position.
        engine::input().move(engine::Input::mouse, {1279, 1});
        play(100);
        turn % 2 ? MainMenuControl::Current->GotoCharacters() : MainMenuControl::Current->GotoSmith();
        play(40);
    }
    // Some sway is allowed, but ten turns must not add up.
    EXPECT_LT(glm::distance(cloud.localPosition(), rest), 0.3f);
}

TEST_F(Yard, ASignInTheWorldGrowsWithTheWindow) {
    auto sign = Template::parse("<rect name='Sign'><WorldSpaceCanvasScaler ReferenceResolution='640 360'/></rect>", "sign.xml");
    // At 640 by 360 the sign has its own scale of 1, at 1280 by 720 it is drawn at 2. Its size in
    // its own units stays 640 by 360 both times, so what lies on it needs no change.
    for (int times : {1, 2}) {
        resize(640 * times, 360 * times);
        // Copied after the resize, so each sign meets the window as it is now.
        SceneObject& made = world().copy(sign->root(), &WorldSpaceCanvasGUI::Instance()->object());
        EXPECT_EQ(made.transform().localScale(), vec3(times));
        EXPECT_EQ(RectTransform::of(made)->size(), vec2(640, 360));
    }
}

}  // namespace
}  // namespace Mirk
