// The Old Wood: its archer has a pose for all that can happen to her, and a brook cuts one lane, as a crevasse does in the Peaks.
#include "battle/ispawncontroller.h"
#include "battle/lanes.h"
#include "battle/tower/shooter.h"
#include "engine/physics/physics.h"
#include "foundation/scene/layers.h"
#include "game/battle/battletest.h"

namespace Mirk {
namespace {

struct GapTest : BattleTest {
    // The level is under way before a test spawns its own enemy.
    explicit GapTest(const char* scene) : BattleTest(scene) { play(140); }
    BaseEnemy& spawn(int lane, float progress) { return *game().SpawnController->SpawnEnemy(0, lane, progress); }

    void isLeaptOver(int lane) {
        BaseEnemy& enemy = spawn(lane, 0.5f);
        float highest = 0;
        // The condition also checks each step on the way from 0.5 to 0.76, a stretch that contains
        // the gap.
        ASSERT_TRUE(playUntil([&] {
            const vec3 place = enemy.transform().position();
            // The ray starts 0.1 above the feet and reaches 0.4 down, so ground up to 0.3 below
            // them counts. Being without ground is wrong only for feet lower than 0.2; higher up
            // it is the leap.
            const bool overGap = !physics().ray(place + vec3(0, 0.1f, 0), {0, -1, 0}, 0.4f, Layers::GROUND_LAYERMASK) && place.y < 0.2f;
            EXPECT_FALSE(overGap) << "at " << enemy.TimeDelta();
            highest = std::max(highest, place.y);
            return enemy.TimeDelta() > 0.76f;
        }));
        // Without this height, an enemy that simply walked across on solid ground would pass too.
        EXPECT_GT(highest, 1.5f);
        EXPECT_NE(enemy.CurrentAction, BaseEnemy::ActionEnum::Jumping);
        EXPECT_NEAR(enemy.transform().position().y, 0, 0.05f);
    }
    void takesWhoIsShotInTheLeap(int lane) {
        BaseEnemy& enemy = spawn(lane, 0.55f);
        // By 0.635 the leap has to be in progress, since a hit before or after it would leave the
        // body on the ground.
        ASSERT_TRUE(playUntil([&] { return enemy.TimeDelta() > 0.635f; }));
        enemy.Hit({.Zone = HitTypeEnum::Head, .Damage = 1000});
        EXPECT_FALSE(enemy.IsAlive());
        play(90);
        // Well below the lane's level of 0, so the body has sunk into the gap and doesn't lie at
        // its edge.
        EXPECT_LT(enemy.transform().position().y, -0.3f);
    }
};
struct OldWood : GapTest {
    OldWood() : GapTest("Level3") {}
};
struct Peaks : GapTest {
    Peaks() : GapTest("Level2") {}
};

TEST_F(OldWood, TheElfKnowsAllClipsOfAnArcher) {
    auto& elf = dynamic_cast<Shooter&>(*game().Shooter);
    // A missing clip doesn't stop the loop, so one run names all that are lacking.
    for (auto& clip : {elf.ShootingAnimName, elf.IdleAnimName, elf.AimAnimName, elf.PainAnimName, elf.PullingAnimName, elf.BreathAnimName,
                       elf.TiredAnimName, elf.WatchAnimName, elf.DeathAnimName, elf.ExplosionAnimName})
        EXPECT_TRUE(elf.Anim->state(clip)) << clip;
}

// The lane belongs to the scene: the gap is in lane 1 here and in lane 3 in the Peaks.
TEST_F(OldWood, TheBrookIsLeaptOver) { isLeaptOver(1); }
TEST_F(OldWood, TheBrookTakesWhoIsShotInTheLeap) { takesWhoIsShotInTheLeap(1); }
TEST_F(Peaks, TheCrevasseIsLeaptOver) { isLeaptOver(3); }
TEST_F(Peaks, TheCrevasseTakesWhoIsShotInTheLeap) { takesWhoIsShotInTheLeap(3); }

}  // namespace
}  // namespace Mirk
