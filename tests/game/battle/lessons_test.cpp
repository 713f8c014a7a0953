// The lessons of a battle, gone through by somebody who only does what he is shown, and left by somebody who doesn't.
#include "app/flow/gamemanager.h"
#include "battle/icameracontroller.h"
#include "battle/iphysicssystem.h"
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/iweaponsystem.h"
#include "battle/shooting/arrowlinedrawer.h"
#include "battle/shooting/ingameweaponslot.h"
#include "battle/tables.h"
#include "battle/tower/bowarms.h"
#include "battle/tower/shooter.h"
#include "battle/tutorial/intro.h"
#include "content/texts/languagemanager.h"
#include "content/texts/languagetext.h"
#include "devtools/pupil.h"
#include "engine/scene/template.h"
#include "engine/ui/text/text.h"
#include "game/battle/battletest.h"
#include "screens/level/gamegui.h"
#include "screens/level/gamepausegui.h"
#include "screens/level/ingamegui.h"
#include "screens/level/ingameslotgui.h"
#include "screens/level/pausegui.h"
#include "screens/level/specialslotitemgui.h"
#include "screens/tutorial/fingerhintgui.h"
#include "screens/tutorial/messagegui.h"
#include "screens/tutorial/tutorialcontrol.h"
#include "screens/tutorial/tutorialmanager.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {
namespace {

// Plays the lessons of a battle with a Pupil, who acts once in each poll, and checks that they can
// be learned, left and begun again. The fixture forgets what was learned, then a test picks one of
// two ways in: teach() holds the level's own lessons back and starts one directly, while
// startFirstDay() leaves the level to bring the first lesson itself. learns() then lets the pupil
// act until the profile has the lesson as completed. What was learned, the time scale and
// BattleLessons::Instance are shared by the whole program, so the fixture and the tests put them
// in order themselves.
struct LessonTest : BattleTest {
    explicit LessonTest(const char* scene = "Level1") : BattleTest(scene) {
        for (int kind : {EnemyDatabase::GOBLIN_SCOUT, EnemyDatabase::SKELETON_SCOUT}) setPace(kind, 11, 11);
        Profile::ResetTutorials();
        TutorialControl::Init();
    }
    ~LessonTest() override { BattleLessons::Instance = before_; }
    // The level waits for its start: its own lessons would come between.
    void teach(int lesson) {
        // Static, because the global pointer still refers to it after this function has returned.
        // Its CheckTutorial does nothing, so the level can't start a lesson, while Active still
        // tells the truth about the one that runs.
        static constexpr struct Waits final : IBattleLessons {
            int Active() const override { return TutorialManager::activeTutorialID; }
            void CheckTutorial(ICallbackReceiver&, int, const Level&) const override {}
        } waits;
        BattleLessons::Instance = &waits;
        // First all are completed and then this one is taken back, which leaves it as the one
        // lesson still to be learned.
        Profile::CompleteAllTutorials();
        Profile::RemoveTutorial(lesson);
        TutorialControl::Instance()->Teach({lesson}, {}, 0);
    }
    // As its day brings it, in the level's own time.
    static void startFirstDay() {
        // Unlike teach(), this leaves BattleLessons::Instance alone, so the level itself finds
        // that the first battle is still to be learned.
        Profile::CompleteAllTutorials();
        Profile::RemoveTutorial(TutorialManager::Tutorial_Battle_ID);
    }
    // The pupil acts before the question is asked, so his last move counts in the same poll. The
    // usual limit is 90 seconds at 60 frames each.
    bool learns(int lesson, int frames = 60 * 90) {
        return playUntil([&] {
            pupil.act();
            return TutorialManager::IsTutorialCompleted(lesson);
        }, frames);
    }
    // Set before the constructor's body runs, and so before teach() can replace the instance.
    const IBattleLessons* before_ = BattleLessons::Instance;
    Pupil pupil;
};

struct LessonPlace {
    int Lesson;
    const char* Scene;
    ArrowType Carries = ArrowType::Normal;  // besides those
};
// GoogleTest finds this by its name and uses it to print the parameter, instead of the bytes of
// the struct.
void PrintTo(const LessonPlace& place, std::ostream* out) { *out << place.Lesson; }

struct BattleLesson : LessonTest, testing::WithParamInterface<LessonPlace> {
    BattleLesson() : LessonTest(GetParam().Scene) {
        if (GetParam().Lesson == TutorialManager::Tutorial_Ben_ID) Profile::SetSelectedSetting(LevelSettingTypeEnum::Graveyard);  // his bows throw spades
        // Zero means that nothing is carried besides the usual arrows. Otherwise the number serves
        // twice: as the index of the arrows in the profile and as the kind put into the second
        // slot.
        if (const int kind = int(GetParam().Carries)) {
            Equipment::Instance().UseEquipment(2);
            Profile::Arrows().at(size_t(kind))->SetQuantity(9);
            Equipment::Instance().Equip(*Equipment::Instance().Slots().at(1), kind);
        }
        // The scene was loaded by the base before this body ran, so the bow has to be told of the
        // slots chosen since then.
        game().Shooter->WeaponSystem().SetupSlots(Equipment::Instance().Slots());
    }
};
struct KeepersLesson : LessonTest {
    KeepersLesson() : LessonTest("Level4") {
        Profile::SetSelectedSetting(LevelSettingTypeEnum::Graveyard);
        game().Shooter->WeaponSystem().SetupSlots(Equipment::Instance().Slots());
    }
};
TEST_P(BattleLesson, IsLearnedByWhoDoesWhatHeIsShown) {
    teach(GetParam().Lesson);
    const int enemies = game().SpawnController->EnemyCount();
    EXPECT_TRUE(learns(GetParam().Lesson));
    playUntil([] { return false; }, 120);
    // Compared two seconds after the end, so an enemy that the lesson announced late, or one too
    // many, would show.
    EXPECT_EQ(game().SpawnController->EnemyCount(), enemies);  // whom it brings was counted from its first moment, and has come
}
// A spade fells whom the keeper's lesson still needs: time stood still then, for good.
TEST_P(BattleLesson, IsLearnedByWhoTakesOtherArrows) {
    teach(GetParam().Lesson);
    EXPECT_TRUE(playUntil([&] {
        // Done in each poll while the aid is armed, before the pupil acts, so he shoots with the
        // first slot whatever the lesson chose for him.
        if (TutorialControl::Instance()->Aid().IsArmed()) game().Shooter->WeaponSystem().SelectSlot(0);
        pupil.act();
        return TutorialManager::IsTutorialCompleted(GetParam().Lesson);
    }, 60 * 90));
}
// Told to throw a spade, he presses the other slot: then the wolf has nothing to bring back.
TEST_F(KeepersLesson, IsLearnedByWhoDoesntThrowTheSpade) {
    teach(TutorialManager::Tutorial_Ben_ID);
    EXPECT_TRUE(playUntil([&] {
        IWeaponSystem& weapons = game().Shooter->WeaponSystem();
        // The aid being armed and a single spade left in the first slot mark the moment when he is
        // told to throw it. He taps the other slot only while the first is selected, so he doesn't
        // tap again once he has switched.
        const bool isTold = TutorialControl::Instance()->Aid().IsArmed() && weapons.Slots().front()->CurrentQuantity() == 1;
        if (isTold && weapons.SelectedSlotIndex() == 0) tapOn(GameGUI::Instance()->Ingame->Slots.at(1)->object());
        pupil.act();
        return TutorialManager::IsTutorialCompleted(TutorialManager::Tutorial_Ben_ID);
    }, 60 * 90));
}
// He doesn't wait until he is shown a new ability.
TEST_P(BattleLesson, IsLearnedByWhoCallsForHelpAtOnce) {
    teach(GetParam().Lesson);
    AbilitySystem& abilities = game().Shooter->AbilitySystem();
    EXPECT_TRUE(playUntil([&] {
        // Both abilities are used as soon as they are active and not cooling down, before the
        // pupil does what he is shown.
        for (auto* ability : {&abilities.NonTowerAbility, &abilities.TowerAbility})
            if (ability->Active() && !ability->IsOnCooldown()) ability->Use();
        pupil.act();
        return TutorialManager::IsTutorialCompleted(GetParam().Lesson);
    }, 60 * 90));
}
// He can ask for more arrows, and for a recharge by a double click.
struct AbilityLesson : LessonTest {
    AbilityLesson() {
        Equipment::Instance().UseEquipment(2);
        // The second slot is equipped but has nothing in it, which is why a tap on it brings an
        // offer.
        Profile::Arrows().at(size_t(ArrowType::ArmorPiercing))->SetQuantity(0);
        Equipment::Instance().Equip(*Equipment::Instance().Slots().at(1), int(ArrowType::ArmorPiercing));
        begin();
    }
    void begin() {
        // The base has already loaded this level with the old equipment; loading it again builds
        // it with the new, and gives each round a fresh start.
        engine::scenes().loadOnly("Level1");
        teach(9);
    }
    static bool hasEnemies() { return !game().SpawnController->CurrentEnemies().empty(); }
    static bool isShown() { return FingerHintGUI::Initialized() && FingerHintGUI::Instance()->IsVisible(); }
    // Takes a plain function, so that hasEnemies and isShown can both be passed. Afterwards the
    // pupil is replaced and the mouse let go: a pull left half done would mix with the taps of the
    // test.
    bool comesTo(bool (*moment)()) {
        const bool came = playUntil([&] { return pupil.act(), moment(); }, 1200);
        pupil = Pupil();
        input().release(Input::mouse, {600, 300});
        return came;
    }
    static const SceneObject& emptySlot() { return GameGUI::Instance()->Ingame->Slots.at(1)->object(); }
};
TEST_F(AbilityLesson, LetsHimAnswerAnOfferInPeace) {
    for (bool isForArrows : {false, true}) {
        SCOPED_TRACE(isForArrows);
        ASSERT_TRUE(comesTo(isForArrows ? hasEnemies : isShown));
        play(10);
        const SceneObject& button = isForArrows ? emptySlot() : GameGUI::Instance()->Ingame->SpecialAbility->object();
        // The count starts at the flag: one click for the empty slot, where it starts at 1, and
        // two for the ability, where it starts at 0.
        for (int click = isForArrows; click < 2; ++click) tapOn(button);
        ASSERT_TRUE(PurchaseGUIPool::GetLatestActive());
        // Time must stand still for as long as the offer is open, and the lesson mustn't close it
        // or go on behind it.
        play(400);
        EXPECT_EQ(GameManager::CurrentTimeScale(), 0);
        tapOn(*world().find("Buttons/Cancel"));
        play(20);
        EXPECT_FALSE(PurchaseGUIPool::GetLatestActive());
        EXPECT_TRUE(learns(9));
        play(60);
        begin();
    }
}
TEST_F(AbilityLesson, HoldsAllElseFromTheFirstFrame) {
    ASSERT_TRUE(comesTo(hasEnemies));
    const vec2 slot = middleOf(emptySlot());
    // Pressed before the hint is there and let go after it came. A click that began earlier
    // mustn't open the offer once the lesson holds the screen.
    input().press(Input::mouse, slot);
    ASSERT_TRUE(playUntil(isShown));
    input().release(Input::mouse, slot);
    play(30);
    EXPECT_FALSE(PurchaseGUIPool::GetLatestActive());
    EXPECT_TRUE(learns(9));
}
// Whoever loses or leaves in its middle has all as it was, and begins it anew next time.
TEST_P(BattleLesson, GivesEverythingBackWhereverItEnds) {
    const int lesson = GetParam().Lesson;
    // Ends the lesson after 30 frames, then 140, then 250 and so on, each time from a new start.
    // The loop has no limit of its own: it stops when the lesson is learned within the frames
    // given, or at a failed ASSERT.
    for (int frames = 30; ; frames += 110) {
        teach(lesson);
        if (learns(lesson, frames)) break;
        if (PurchaseGUI* offer = PurchaseGUIPool::GetLatestActive(); offer && offer->BuyAction) {  // a level can't end behind it
            // Called through a copy, because refusing may clear the offer's own action while it
            // still runs.
            const auto refuse = offer->CancelAction;
            refuse();
        }
        TutorialControl::Instance()->OnLevelEnded({});
        pupil = Pupil();
        input().release(Input::mouse, {600, 300});
        // The end isn't clean at once. First the camera that follows a kill has to finish, then
        // things get a second to settle, and then a last turn of the view may still slow time.
        playUntil([] { return !game().KillCamController->IsActive(); });
        playUntil([] { return false; }, 60);
        playUntil([] { return GameManager::CurrentTimeScale() == 1; }, 60);  // the view may turn once more
        ASSERT_FALSE(TutorialManager::HasActiveTutorial()) << frames;
        EXPECT_FALSE(MessageGUI::IsVisible()) << frames;
        EXPECT_FALSE(FingerHintGUI::Initialized() && FingerHintGUI::Instance()->IsVisible()) << frames;
        EXPECT_EQ(GameManager::CurrentTimeScale(), 1) << frames;
        EXPECT_FALSE(PurchaseGUIPool::GetLatestActive()) << frames;
        IWeaponSystem& bow = game().Shooter->WeaponSystem();
        // Lifts just this one reason for holding the bow. If the lesson had left another behind,
        // CanShootArrow would still be false.
        bow.EnableShoot(LevelNotRunning);
        press();
        playUntil([] { return false; }, 20);
        EXPECT_TRUE(bow.CanShootArrow()) << frames;
        release();
        engine::scenes().loadOnly(GetParam().Scene);
    }
}
// The last argument makes the test's name from the lesson's number, and GoogleTest wants these
// names to differ: a lesson listed twice, even with another scene, would need more in its name.
INSTANTIATE_TEST_SUITE_P(, BattleLesson, testing::Values(LessonPlace{1, "Level1"}, LessonPlace{4, "Level1", ArrowType::Frozen},
                                                         LessonPlace{7, "Level1", ArrowType::ArmorPiercing}, LessonPlace{8, "Level1"}, LessonPlace{9, "Level1"},
                                                         LessonPlace{44, "Level1"}, LessonPlace{12, "Level2"}, LessonPlace{39, "Level4"}),
                         [](auto& test) { return "Lesson" + std::to_string(test.param.Lesson); });

// A careful hand needs no more pulls than a quick one: one for each shot.
struct FirstBattle : LessonTest, testing::WithParamInterface<std::pair<float, bool>> {};
TEST_P(FirstBattle, TakesOnePullForEachShot) {
    startFirstDay();
    const auto [secondsToTheEdge, pullsDown] = GetParam();
    pupil.Pull = secondsToTheEdge;
    pupil.Reacts = secondsToTheEdge > 2 ? 0.2 : 0;  // nobody pulls so fast and stops so late
    Profile::SetInvertControl(pullsDown);
    int shots = 0;
    bool aims = false;
    EXPECT_TRUE(playUntil([&] {
        pupil.act();
        const bool before = std::exchange(aims, TutorialControl::Instance()->Aid().IsArmed());
        // Counts the moments at which the aid becomes armed, not the frames for which it is. No,
        // yes, yes, no, yes adds up to 2.
        shots += aims && !before;
        return TutorialManager::IsTutorialCompleted(1);
    }, 60 * 180));
    EXPECT_EQ(shots, 5);
    EXPECT_EQ(pupil.Pulls, shots);
}
// The name keeps just the whole seconds, so 2 and 2.5 with the same direction would clash.
INSTANTIATE_TEST_SUITE_P(, FirstBattle, testing::Values(std::pair(2, false), std::pair(5, false), std::pair(8, false), std::pair(2, true), std::pair(5, true)),
                         [](auto& test) { return (test.param.second ? "Down" : "Up") + std::to_string(int(test.param.first)) + "SecondsToTheEdge"; });

TEST_F(LessonTest, WrongPullsCostNothing) {
    startFirstDay();
    const AimingAid& aid = TutorialControl::Instance()->Aid();
    ASSERT_TRUE(playUntil([&] { return pupil.act(), aid.IsArmed(); }, 600));
    for (int pull = 0; pull < 7; ++pull) {
        release();
        playUntil([] { return false; }, 3);
        press();
        playUntil([] { return false; }, 3);
        // The seven pulls end at heights from 180 to 420 in steps of 40, so both directions and
        // hardly a pull at all are tried. The next round lets go, and the last pull is let go
        // after the loop.
        input().move(Input::mouse, {600, 300 + 40.f * float(pull - 3)});
        playUntil([] { return false; }, 10);
    }
    release();
    EXPECT_TRUE(aid.IsArmed());
    EXPECT_TRUE(learns(1));
}

// They can be changed in the pause: the lesson goes on as if they had always been so.
TEST_F(LessonTest, WhatIsShownFollowsTheOptions) {
    startFirstDay();
    ASSERT_TRUE(playUntil([&] { return pupil.act(), TutorialControl::Instance()->Aid().IsArmed(); }, 600));
    release();
    playUntil([] { return false; }, 60);
    // Looks the object up at each call, so the places compared below are those after the options
    // have changed.
    auto place = [](const char* path) { return middleOf(*world().find(path)); };
    const float words = place("MessageGUI/Message").x, begin = place("TutorialGUI/Finger/Way/Begin").x, width = input().screenSize().x;
    EXPECT_GT(place("TutorialGUI/Finger/Way/Arrow").y, place("TutorialGUI/Finger/Way/Begin").y);
    Profile::SetInvertCamera(true);
    Profile::SetInvertControl(!Profile::InvertControl());
    playUntil([] { return false; }, 3);
    // The camera option mirrors the sides: on a screen 1200 wide, what stood at 300 must now stand
    // at 900. The control option turns the arrow of the finger's way upside down.
    EXPECT_NEAR(place("MessageGUI/Message").x, width - words, 1);
    EXPECT_NEAR(place("TutorialGUI/Finger/Way/Begin").x, width - begin, 1);
    EXPECT_LT(place("TutorialGUI/Finger/Way/Arrow").y, place("TutorialGUI/Finger/Way/Begin").y);
    // The profile holds both options, so they are put back here; the fixture doesn't do it.
    Profile::SetInvertCamera(false);
    Profile::SetInvertControl(!Profile::InvertControl());
}

TEST_F(LessonTest, TheBowIsDrawnAlsoWhileTimeStandsStill) {
    startFirstDay();
    const BowArms& arms = *dynamic_cast<Shooter&>(*game().Shooter).Arms;
    const IWeaponSystem& bow = game().Shooter->WeaponSystem();
    // The comma lets the pupil act first and then gives the condition. It catches a moment when
    // time stands still and the bow is already pulled, and the 30 frames after it give the arms
    // the chance to follow.
    ASSERT_TRUE(playUntil([&] { return pupil.act(), time.scale == 0 && bow.CurrentWeaponState() == WeaponState::Pulled; }, 3000));
    playUntil([] { return false; }, 30);
    EXPECT_LT(glm::distance(arms.StringHand->position(), arms.Nock->position()), 0.1f);
}

// His line stays for a moment, and what is said tells whether it was near.
TEST_F(LessonTest, ARefusedShotIsAnswered) {
    startFirstDay();
    const AimingAid& aid = TutorialControl::Instance()->Aid();
    ASSERT_TRUE(playUntil([&] { return pupil.act(), aid.IsArmed(); }, 600));
    const auto& line = ArrowLineDrawer::Instance->get<LineRenderer>()->points;
    auto said = [] { return world().find("MessageGUI/Message/Label")->get<LanguageText>()->Key().key; };
    // Short of the aim by 0.07 counts as near and gets its own words; by 0.25 the first
    // instruction is said again.
    for (auto [missing, answer] : {std::pair(0.07f, "lesson_battle_nearly"), std::pair(0.25f, "lesson_battle_1")}) {
        float y = 140;
        input().press(Input::mouse, {600, y});
        ASSERT_TRUE(playUntil([&] {
            input().move(Input::mouse, {600, y += 4});
            // The height is asked for as well because the force may still come from an earlier
            // pull. From 140 in steps of 4, the third poll, at 152, is the first that can end the
            // wait.
            return game().PhysicsSystem->Force().y > aid.CalculatedForce().y - missing && y > 150;
        }));
        input().release(Input::mouse, {600, y});
        playUntil([] { return false; }, 30);
        EXPECT_EQ(said(), answer);
        EXPECT_FALSE(line.empty());
        // The line is there after 30 frames and must be gone after 60.
        playUntil([] { return false; }, 30);
        EXPECT_TRUE(line.empty());
    }
}

// What the eye takes for the green line is right, and stays right for as long as he takes to believe it.
TEST_F(LessonTest, AHandThatRestsOnTheLineShoots) {
    startFirstDay();
    const AimingAid& aid = TutorialControl::Instance()->Aid();
    ASSERT_TRUE(playUntil([&] { return pupil.act(), aid.IsArmed(); }, 600));
    float y = 140;
    input().press(Input::mouse, {600, y});
    ASSERT_TRUE(playUntil([&] {
        input().move(Input::mouse, {600, y += 2});
        // Stops no more than 0.019 short of the aim and rests there for 60 frames. That still has
        // to count as on the line, whereas 0.07 in the test above is a miss.
        return game().PhysicsSystem->Force().y > aid.CalculatedForce().y - 0.019f && y > 150;
    }));
    playUntil([] { return false; }, 60);
    input().release(Input::mouse, {600, y});
    EXPECT_TRUE(playUntil([&] { return aid.HasShot(); }, 30));
}

// The aim still comes back from the pull before, and passes the green line on its way.
TEST_F(LessonTest, ATapIsNoShot) {
    startFirstDay();
    const AimingAid& aid = TutorialControl::Instance()->Aid();
    // Waits for a shot whose aim is this low, so that the pull below can reach its mark: with an
    // aim of 0.12 it needs a force above 0.8, and below 0.15 it stays under 1.
    ASSERT_TRUE(playUntil([&] { return pupil.act(), aid.IsArmed() && aid.CalculatedForce().y < 0.15f; }, 3600));
    release();
    float y = 140;
    input().press(Input::mouse, {600, y});
    ASSERT_TRUE(playUntil([&] {
        input().move(Input::mouse, {600, y += 4});
        return game().PhysicsSystem->Force().y * 0.15f > aid.CalculatedForce().y;  // what is left of it a frame after the next press
    }));
    input().release(Input::mouse, {600, y});
    playUntil([] { return false; }, 30);
    // Held for a single frame, in which the force that is left sinks through the aim. Letting go
    // there mustn't be taken for a shot.
    press();
    playUntil([] { return false; }, 1);
    release();
    playUntil([] { return false; }, 10);
    EXPECT_FALSE(aid.HasShot());
}

TEST_F(LessonTest, ThePauseIsAlwaysWithinReach) {
    teach(8);
    ASSERT_TRUE(playUntil([&] { return pupil.act(), FingerHintGUI::Initialized() && FingerHintGUI::Instance()->IsVisible(); }, 1200));
    // The pupil may still hold the finger down, and the pause is to be tapped with a free one.
    input().release(Input::mouse, {600, 300});
    tapOn(*world().find("GamePauseGUI/Debug/Pause"));
    play(40);
    EXPECT_TRUE(GameManager::IsPaused());
    EXPECT_FALSE(FingerHintGUI::Instance()->IsVisible());
    // Leaving for the menu asks first. The question has to open above the lesson, and refusing it
    // leads back without ending anything.
    tapOn(*world().find("PauseGUI/Pause/Background/Buttons/MenuButton"));
    play(20);
    EXPECT_TRUE(PurchaseGUIPool::GetLatestActive());
    tapOn(*world().find("Buttons/Cancel"));
    play(20);
    EXPECT_FALSE(PurchaseGUIPool::GetLatestActive());
    tapOn(*world().find("GamePauseGUI/Debug/Pause"));
    play(40);

    const SceneObject& button = *world().find("GamePauseGUI/Debug/Pause");
    EXPECT_EQ(groupState(button).alpha, 1);
    GamePauseGUI::Instance()->OnLevelEnded({});  // a result holds the ui for its lesson, too, and has no pause
    play(40);
    // The button must vanish because the level has ended, not because the lesson has: that one
    // still runs and can be learned afterwards.
    EXPECT_TRUE(TutorialManager::HasActiveTutorial());
    EXPECT_EQ(groupState(button).alpha, 0);
    EXPECT_TRUE(learns(8));
}

TEST_F(LessonTest, HideWhatNobodyKnowsYet) {
    auto made = Template::parse(R"(<object name="Sign"><TutorialBlocker BlockedTillTutorialID="41"/></object>)", "sign.xml");
    for (bool learned : {false, true}) {
        if (learned) Profile::MarkTutorialCompleted(41);
        // A new object is made for each case, so it is the making that looks at the profile. It
        // comes out active only if lesson 41 was learned.
        EXPECT_EQ(made->make().active(), learned);
    }
}

TEST_F(LessonTest, OneThatIsAskedForAgainGoesOn) {
    // The second call asks for step 0 of the lesson that already runs. It mustn't throw him back
    // from step 2.
    for (int step : {2, 0}) TutorialManager::Begin(TutorialManager::Tutorial_Battle_ID, step, true);
    EXPECT_EQ(TutorialManager::CurrentStep, 2);
}

TEST_F(LessonTest, ADayBringsWhatIsNewInItsOrder) {
    auto& enemies = EnemyDatabase::Instance();
    // A copy, so the changes below don't reach the table that other tests read.
    Level day = *WexaLevelSettings::GetLevel(0, 0, LevelDifficulty::Normal);
    day.PreTutorial = 8;
    day.Pattern.FirstEnemy = 4;
    day.Pattern.LastEnemy = 1;
    // The place in the list is the kind of enemy. Kind 1 has a share of 0 and is due through
    // LastEnemy alone. The order expected is the day's own lesson, the first enemy, the last one,
    // and then those of the list by number.
    day.Pattern.EnemiesDistribution = {5, 0, 2, 1};
    const int phalanx = enemies.Get(4).TutorialID, warrior = enemies.Get(1).TutorialID, bomber = enemies.Get(2).TutorialID, elite = enemies.Get(3).TutorialID;
    EXPECT_EQ(TutorialControl::LessonsOf(day), (std::vector{8, phalanx, warrior, bomber, elite}));
    Profile::MarkTutorialCompleted(8);
    Profile::MarkTutorialCompleted(warrior);
    // What has been learned drops out, and the rest keeps its order.
    EXPECT_EQ(TutorialControl::LessonsOf(day), (std::vector{phalanx, bomber, elite}));
    Profile::CompleteAllTutorials();
    EXPECT_TRUE(TutorialControl::LessonsOf(day).empty());
}

// Each step has its words, each sequence an end, and each lesson that a table names is there; all that is said has room in every language.
TEST_F(LessonTest, AreWhole) {
    auto& entries = Tutorials::Instance().TutorialEntries;
    for (auto& entry : entries) {
        // Checks the upper end alone, so a negative number passes as a step without words.
        for (auto& step : entry.Steps) EXPECT_LT(step.Message, std::ssize(entry.Messages)) << entry.ID;
        const bool ends = entry.Steps.empty() || std::ranges::any_of(entry.Steps, &TutorialStep::Final);
        EXPECT_TRUE(ends || entry.ID == TutorialManager::Tutorial_FirstDay_ID || entry.ID == TutorialManager::Tutorial_HardMode_ID) << entry.ID;  // those end on the page of days
    }
    // Zero or less means that no lesson is named, which is allowed. A greater number must be found
    // in the table.
    auto isThere = [](int id) { return id <= 0 || Tutorials::GetCachedInfo(id); };
    for (int kind = 0; kind < std::ssize(EnemyDatabase::Instance().Enemies); ++kind) EXPECT_TRUE(isThere(EnemyDatabase::Instance().Get(kind).TutorialID)) << kind;
    for (int map = 0; map < mapCount; ++map)
        for (int day = 0; day < LevelsPerMap(LevelDifficulty::Normal); ++day) EXPECT_TRUE(isThere(WexaLevelSettings::GetLevel(day, map, LevelDifficulty::Normal)->PreTutorial)) << map << ' ' << day;

    for (int language : {0, 1, 2, 3, 4, 5, 6, 7, 8}) {
        // The languages are taken by their place in the table; at() throws if there are fewer than
        // nine.
        LanguageManager::SetLanguage(LanguageManager::Instance().Entries.at(size_t(language)).LanguageID);
        for (auto& entry : entries)
            for (auto& message : entry.Messages) {
                MessageGUI::Instance()->Show(message, {*TutorialControl::Instance(), [](bool) {}});  // then it has the least room
                // The words are laid out anew for the language and the message, so a frame has to
                // pass before they are asked whether they fit.
                play(1);
                auto* words = world().find("MessageGUI/Message/Label")->get<Text>();
                EXPECT_TRUE(words->fits()) << words->text();
                EXPECT_FALSE(words->text().empty()) << entry.ID;
            }
    }
    // The language holds for the whole program, and the tests after this one expect the default.
    LanguageManager::SetLanguage(LanguageManager::DefaultLanguageID);
    MessageGUI::Hide();
}

}  // namespace
}  // namespace Mirk
