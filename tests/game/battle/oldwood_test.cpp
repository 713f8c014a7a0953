// The Old Wood: its archer has a pose for all that can happen to her, and a brook cuts one lane.
#include "battle/ispawncontroller.h"
#include "battle/lanes.h"
#include "battle/tower/shooter.h"
#include "engine/physics/physics.h"
#include "foundation/scene/layers.h"
#include "game/battle/battletest.h"

namespace Mirk {
namespace {

struct OldWood : BattleTest {
    OldWood() : BattleTest("Level3") { play(140); }
    BaseEnemy& spawn(int lane, float progress) { return *game().SpawnController->SpawnEnemy(0, lane, progress); }
};

TEST_F(OldWood, TheElfKnowsAllClipsOfAnArcher) {
    auto& elf = dynamic_cast<Shooter&>(*game().Shooter);
    for (auto& clip : {elf.ShootingAnimName, elf.IdleAnimName, elf.AimAnimName, elf.PainAnimName, elf.PullingAnimName, elf.BreathAnimName,
                       elf.TiredAnimName, elf.WatchAnimName, elf.DeathAnimName, elf.ExplosionAnimName})
        EXPECT_TRUE(elf.Anim->state(clip)) << clip;
}

TEST_F(OldWood, WhoComesOnLane1LeapsOverTheBrook) {
    BaseEnemy& enemy = spawn(1, 0.5f);
    float highest = 0;
    ASSERT_TRUE(playUntil([&] {
        const vec3 place = enemy.transform().position();
        const bool overWater = !physics().ray(place + vec3(0, 0.1f, 0), {0, -1, 0}, 0.4f, Layers::GROUND_LAYERMASK) && place.y < 0.2f;
        EXPECT_FALSE(overWater) << "at " << enemy.TimeDelta();
        highest = std::max(highest, place.y);
        return enemy.TimeDelta() > 0.76f;
    }));
    EXPECT_GT(highest, 1.5f);
    EXPECT_NE(enemy.CurrentAction, BaseEnemy::ActionEnum::Jumping);
    EXPECT_NEAR(enemy.transform().position().y, 0, 0.05f);
}

TEST_F(OldWood, WhoIsShotInTheLeapFallsIntoTheWater) {
    BaseEnemy& enemy = spawn(1, 0.55f);
    ASSERT_TRUE(playUntil([&] { return enemy.TimeDelta() > 0.635f; }));
    enemy.Hit({.Zone = HitTypeEnum::Head, .Damage = 1000});
    EXPECT_FALSE(enemy.IsAlive());
    play(90);
    EXPECT_LT(enemy.transform().position().y, -0.3f);
}

}  // namespace
}  // namespace Mirk
