// The traps: where the player may put them, whom they catch, and what they cost.
#include "battle/ispawncontroller.h"
#include "battle/lanes.h"
#include "battle/level/pathcontroller.h"
#include "battle/level/pathmanager.h"
#include "battle/level/playbalancer.h"
#include "battle/tables.h"
#include "battle/traps/basetrap.h"
#include "battle/traps/trapcontroller.h"
#include "content/tables/enemydatabase.h"
#include "content/tables/trapdatabase.h"
#include "content/texts/languagemanagergenerated.h"
#include "engine/ui/controls/button.h"
#include "game/battle/battletest.h"
#include "screens/level/trapplacementgui.h"
#include "screens/menu/startgamegui.h"
#include "screens/menu/storygui.h"
#include "screens/tutorial/messagegui.h"
#include "ui/panels/common.h"
#include "ui/panels/descriptiongui.h"

namespace Mirk {
namespace {

// Lays traps, sends enemies over them, and compares damage, charges and stock. The fixture loads
// the level and silences its own spawning, so the enemies on the lanes are those a test has sent.
// A placement begins with open(), is filled by Put or by dragging on the panel, and ends with
// OnPlacementFinished; the Caller counts how often the controller reports back. The stock lives in
// the profile, where own() overwrites it.
struct Caller final : Object, ICallbackReceiver {
    void OnCallback(int, float) override { ++calls; }
    int calls = 0;
};

struct Traps : BattleTest {
    Traps() { begin(); }
    // Also called in the middle of a test to get a fresh level. References to traps or enemies of
    // the level before must not be used after it.
    static void begin() {
        scenes().loadOnly("Level1");
        play(140);
        game().PlayBalancer->Enabled = false;
        game().SpawnController->StopSpawning();
    }
    static TrapController& traps() { return *game().TrapController; }
    static void own(int kind, int count) { Profile::TrapUpgrades()[size_t(kind)]->Quantity = count; }
    static int owned(int kind) { return Profile::TrapUpgrades()[size_t(kind)]->Quantity; }
    // One number for each lane; a lane with 0 gets no places.
    void open(std::vector<int32_t> lanes = {1, 1, 1, 1, 1}) {
        LevelGeneratorPattern pattern;
        pattern.PathDistribution = std::move(lanes);
        traps().ShowTrapSelector(then, 0, pattern);
    }
    // Sets the stock to exactly one, lays that one and ends the placement, so the trap is ready
    // when this returns.
    BaseTrap& lay(int kind, int lane = middleLane, int location = 1) {
        own(kind, 1);
        open();
        TrapSceneData& place = *traps().Get(lane, location);
        EXPECT_TRUE(traps().Put(place, kind));
        traps().OnPlacementFinished();
        return *place.Trap;
    }
    // Somebody comes up to the second place of the middle lane, and past it.
    static BaseEnemy& pass(int kind = EnemyDatabase::GOBLIN_SCOUT) {
        BaseEnemy& enemy = *game().SpawnController->SpawnEnemy(kind, middleLane, 0.58f);
        // Ends in one of three ways: the trap has hurt him, it has killed him, or he is past 0.62
        // and was missed. He starts at 0.58, so the walk is short.
        playUntil([&] { return enemy.IsDamaged() || !enemy.IsAlive() || enemy.TimeDelta() > 0.62f; });
        return enemy;
    }
    static bool catches(int kind = EnemyDatabase::GOBLIN_SCOUT) {
        BaseEnemy& enemy = pass(kind);
        // Read before Die, so that the kill below is not taken for a catch.
        const bool caught = enemy.IsDamaged();
        enemy.Die(LetsArrowsPass);  // else he still sits there when the next one comes
        return caught;
    }
    Caller then;
};

TEST_F(Traps, OpenOnlyWhereSomethingCanBePlaced) {
    // An open lane has three places for common traps, whatever its weight: lanes 1 and 3 give 6.
    // The sentry has a single place, which needs the middle lane. Kind -1 stands for a player who
    // owns nothing.
    struct { int kind; std::vector<int32_t> lanes; size_t places; } cases[] = {
        {-1, {1, 1, 1, 1, 1}, 0},
        {TrapDatabase::SENTRY, {1, 1, 0, 1, 1}, 0},
        {TrapDatabase::SENTRY, {1, 1, 1, 1, 1}, 1},
        {TrapDatabase::BEAR, {0, 0, 0, 0, 0}, 0},
        {TrapDatabase::BEAR, {0, 2, 0, 1, 0}, 6}};
    for (auto& [kind, lanes, places] : cases) {
        begin();
        // One of the kind in question and none of the others; for -1 all six are 0.
        for (int i = 0; i < 6; ++i) own(i, i == kind);
        then.calls = 0;
        open(lanes);
        EXPECT_EQ(traps().Traps().size(), places);
        // With no place to offer, the controller reports back at once instead of opening the
        // panel.
        EXPECT_EQ(then.calls, !places);
    }
    // Speaks of the last case, whose middle lane has weight 0.
    EXPECT_FALSE(game().PathController->IsOpened(middleLane));
}

// Whoever leaves while he is shown how to lay them finds the yard as it always is.
TEST_F(Traps, TheirLessonEndsWithTheBattle) {
    own(TrapDatabase::BEAR, 1);
    Profile::AddXP(TrapDatabase::Instance().Traps[0].XPRequired);
    Profile::RemoveTutorial(TutorialManager::Tutorial_Trap_Ingame_ID);
    open({0, 0, 1, 0, 0});
    play(60);
    EXPECT_EQ(TutorialManager::activeTutorialID, TutorialManager::Tutorial_Trap_Ingame_ID);
    // Leaves in the middle of the lesson, which the check above has found active.
    game().Menu();
    ASSERT_TRUE(playUntil([] { return !GameControl::Instance && !LoadingHandler::IsLoading(); }));
    takeDownPoster();
    play(100);
    tapOn(*world().find("ManRect"));
    // The story opens by a tap in the yard, so the lesson no longer holds the taps back.
    EXPECT_TRUE(playUntil([] { return StoryGUI::Initialized() && StoryGUI::Instance()->IsActive(); }, 200));
}

TEST_F(Traps, AreDraggedToTheirPlaceAndGivenBackByATap) {
    own(TrapDatabase::BEAR, 1);
    own(TrapDatabase::SENTRY, 1);
    open({0, 0, 1, 0, 0});
    // The panel has to stand still first, since drag() takes its points from where the controls
    // are at that moment.
    ASSERT_TRUE(playUntil([] { return !Common::UITransitionCount(); }));
    // A reference, so the checks below read the colour as it fades: 1 while traps are placed, 0.5
    // in the battle.
    const Color& light = PathManager::Instance()->Paths[middleLane]->color;
    EXPECT_TRUE(playUntil([&] { return light.a == 1; }, 60));
    TrapPlacementGUI& panel = *TrapPlacementGUI::Instance();
    auto drag = [&](int kind, size_t zone) {
        const vec2 from = middleOf(panel.Selectors[size_t(kind)]->object()), to = middleOf(panel.DropZones[zone]->object());
        engine::input().press(engine::Input::mouse, from);
        play(2);
        // A move with the button held makes this a drag and not a tap; halfway is far from both
        // ends.
        engine::input().move(engine::Input::mouse, (from + to) / 2.f);
        play(2);
        engine::input().release(engine::Input::mouse, to);  // flung: the rest of the way takes one frame
        play(2);
    };
    tapOn(*panel.Free);                                // says what its number means
    EXPECT_TRUE(DescriptionGUI::HintsAt(panel.Free.get()));
    drag(TrapDatabase::BEAR, 0);
    EXPECT_EQ(traps().Get(middleLane, 0)->ID, TrapDatabase::BEAR);
    drag(TrapDatabase::BEAR, 1);                       // it was the last one
    EXPECT_TRUE(traps().Get(middleLane, 1)->IsInvalid());
    drag(TrapDatabase::SENTRY, 3);
    // Zones 0 to 2 are the common places of the only open lane, zone 3 is the sentry's.
    EXPECT_EQ(traps().Get(middleLane, 3)->ID, TrapDatabase::SENTRY);
    for (auto& language : LanguageManager::Instance().Entries) {
        LanguageManager::SetLanguage(language.LanguageID);
        // Has the panel write its words again in the new language. Zone 0 holds the bear trap and
        // offers to remove it, zone 1 is empty.
        panel.OnTrapStateChanged();
        EXPECT_EQ(panel.DropZones[0]->Words->text(), LanguageManagerGenerated::get_remove_trap());
        EXPECT_EQ(panel.DropZones[1]->Words->text(), LanguageManagerGenerated::get_empty_trap());
        for (size_t zone : {0, 1}) EXPECT_TRUE(panel.DropZones[zone]->Words->fits()) << panel.DropZones[zone]->Words->text();
        // Shown by hand, so that its text is laid out and can be measured in the frame played
        // below.
        panel.Warning->setActive(true);
        for (std::string_view full : {LanguageManagerGenerated::trap_path_full, LanguageManagerGenerated::trap_all_path_full}) {
            panel.TrapWarningText->setText(LanguageManager::Get(full));
            play(1);
            EXPECT_TRUE(panel.TrapWarningText->fits()) << panel.TrapWarningText->text();
        }
    }
    // The language is shared by the whole program, so it goes back before the test continues.
    LanguageManager::SetLanguage(LanguageManager::DefaultLanguageID);
    tapOn(panel.DropZones[0]->Words->object());
    EXPECT_TRUE(traps().Get(middleLane, 0)->IsInvalid());
    EXPECT_EQ(traps().Stock(TrapDatabase::BEAR), 1);
    // There is a bear trap in stock again, so it is the sentry's place that refuses it; the next
    // line tries the reverse.
    EXPECT_FALSE(traps().Put(*traps().Get(middleLane, 3), TrapDatabase::BEAR));
    EXPECT_FALSE(traps().Put(*traps().Get(middleLane, 0), TrapDatabase::SENTRY));
    EXPECT_FALSE(traps().Put(*traps().Get(middleLane, 0), TrapDatabase::MINE_TRAP));  // he has none
    panel.StartGameButton->get<Button>()->click();
    traps().OnPlacementFinished();                     // a second press
    // The button and the second press end the same placement, and the battle may be told only
    // once.
    EXPECT_EQ(then.calls, 1);
    EXPECT_TRUE(playUntil([&] { return light.a == 0.5f; }, 60));  // the battle is no longer dark
}

// While somebody explains them: else whoever wants to begin presses the grey button for nothing.
TEST_F(Traps, LetATapAnywhereGoOn) {
    MessageGUI::Instance()->Show({});           // somebody has spoken before
    own(0, 1);
    open();
    play(60);
    int taps = 0;
    for (const char* place : {"Traps/0", "Start"}) {
        // Counts only calls that report a tap, not a message that closes for another reason.
        MessageGUI::Instance()->Show({}, [&](bool tapped) { taps += tapped; });
        play(30);
        SceneObject* below = TrapPlacementGUI::Instance()->object().find(place);
        ASSERT_TRUE(below) << place;
        // The tap lands on a control of the panel, but the message has to take it.
        tapOn(*below);
        play(30);
    }
    EXPECT_EQ(taps, 2);
}

TEST_F(Traps, CatchWhoWalksOverThemAndWearOut) {
    BaseTrap& trap = lay(TrapDatabase::BEAR);          // two charges
    // The raven group passes without harm and without using a charge.
    EXPECT_FALSE(catches(EnemyDatabase::RAVEN_GROUP));
    EXPECT_EQ(owned(TrapDatabase::BEAR), 1);
    EXPECT_TRUE(catches());
    // One of two charges is used, and the whole trap has already left the stock. Refill brings it
    // back below.
    EXPECT_EQ(owned(TrapDatabase::BEAR), 0);           // at once: leaving gives nothing back
    EXPECT_FALSE(catches());                  // it loads
    EXPECT_TRUE(traps().HasLowTrap());
    traps().Refill();
    EXPECT_FALSE(traps().HasUsedTrap());
    EXPECT_EQ(owned(TrapDatabase::BEAR), 1);
    EXPECT_TRUE(catches());
    // Nine seconds are enough to load again. The next catch takes the second charge, so the trap
    // counts as lost and disappears.
    play(60 * 9);
    EXPECT_TRUE(catches());
    EXPECT_EQ(traps().CalculateLostTraps()[TrapDatabase::BEAR], 1);
    EXPECT_TRUE(playUntil([&] { return !trap.object().active(); }));
}

TEST_F(Traps, LoadedAnewSpareWhoStillSitsInThem) {
    lay(TrapDatabase::BEAR);
    // pass() returns as soon as he is hurt, so he is still in the trap when it is refilled.
    BaseEnemy& victim = pass();
    const int health = victim.Health();
    traps().Refill();
    play(30);
    EXPECT_EQ(victim.Health(), health);
    EXPECT_FALSE(traps().HasUsedTrap());
    victim.Die(LetsArrowsPass);
    // The refilled trap has kept its charge for the next one.
    EXPECT_TRUE(catches());
}

TEST_F(Traps, EachKindStrikesInItsOwnWay) {
    for (auto [kind, health] : {std::pair(TrapDatabase::BEAR, 66), {TrapDatabase::WOODEN_SPIKE, 50}, {TrapDatabase::METAL_SPIKE, 0}, {TrapDatabase::MINE_TRAP, 0}}) {
        begin();
        lay(kind);
        // A bystander just behind the victim, held still: a mine takes him along, the other kinds
        // leave him alive.
        BaseEnemy& near = *game().SpawnController->SpawnEnemy(EnemyDatabase::GOBLIN_SCOUT, middleLane, 0.56f);
        near.StopMovement();
        // Health may drop below zero, which counts as 0 here.
        EXPECT_EQ(std::max(pass().Health(), 0), health) << kind;
        play(3);
        EXPECT_EQ(near.IsAlive(), kind != TrapDatabase::MINE_TRAP) << kind;
    }
}

// Six traps with six charges, each used once: one sixth for each, however it is rounded.
TEST_F(Traps, CostNoMoreThanWasUsed) {
    own(TrapDatabase::WOODEN_SPIKE, 6);
    // Two open lanes with three places each take all six traps.
    open({1, 1, 0, 0, 0});
    for (auto& place : traps().Traps()) ASSERT_TRUE(traps().Put(*place, TrapDatabase::WOODEN_SPIKE));
    // Each trap has lost 1 - 5/6 of its quality. In floats six of these can add up to slightly
    // more than 1, and plain rounding up would then charge for 2 traps.
    for (auto& place : traps().Traps()) place->QualityDecrease = 1 - 5.f / 6;
    EXPECT_EQ(traps().CalculateLostTraps()[TrapDatabase::WOODEN_SPIKE], 1);
}

}  // namespace
}  // namespace Mirk
