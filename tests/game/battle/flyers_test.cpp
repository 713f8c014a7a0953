// How flyers reach the archer, follow his view, and fall.
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/lanes.h"
#include "battle/level/pathcontroller.h"
#include "content/tables/enemydatabase.h"
#include "enemies/flyers/flyingbase.h"
#include "engine/physics/collider.h"
#include "game/battle/battletest.h"

namespace Mirk {
namespace {

// Sends ravens and vampires to the archer and checks that their dives cost him health, that they
// keep to the lane he looks along, and that they fall to the ground when killed. They are spawned
// for lane 4, so a flyer found on another lane has followed the view. The fixture stops the
// spawning, so that nobody else hurts the archer.
struct Flyers : BattleTest {
    Flyers() {
        play(140);
        game().SpawnController->StopSpawning();
    }
    static FlyingBase& come(int kind, float progress = 0.4f) {
        // A kind that doesn't fly throws std::bad_cast here.
        auto& flyer = dynamic_cast<FlyingBase&>(*game().SpawnController->SpawnEnemy(kind, 4, progress));
        play(5);
        return flyer;
    }
    // Turning the position back by the lane's angle lays the lane along x, so what is left in z is
    // the distance to its side.
    static float besideLane(FlyingBase& flyer, int lane) { return std::fabs((glm::inverse(LaneRotation(lane)) * flyer.transform().position()).z); }
    static constexpr int kinds[] = {EnemyDatabase::RAVEN_GROUP, EnemyDatabase::VAMPIRE};
};

TEST_F(Flyers, DiveAtTheArcherUntilTheyAreShot) {
    for (int kind : kinds) {
        FlyingBase& flyer = come(kind, 0.78f);
        EXPECT_FALSE(flyer.KillableByNonTowerAbility());
        for (int dive = 0; dive < 2; ++dive) {
            // Read anew for each dive, so the second one has to hurt him, too.
            const int hp = game().Shooter->HP();
            EXPECT_TRUE(playUntil([&] { return game().Shooter->HP() < hp; }, 400));
            play(30);
        }
        flyer.Die(LetsArrowsPass);
        EXPECT_TRUE(playUntil([&] { return !flyer.object().active(); }, 400));  // it has fallen
        EXPECT_NEAR(flyer.transform().position().y, 1, 1);  // to the ground, not through it
    }
}

TEST_F(Flyers, StayWhereThePlayerLooks) {
    FlyingBase& raven = come(EnemyDatabase::RAVEN_GROUP);
    EXPECT_LT(besideLane(raven, middleLane), 0.1f);  // though it came for another lane
    game().PathController->OpenPath(0);
    game().PathController->TurnToPath(0);
    EXPECT_TRUE(playUntil([&] { return raven.PathIndex() == 0; }, 300));
    // The raven has taken the new lane as its own by now; this waits until it has flown there as
    // well.
    game().PathController->OverridePath = 0;
    EXPECT_TRUE(playUntil([&] { return besideLane(raven, 0) < 0.1f; }, 300));
    EXPECT_TRUE(raven.GetCollider(HitTypeEnum::Head)->enabled());
}

TEST_F(Flyers, DontCallTheViewBack) {
    come(EnemyDatabase::RAVEN_GROUP);
    game().PathController->TurnToPath(0);  // to somebody who has ended since
    play(120);
    EXPECT_EQ(game().PathController->CurrentPathIndex(), 0);
    EXPECT_EQ(time.scale, 1);
}

TEST_F(Flyers, OfWhichAVampireTakesThreeShotsInTheHeadOrASpecialOne) {
    for (ArrowType arrow : {ArrowType::Normal, ArrowType::Fire}) {
        FlyingBase& vampire = come(EnemyDatabase::VAMPIRE);
        int shots = 0;
        // The limit of nine makes a vampire that won't die fail the check below instead of hanging
        // the test.
        for (; vampire.IsAlive() && shots < 9; ++shots) vampire.Hit({.Zone = HitTypeEnum::Head, .Arrow = arrow});
        EXPECT_EQ(shots, arrow == ArrowType::Normal ? 3 : 1);
    }
}

TEST_F(Flyers, HarmNobodyAfterTheEnd) {
    come(EnemyDatabase::RAVEN_GROUP, 0.78f);
    game().EndCurrentGame(LevelEndType::Win);
    const int hp = game().Shooter->HP();
    // As long as DiveAtTheArcherUntilTheyAreShot allows for a dive from the same progress.
    play(400);
    EXPECT_EQ(game().Shooter->HP(), hp);
}

}  // namespace
}  // namespace Mirk
