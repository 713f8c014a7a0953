// Whole days of the story, played by the finger alone.
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/iweaponsystem.h"
#include "battle/level/basegamesequence.h"
#include "battle/shooting/ingameweaponslot.h"
#include "battle/tower/tower.h"
#include "devtools/autoshooter.h"
#include "game/battle/battletest.h"

namespace Mirk {
namespace {

// Plays whole levels with an automatic shooter, or with none, and reads stars, kills and shots
// from the history that the game's sequence keeps. The last test plays one level twice from the
// same seed and compares the frames in which shots and kills fell.
struct DayTest : BattleTest {
    // Plays to the end, and answers what the profile keeps of it.
    static CompletedLevelHistory& playDay(std::optional<AutoShooter> player) {
        // One frame goes first, so that the level has begun before IsPlaying is asked. The limit
        // below is 36000 frames, ten minutes at 60 a second.
        play(1);
        EXPECT_TRUE(playUntil([&] {
            if (player) player->act();
            return !game().IsPlaying();
        }, 10 * 3600));
        return *dynamic_cast<BaseGameSequence&>(*game().SequenceControl).CurrentCompletedLevelHistory;
    }
};

TEST_F(DayTest, AGoodShotWinsTheFirstDayWithThreeStars) {
    auto& day = playDay(AutoShooter());
    EXPECT_EQ(day.StarCount, 3);
    EXPECT_EQ(day.EnemiesKilled, game().SpawnController->EnemyCount());
    EXPECT_LE(day.ArrowShot, 40);
}
TEST_F(DayTest, AGoodShotWinsTheFirstDayInThePeaks) {
    // The level is chosen before its scene loads, as the scene is built for the chosen one.
    Profile::StartNewLevel(LevelSettingTypeEnum::Dwarf, 0, LevelDifficulty::Normal);
    scenes().loadOnly("Level2");
    EXPECT_GT(playDay(AutoShooter()).StarCount, 0);
}
TEST_F(DayTest, WhoeverDoesNotShootLoses) {
    auto& day = playDay({});
    EXPECT_EQ(day.StarCount, 0);
    EXPECT_EQ(game().Shooter->Tower().EnemiesOnTower().size(), 3u);
}

// Every shot and every kill falls into the same frame again.
TEST_F(DayTest, ASeedRepeatsTheGame) {
    auto playAgain = [] {
        restart();
        Profile::StartNewLevel();
        // Seeded before the scene loads, so that chance during loading repeats as well.
        random.seed(7);
        scenes().loadOnly("Level1");
        AutoShooter player;
        play(1);
        auto& day = *dynamic_cast<BaseGameSequence&>(*game().SequenceControl).CurrentCompletedLevelHistory;
        std::string course;
        int begin = time.frame, events = 0;
        while (game().IsPlaying() && time.frame - begin < 20000) {
            player.act();
            play(1);
            // Notes the frame, counted from the start of this play, whenever the sum of shots and
            // kills has changed. The exchange keeps the new sum and hands back the old one.
            if (std::exchange(events, day.ArrowShot + day.EnemiesKilled) != events) course += std::to_string(time.frame - begin) + " ";
        }
        return course;
    };
    std::string course = playAgain();
    // Two empty courses would also be equal, so the first must hold something.
    EXPECT_GT(course.size(), 10u);
    EXPECT_EQ(course, playAgain());
}

}  // namespace
}  // namespace Mirk
