// Which lane the player faces.
#include "app/events/eventqueue.h"
#include "battle/ispawncontroller.h"
#include "battle/level/pathcontroller.h"
#include "enemies/baseenemy.h"
#include "game/battle/battletest.h"

namespace Mirk {
namespace {

// Checks when the view turns from lane to lane, and in what order. Ear listens to the transitions
// and writes starts and ends into one string, which tests compare whole, so an extra turn shows as
// well as a missing one. It is registered before the constructor lets the level run, so a turn in
// those 140 frames would be heard, too.
struct LanesTest : BattleTest {
    struct Ear : Object, ILaneTransitionListener {
        std::string heard;
        float percentage = 0;
        Ear() { EventQueue::LaneTransitionListeners.Add(this); }
        void note(int from, const char* what, int to) { heard += std::to_string(from) + what + std::to_string(to) + "; "; }
        void OnLaneTransitionStarted(int from, int to) override { note(from, " to ", to); }
        void OnLaneTransitionChanged(int, int, float share) override { percentage = share; }
        void OnLaneTransitionFinished(int from, int to) override { note(from, " is now ", to); }
    } ear;
    LanesTest() {
        play(140);
        game().SpawnController->StopSpawning();
    }
    static PathController& lanes() { return *game().PathController; }
    static void come(int lane, float progress) { game().SpawnController->SpawnEnemy(0, lane, progress); }
};

TEST_F(LanesTest, TheViewTurnsToTheMostUrgentEnemyUnlessTheBowIsDrawn) {
    come(2, 0.1f);
    press();
    play(5);
    come(4, 0.5f);
    play(60);
    EXPECT_EQ(lanes().CurrentPathIndex(), 2);
    EXPECT_EQ(lanes().GetWorstEnemyOnCurrentPath()->PathIndex(), 2);
    release();
    EXPECT_TRUE(playUntil([] { return lanes().CurrentPathIndex() == 4; }, 60));
    // Enemies are on lanes 2 and 4: seen from 4, the next is 2 on one side, and -1 stands for none
    // on the other.
    EXPECT_EQ(std::pair(lanes().NextTopLaneIndex(), lanes().NextBottomLaneIndex()), std::pair(2, -1));

    lanes().OverridePath = 4;
    come(1, 0.8f);
    play(60);
    EXPECT_EQ(lanes().CurrentPathIndex(), 4);
}

TEST_F(LanesTest, OneTurnFollowsTheOther) {
    lanes().TurnToPath(0);
    play(5);
    EXPECT_FLOAT_EQ(time.scale, 0.1f);
    lanes().TurnToPath(1);
    // Takes the place of the waiting turn to 1, which therefore isn't heard.
    lanes().TurnToPath(3);
    play(90);
    EXPECT_EQ(ear.heard, "2 to 0; 2 is now 0; 0 to 3; 0 is now 3; ");
    EXPECT_EQ(time.scale, 1);
}

TEST_F(LanesTest, ATurnThatStillWaitsEndsWithItsReason) {
    come(0, 0.3f);
    play(5);
    come(3, 0.8f);
    game().SpawnController->CurrentEnemies().back()->Die(LetsArrowsPass);
    play(90);
    EXPECT_EQ(ear.heard, "2 to 0; 2 is now 0; ");
}

// Without a jerk, also where the level ends meanwhile.
TEST_F(LanesTest, ATurnTakesHalfASecond) {
    lanes().TurnToPath(0);
    float before = 0;
    for (int frame = 1; frame <= 30; ++frame, before = ear.percentage) {
        play(1);
        EXPECT_GT(ear.percentage, before);
        // An even turn moves 1/30 a frame, about 0.033, so 0.06 allows for easing but not for a
        // jump. Thirty frames suffice although time changes from 0.1 to 1 on the way.
        EXPECT_LT(ear.percentage, before + 0.06f);
        if (frame == 5) game().EndCurrentGame(LevelEndType::Defeat);
        EXPECT_EQ(time.scale, frame < 5 ? 0.1f : 1);
    }
    EXPECT_EQ(ear.percentage, 1);
    EXPECT_EQ(ear.heard, "2 to 0; 2 is now 0; ");
}

}  // namespace
}  // namespace Mirk
