// The smith's pages: what the player orders, buys and takes along there.
#include <algorithm>
#include <set>
#include "app/global.h"
#include "content/tables/arrowtype.h"
#include "content/tables/purchaseitemdatabase.h"
#include "content/texts/languagemanagergenerated.h"
#include "economy/shop/bundles.h"
#include "economy/shop/specialdealcontroller.h"
#include "economy/smith/smith.h"
#include "engine/core/clock.h"
#include "game/battle/battletest.h"
#include "persistence/profile/experiencedatabase.h"
#include "screens/dialogs/androidexitgui.h"
#include "screens/menu/commonbuttonactions.h"
#include "screens/menu/mainmenucontrol.h"
#include "screens/menu/menucamera.h"
#include "screens/menu/menugui.h"
#include "screens/menu/menustatgui.h"
#include "screens/shop/contentgui.h"
#include "screens/smith/equipmentgui.h"
#include "screens/smith/smithbubblegui.h"
#include "screens/smith/smithgui.h"
#include "screens/tutorial/messagegui.h"
#include "screens/tutorial/tutorialmanager.h"
#include "ui/panels/descriptiongui.h"
#include "ui/panels/notificationgui.h"

namespace Mirk {
namespace {

// Drives the smith's pages by tapping the parts of the menu scene and compares their labels with
// the profile behind them. The constructor gives each test the same start: one won day, 5000 gold,
// 100 gems, ten normal arrows and a menu that looks at the smith first. Parts are named by their
// path below the page's body, and after a press some frames are played before anything is read.
// Waiting moves the clock ahead first and then plays frames, so that the game can notice the time
// gone by. Tests that touch lessons, language, window size or other static state share it with the
// tests after them.
struct AtTheSmiths : BattleTest {
    AtTheSmiths() {
        // emplace() puts a new list in place of the old one, so exactly one day is won here
        // whatever the profile held.
        Profile::SelectedMapSetting().Normal.emplace().emplace_back(std::make_shared<CompletedLevel>())->m_StarCount = 2;
        Profile::AddXP(ExperienceDatabase::TotalXPForLevel(11));
        // AddGold takes a difference: what is missing to 5000 is added, and a surplus would be
        // taken away. The gems are set to 100 in the same way.
        Profile::AddGold(5000 - Profile::Gold());
        Profile::AddPremium(100 - Profile::Premium());
        setClock(638'000'000'000'000'000);
        MainMenuControl::FirstScreenSmith = true;
        engine::scenes().loadOnly("Main_menu");
        play(60);
        normal().SetQuantity(10);
    }
    // The lesson's id is static, and several tests set it by hand. Without this the next test
    // would begin inside a lesson.
    ~AtTheSmiths() override { TutorialManager::activeTutorialID = -1; }
    static void open() {
        MainMenuControl::Current->OpenSmith();
        play(60);
    }
    // Counts from the clock's present value, so several waits add up. The jump alone shows nothing
    // on the page: the frames after it let the game take it in.
    static void wait(int64_t seconds) {
        setClock(utcNow() + seconds * ticksPerSecond);
        play(60);
    }
    // The kind's number is its index in the profile's list, and at() throws for one that isn't
    // there. The reference leads to the profile's own entry, so setting a quantity changes what
    // the game sees.
    static SpecialArrow& stock(ArrowType kind) { return *Profile::Arrows().at(size_t(kind)); }
    static SpecialArrow& normal() { return stock(ArrowType::Normal); }
    // The result of find() is dereferenced at once, so the path has to exist even for a part that
    // is expected to be hidden.
    static SceneObject& part(const std::string& path) { return *SmithGUI::Instance()->object().find("Page/Body/" + path); }
    static std::string text(const std::string& path) { return part(path).get<Text>()->text(); }
    static bool shows(const std::string& path) { return part(path).activeInScene(); }
    // The 40 frames keep one press apart from the next. Tests of a double press call tapOn()
    // themselves, without frames between.
    static void press(const std::string& path) {
        tapOn(part(path));
        play(40);
    }
};

TEST_F(AtTheSmiths, WhatIsOrderedIsDeliveredInItsTime) {
    tapOn(*world().find("SmithLabels/Input"));
    play(60);
    ASSERT_TRUE(SmithGUI::Instance()->IsActive());
    EXPECT_EQ(text("Arrows/0/Face/Info/Number"), "10/40");
    EXPECT_TRUE(shows("Arrows/0/Face/Next"));
    EXPECT_FALSE(shows("Queue/Busy"));
    // One tap orders ten arrows at a gold piece each: 5000 becomes 4990, and the store holds 10 of
    // 100.
    press("Arrows/0");
    EXPECT_EQ(text("Queue/Busy/Count"), "×10");
    EXPECT_EQ(text("Store/Bar/Number"), "10/100");
    EXPECT_EQ(Profile::Gold(), 4990);
    // A tap on what is in work takes one arrow back and returns its gold piece, so 4990 becomes
    // 4991.
    press("Queue/Busy/Item");
    EXPECT_EQ(text("Queue/Busy/Count"), "×9");
    EXPECT_EQ(Profile::Gold(), 4991);
    // Nine arrows are left at two seconds each, which makes 18, and one second more puts the clock
    // past the last. Ten in stock and nine delivered give the 19 below.
    wait(2 * 9 + 1);
    play(200);
    EXPECT_EQ(text("Arrows/0/Face/Info/Number"), "19/40");
    EXPECT_FALSE(shows("Queue/Busy"));

    // A finger held down goes on ordering until the store is full, and then a notification says
    // so.
    engine::input().press(engine::Input::mouse, middleOf(part("Arrows/0")));
    play(200);
    engine::input().release(engine::Input::mouse, {});
    EXPECT_EQ(Smith::Arrows::Quantity(), Smith::MaxQuantityBasedOnLevel());
    EXPECT_TRUE(NotificationGUI::Instance()->object().activeInScene());
    // The full store of 100 is delivered at once for four gems: 19 + 100 = 119.
    press("Queue/Busy/SpeedUp");
    EXPECT_EQ(normal().Quantity(), 119);
    EXPECT_EQ(Profile::Premium(), 100 - 4);
    play(300);
    // The card counts up to the 40 that fit in the quiver and shows the rest apart: 119 - 40 = 79.
    EXPECT_EQ(text("Arrows/0/Face/Info/Number") + text("Arrows/0/Face/Spare/Number"), "40/40+79");
}

TEST_F(AtTheSmiths, ABowIsBoughtAndItsPlacesFilled) {
    // The second place can only be filled from stock, and these seven are what the choice offers
    // in its first row.
    stock(ArrowType::Frozen).SetQuantity(7);
    open();
    press("Side/Switch");
    EXPECT_EQ(text("NextBow/Name"), LanguageManagerGenerated::get_man_bow02_name());
    press("Bows/4");
    EXPECT_FALSE(part("NextBow/Needs/Buy").get<Button>()->interactable());  // his level doesn't allow it
    press("Bows/2");
    // The bow costs 1500, so 5000 becomes 3500. Buying also puts it in his hand, and there is
    // nothing left to ask for it.
    press("NextBow/Needs/Buy");
    EXPECT_EQ(Profile::Gold(), 3500);
    EXPECT_TRUE(shows("Bows/2/Face/InHand"));
    EXPECT_FALSE(shows("NextBow/Needs"));
    // With this bow the first place holds 60 normal arrows instead of 40, and there are two
    // places, so the third one is hidden.
    EXPECT_EQ(text("Slots/Row/0/Face/Count"), "10/60");
    EXPECT_FALSE(shows("Slots/Row/2"));

    press("Slots/Row/1");
    ASSERT_TRUE(EquipmentGUI::Instance()->IsActive());
    tapOn(*MenuGUI::Instance()->object().find("MenuButton"));  // beside the choice: that takes it away, and nothing else
    play(60);
    EXPECT_FALSE(EquipmentGUI::Instance()->IsActive());
    EXPECT_TRUE(SmithGUI::Instance()->IsActive());
    press("Slots/Row/1");
    tapOn(*EquipmentGUI::Instance()->object().find("Panel/Row/0"));
    play(60);
    EXPECT_EQ(text("Slots/Row/1/Face/Count"), "7/10");
    // A press on an empty place opens the choice, but a press on a filled one empties it.
    press("Slots/Row/1");
    EXPECT_TRUE(shows("Slots/Row/1/Face/Empty"));
    press("Slots/Row/0");
    EXPECT_FALSE(shows("Slots/Row/0/Face/Empty"));  // normal arrows always come along
    press("Bows/0/Take");
    EXPECT_TRUE(shows("Bows/0/Face/InHand"));
    // The same button that led from the arrows to the bows leads back.
    press("Side/Switch");
    EXPECT_TRUE(shows("Arrows"));
    EXPECT_FALSE(shows("Bows"));
}

TEST_F(AtTheSmiths, ADoublePressOnADialogOrdersNothingBelowIt) {
    open();
    press("Store/More");
    // The button is looked up once, so both taps go to the same spot, the second one after the
    // first has already been answered.
    auto& buy = *PurchaseGUIPool::GetLatestActive()->object().find("Panel/Content/Buttons/Buy");
    for (int i = 0; i < 2; ++i) tapOn(buy);
    play(40);
    // One upgrade costs 20 gems, so 80 are left. A second purchase would show in the gems, and an
    // order on the page below would show in the gold.
    EXPECT_EQ(std::pair(Profile::Premium(), Profile::Gold()), std::pair(80, 5000));
}

// The offer to fill the quiver comes in the very place where he was hurried.
TEST_F(AtTheSmiths, ADoublePressHurriesHimAndBuysNothingElse) {
    open();
    press("Arrows/0");
    // The price has to be read while the ten arrows are still in work, since hurrying empties the
    // queue it is reckoned from.
    const int price = Smith::Arrows::SpeedUpGemCost();
    for (int i = 0; i < 2; ++i) tapOn(part("Queue/Busy/SpeedUp"));
    // Ten in stock and ten hurried make 20. Had the second tap reached the offer to fill the
    // quiver, there would be 40, and more gems would be gone.
    EXPECT_EQ(std::pair(Profile::Premium(), normal().Quantity()), std::pair(100 - price, 20));
    play(20);
    // After a short pause the same place does answer: the refill brings 20 up to 40.
    press("Queue/Idle/Refill");
    EXPECT_EQ(normal().Quantity(), 40);
}

TEST_F(AtTheSmiths, ADoublePressRenewsTheBargainOnce) {
    // The bargain needs eight days in the profile.
    for (int day = 0; day < 8; ++day) Profile::StartNewLevel(LevelSettingTypeEnum::Man, day, LevelDifficulty::Normal);
    ContentGUI& bargain = *ContentGUI::Instance();
    bargain.Show(std::make_shared<PurchaseItem>(*PurchaseItemDatabase::Find(PurchaseItem::SpecialOfferID)));
    play(60);
    // The second round shows that the button works again after the pause: two double taps cost two
    // prices, not four.
    for (int times : {1, 2}) {
        for (int i = 0; i < 2; ++i) tapOn(*bargain.object().find("Page/Panel/Buttons/Refresh"));
        play(20);
        EXPECT_EQ(Profile::Premium(), 100 - times * SpecialDealController::RefreshPrice);
    }
}

TEST_F(AtTheSmiths, HeSaysALineNowAndThen) {
    auto speaks = [] { return SmithBubbleGUI::Instance->object().activeInScene(); };
    // Three lines in a row prove that each one that ends leads to another. playUntil() is false
    // when its time runs out, and the number tells which line was missing.
    for (int line = 0; line < 3; ++line) {
        ASSERT_TRUE(playUntil(speaks)) << line;
        ASSERT_TRUE(playUntil([&] { return !speaks(); })) << line;
    }
    play(60);
    // His next line waits as a job among the callbacks. Starting again has to replace that job: if
    // each call added one, five calls would leave five more, and he would talk over himself.
    const int jobs = CallbackManager::Count();
    for (int time = 0; time < 5; ++time) SmithBubbleGUI::StartSayRandom();  // as while the window is drawn to another shape
    EXPECT_EQ(CallbackManager::Count(), jobs);
}

// It would flash up before his page, or speak of something else than the finger that points at him.
TEST_F(AtTheSmiths, HeSaysNothingOfHisOwnInALesson) {
    for (int lesson : {TutorialManager::Tutorial_Trap_ID, TutorialManager::Tutorial_Bow_ID}) {
        TutorialManager::Abandon();
        // With the rest completed and this one removed, it is the lesson that begins when the menu
        // loads.
        Profile::CompleteAllTutorials();
        Profile::RemoveTutorial(lesson);
        engine::scenes().loadOnly("Main_menu");
        play(20);
        EXPECT_EQ(TutorialManager::activeTutorialID, lesson);
        EXPECT_FALSE(SmithBubbleGUI::Instance->object().activeInScene());
    }
}

TEST_F(AtTheSmiths, ASwipeBackMayBeginOnHisWords) {
    ASSERT_TRUE(playUntil([] { return SmithBubbleGUI::Instance->object().activeInScene(); }));
    // The bubble gets time to come to rest, so that its middle is measured where the finger will
    // find it.
    play(60);
    const vec2 words = middleOf(*SmithBubbleGUI::Instance->object().find("Body"));
    // Press, move and release get frames of their own, so that the drag of 120 to the right is
    // seen as a swipe. His bubble must not keep the press to itself, or the camera would stay with
    // him.
    engine::input().press(engine::Input::mouse, words);
    play(2);
    engine::input().move(engine::Input::mouse, words + vec2(120, 0));
    play(2);
    engine::input().release(engine::Input::mouse, words + vec2(120, 0));
    EXPECT_EQ(MenuCamera::Instance()->LookAt, LookAtTypeEnum::Characters);
}

TEST_F(AtTheSmiths, NothingComesBeforeHisPageWhenTheWindowIsReshaped) {
    open();
    const vec2 before = engine::input().screenSize();
    // A new shape lays the menu out again, and that must not bring back the start button that his
    // open page has hidden.
    engine::input().resize(1600, 720);
    play(60);
    EXPECT_FALSE(MenuGUI::Instance()->StartGame->object().activeInScene());
    // The button returns once the page is closed, which shows that it was the page that kept it
    // away.
    SmithGUI::Hide();
    play(60);
    EXPECT_TRUE(MenuGUI::Instance()->StartGame->object().activeInScene());
    // The window's size outlives the test, so it is put back.
    engine::input().resize(int(before.x), int(before.y));
}

TEST_F(AtTheSmiths, HeFallsSilentWithTheYard) {
    auto speaks = [] { return SmithBubbleGUI::Instance->object().activeInScene(); };
    // One line has come and gone, so the next is already waiting when the scene changes.
    ASSERT_TRUE(playUntil(speaks) && playUntil([&] { return !speaks(); }));
    std::string said;
    // Collects warnings and worse while the battle runs. The listener refers to the local string,
    // so it has to be taken off before the test ends.
    const int listener = engine::log::listen([&](engine::LogLevel level, std::string_view line) { if (level >= engine::LogLevel::Warning) said += line; });
    const bool before = std::exchange(Global::IsDebugBuild, true);
    engine::scenes().loadOnly("Level1");
    play(600);
    Global::IsDebugBuild = before;
    engine::log::unlisten(listener);
    EXPECT_EQ(said, "");
}

TEST_F(AtTheSmiths, HeIsProudOfNewArrowsBeforeHeExplainsThem) {
    using Lesson = TutorialManager;
    // Begin() is told the lesson but not the arrow, so the arrow is set first.
    Lesson::NewArrow = int(ArrowType::Frozen);
    Lesson::Begin(Lesson::Tutorial_NewArrow_ID, 1, true);
    open();
    auto says = [] { return world().find("MessageGUI/Message/Label")->get<Text>()->text(); };
    // The praise has several wordings, and whichever is drawn will do. The explanation after it is
    // one fixed text.
    const auto& proud = LanguageManager::GetPattern("lesson_new_arrow");
    ASSERT_TRUE(std::ranges::find(proud, says()) != proud.end()) << says();
    tapOn(*world().find("MessageGUI/Touch"));
    play(60);
    EXPECT_EQ(says(), LanguageManager::Get("arrow_frozen_tutorial"));
    tapOn(*world().find("MessageGUI/Touch"));
    play(60);
    EXPECT_FALSE(Lesson::HasActiveTutorial());
}

TEST_F(AtTheSmiths, ALockedTrapTellsWhenItOpens) {
    open();
    press("Side/Traps");
    press("Traps/Kinds/4");
    EXPECT_TRUE(DescriptionGUI::HintsAt(&part("Traps/Kinds/4")));
    EXPECT_NE(DescriptionGUI::Instance()->object().getInChildren<Text>()->text().find("level 49"), std::string::npos);
    // The tap above has left the hint open, so the first Return closes it and the second opens it
    // again.
    for (bool opens : {false, true}) {                 // the keys do the same
        SharedEventSystem::Select(&part("Traps/Kinds/4"));
        engine::input().pressKey(Key::Return);
        play(2);
        engine::input().releaseKey(Key::Return);
        play(40);
        EXPECT_EQ(DescriptionGUI::Instance()->isOpen(), opens);
    }
    press("Traps/Kinds/0");                            // an open one is shown at once
    EXPECT_FALSE(DescriptionGUI::Instance()->isOpen());
    EXPECT_EQ(text("Traps/Trap/Name"), LanguageManager::Get(LanguageManagerGenerated::trap_wooden_spike_name));
}

TEST_F(AtTheSmiths, ATrapIsMadeAndImproved) {
    Profile::AddPremium(1000);
    open();
    press("Side/Traps");
    // A reference to the profile's own trap, so the levels and the quantity read below are the
    // present ones.
    TrapUpgradeData& trap = *Profile::TrapUpgrades().at(0);
    // The second property is improved first: the pair goes from 0, 1 to 1, 1. An upgrade that went
    // to the wrong property would show at once.
    for (auto [property, levels] : {std::pair{"Property2", std::pair{0, 1}}, {"Property1", std::pair{1, 1}}}) {
        press(std::string("Traps/Trap/") + property + "/Better");
        tapOn(*PurchaseGUIPool::GetLatestActive()->object().find("Panel/Content/Buttons/Buy"));
        play(60);
        EXPECT_EQ(std::pair(trap.PropertyLevel1, trap.PropertyLevel2), levels) << property;
    }
    const int had = trap.Quantity;
    EXPECT_EQ(Smith::Traps::TryAddToQueue(0), SmithAnswer::Ordered);
    // A day is time enough for one trap, and the count may rise by exactly the one ordered.
    wait(24 * 3600);
    play(60);
    Smith::Traps::JobDone();
    EXPECT_EQ(trap.Quantity, had + 1);
}

// The way to today's bargain lies over his pages: what it brings is counted there at once.
TEST_F(AtTheSmiths, ABargainIsCountedOnHisPages) {
    SpecialDealController::Init();
    auto& days = *Profile::SelectedMapSetting().Normal;
    while (days.size() < 8) days.emplace_back(std::make_shared<CompletedLevel>());  // before that there is none
    Profile::AddPremium(1000);
    open();
    // Ten of 40 arrows leave room, so the refill is offered. It has to be there now for its
    // absence at the end to mean something.
    EXPECT_TRUE(shows("Queue/Idle/Refill"));
    press("Side/Traps");
    EXPECT_EQ(text("Traps/Trap/Yours/Number"), "0");
    // The bargain is bought directly while his page stays open, so the page has to count anew
    // without being opened again.
    for (auto& item : PurchaseItemDatabase::GetAvailableItems(PurchaseCategoryType::PowerUps))
        if (item->ID == PurchaseItem::SpecialOfferID) TryPurchaseBundle(item);
    const int bought = Profile::TrapUpgrades().at(0)->Quantity;
    EXPECT_GT(bought, 0);
    EXPECT_EQ(text("Traps/Trap/Yours/Number"), std::to_string(bought));
    press("Side/Switch");
    EXPECT_FALSE(shows("Queue/Idle/Refill"));  // his quiver is full now
}

TEST_F(AtTheSmiths, TheCardOfTheDayIsSmallBesideHisPages) {
    auto menu = [](const char* part) { return MenuGUI::Instance()->object().find(part); };
    EXPECT_TRUE(menu("StartGameButton")->activeInScene());
    // First the way in by the card's own button and out by the page's way back, then out by the
    // menu button, which has to take the blur away as well.
    tapOn(*menu("StartGameButton/Smith"));
    play(60);
    EXPECT_FALSE(menu("StartGameButton")->activeInScene());
    EXPECT_TRUE(menu("Page/StartBeside")->activeInScene());
    tapOn(*SmithGUI::Instance()->object().find("Page/Back"));
    play(90);
    EXPECT_FALSE(SmithGUI::Instance()->IsActive());
    EXPECT_TRUE(menu("StartGameButton")->activeInScene());
    open();
    tapOn(*menu("MenuButton"));
    play(90);
    EXPECT_FALSE(SmithGUI::Instance()->IsActive());
    EXPECT_FALSE(MainMenuControl::Current->IsBlurred());
    EXPECT_FALSE(menu("Page/StartBeside")->activeInScene());
    EXPECT_TRUE(menu("SmithButton")->activeInScene());
}

TEST_F(AtTheSmiths, NobodyIsKeptFromBattlesForEver) {
    // Ten arrows are given to one who has none, has nothing ordered and can't pay for ten. With 10
    // gold, or with one arrow in work, he gets nothing, and three arrows stay three.
    struct {
        int arrows, gold, ordered, then;
    } cases[] = {{0, 9, 0, 10}, {0, 10, 0, 0}, {0, 9, 1, 0}, {3, 0, 0, 3}};
    for (auto& c : cases) {
        SCOPED_TRACE(c.gold);
        normal().SetQuantity(c.arrows);
        Profile::AddGold(c.gold - Profile::Gold());
        // Takes what an earlier case left in work, so that it doesn't count for this one. That can
        // add to the stock, which is why the quantity is set again after it.
        Smith::Arrows::Claim(true);
        normal().SetQuantity(c.arrows);
        if (c.ordered) Smith::Arrows::AddToQueue(int(ArrowType::Normal), c.ordered);
        // The question itself hands out the arrows, so it has to come before the quantity is read.
        EXPECT_EQ(CommonButtonActions::IsArmed(), c.then > 0);
        EXPECT_EQ(normal().Quantity(), c.then);
    }
    // He has no arrows but 100 gold, so he is expected to order some: none of the three buttons
    // may start a battle.
    normal().SetQuantity(0);
    Profile::AddGold(100);
    for (auto go : {CommonButtonActions::OnStartGameButton, CommonButtonActions::OnRestartButton, CommonButtonActions::OnNextLevelButton}) {
        go();
        EXPECT_FALSE(LoadingHandler::IsLoading());
    }
    Profile::SelectedMapSetting().Normal->clear();  // he hasn't met the smith yet
    EXPECT_TRUE(CommonButtonActions::IsArmed());
    EXPECT_EQ(normal().Quantity(), 40);
}

TEST_F(AtTheSmiths, LessonsRevealHisPageAndHoldItBack) {
    // The lesson is set by hand before the page opens, because at this step its blocks begin
    // hidden and are revealed one by one.
    TutorialManager::activeTutorialID = TutorialManager::Tutorial_Smith_ID;
    TutorialManager::CurrentStep = 3;
    open();
    for (const char* block : {"Title", "Queue", "Arrows", "Store"}) EXPECT_FALSE(shows(block)) << block;
    auto smith = SmithGUI::Instance();
    smith->ShowTopGUI(), smith->ShowMiddleGUI(), smith->ShowBottomGUI(), smith->ShowStoreUpgradeGUI();
    play(40);
    TutorialManager::CurrentStep = 7;
    TutorialElement::Put(part("Arrows/0"), TutorialManager::Tutorial_Smith_ID, {.Step = 7, .ByWork = true});
    EXPECT_FALSE(shows("Queue/Idle/Refill"));
    play(2);
    EXPECT_EQ(part("Store/More").get<Button>()->state(), engine::SelectionState::Disabled);  // it has to wait, and looks like it
    // Held for 100 frames, the card still orders one lot of ten. Outside a lesson a held finger
    // fills the store.
    engine::input().press(engine::Input::mouse, middleOf(part("Arrows/0")));
    play(100);
    engine::input().release(engine::Input::mouse, {});
    EXPECT_EQ(Smith::Arrows::Quantity(), 10);
    EXPECT_EQ(TutorialManager::CurrentStep, 8);
    // The lesson pays for this upgrade: the smith's level rises and the 100 gems stay.
    press("Store/More");
    tapOn(*PurchaseGUIPool::GetLatestActive()->object().find("Panel/Content/Buttons/Buy"));
    play(20);
    EXPECT_EQ(Profile::SmithLevel(), 1);
    EXPECT_EQ(Profile::Premium(), 100);
}

// Refused, it would be gone, and the lesson would wait for it for ever. The dialog is the one that has asked whether to leave.
TEST_F(AtTheSmiths, APresentOfALessonCantBeRefused) {
    open();
    TutorialManager::Begin(TutorialManager::Tutorial_Smith_ID, 10, true);
    play(20);
    // The first press on the back key brings up the question and the second takes it away, so its
    // dialog is free to be used again for the present.
    for (int press = 0; press < 2; ++press) AndroidExitGUI::OnBackKey(), play(40);
    press("Store/More");
    // Cancel comes first and has to leave the offer standing. The assertion before the second
    // answer would fail if it had gone.
    for (const char* answer : {"Cancel", "Buy"}) {
        const PurchaseGUI* offer = PurchaseGUIPool::GetLatestActive();
        ASSERT_TRUE(offer) << answer;
        tapOn(*offer->object().find(std::string("Panel/Content/Buttons/") + answer));
        play(40);
    }
    EXPECT_EQ(Profile::SmithLevel(), 1);
}

// The button goes with its press, and takes the mark along.
TEST_F(AtTheSmiths, InALessonTheKeysHurryHimLikeAClick) {
    open();
    press("Arrows/0");
    TutorialManager::activeTutorialID = TutorialManager::Tutorial_Smith_ID;
    TutorialManager::CurrentStep = 8;
    TutorialElement::Put(part("Queue/Busy/SpeedUp"), TutorialManager::Tutorial_Smith_ID, {.Step = 8});
    // Nothing is selected by hand here: the lesson's mark on the button is enough for Return to
    // reach it.
    engine::input().pressKey(Key::Return);
    play(2);
    engine::input().releaseKey(Key::Return);
    EXPECT_FALSE(shows("Queue/Busy/SpeedUp"));
    EXPECT_EQ(TutorialManager::CurrentStep, 9);
}

TEST_F(AtTheSmiths, ASecondPressInAFrameLeavesTheNextStepItsWords) {
    open();
    press("Side/Switch");
    TutorialManager::Begin(TutorialManager::Tutorial_Bow_ID, 2, true);
    play(60);
    // Two clicks without a frame between them. The first leads from step 2 to 3, and the second
    // must neither go on to 4 nor take away the words that step 3 has just shown.
    for (int finger = 0; finger < 2; ++finger) part("Bows/1").get<Button>()->click();
    play(60);
    EXPECT_EQ(TutorialManager::CurrentStep, 3);
    EXPECT_TRUE(MessageGUI::IsVisible());
}

TEST_F(AtTheSmiths, ThePurseStaysWhenALessonPaysForTheBow) {
    // Three gold pieces are left, so having more afterwards means that the lesson has paid.
    Profile::AddGold(3 - Profile::Gold());
    Profile::RemoveTutorial(TutorialManager::Tutorial_Bow_ID);
    MenuStatGUI::Instance()->Hide();       // as during a battle
    play(60);
    engine::scenes().loadOnly("Main_menu");
    play(400);
    EXPECT_EQ(TutorialManager::activeTutorialID, TutorialManager::Tutorial_Bow_ID);
    EXPECT_GT(Profile::Gold(), 3);
    EXPECT_TRUE(MenuStatGUI::Instance()->RightVisible());
}

TEST_F(AtTheSmiths, ACardThatHasToWaitForALessonDoesntShine) {
    open();
    // The hold lives for one round and ends with it, so the third round shows that the card shines
    // again.
    for (bool waits : {false, true, false}) {
        CanvasHold hold;
        if (waits) hold.Hold(nullptr);
        EXPECT_EQ(shows("Arrows/0/Face/Next"), !waits);
    }
}

TEST_F(AtTheSmiths, HisPagesHaveRoomForTheirWordsInEveryLanguage) {
    open();
    // Empty labels pass, and for the others the message names the page, the words and the path of
    // the one that is too narrow.
    auto check = [](SceneObject& page, const char* where) {
        std::vector<Text*> texts;
        page.getAllInChildren(texts);
        for (Text* text : texts) EXPECT_TRUE(text->text().empty() || text->fits()) << where << ": no room for \"" << text->text() << "\" at " << text->object().path();
    };
    auto bubble = SmithBubbleGUI::Instance->object().find("Body/Label")->get<Text>();
    // The table has many entries for a language, and the set keeps each language once.
    std::set<int> languages;
    for (auto& entry : LanguageManager::Instance().Entries) languages.insert(entry.LanguageID);
    for (int language : languages) {
        LanguageManager::SetLanguage(language);
        for (int map = 0; map < mapCount; ++map) {
            Profile::SetSelectedSetting(LevelSettingTypeEnum(map));
            // The page is closed at once and opened again, so that it is filled for the new
            // language and map.
            SmithGUI::Instance()->forcehide();
            open();
            check(SmithGUI::Instance()->object(), "arrows");
            press("Side/Switch");
            for (int bow = 0; bow < bowsPerMap; ++bow) {
                Equipment::Instance().SelectEquipment(bow);
                play(1);
                check(SmithGUI::Instance()->object(), "bows");
            }
        }
        // Which line he says is left to chance, so each is put into his bubble by hand instead of
        // waiting for it.
        for (auto& line : LanguageManager::GetPattern("smith_message")) {
            bubble->setText(line);
            EXPECT_TRUE(bubble->fits()) << line;
        }
    }
    // The language is shared by the whole program, and later tests compare texts too.
    LanguageManager::SetLanguage(LanguageManager::DefaultLanguageID);
}

}  // namespace
}  // namespace Mirk
