// The goblins that have a way of their own.
#include "battle/camera/camerarotator.h"
#include "battle/isentry.h"
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/lanes.h"
#include "battle/level/pathcontroller.h"
#include "battle/states.h"
#include "battle/tower/mainstorytower.h"
#include "battle/shooting/arrow.h"
#include "content/tables/enemydatabase.h"
#include "enemies/fields/basefieldeffect.h"
#include "enemies/goblins/goblinarcher.h"
#include "enemies/goblins/goblinarcherarrow.h"
#include "enemies/goblins/goblinbomber.h"
#include "enemies/goblins/goblinfat.h"
#include "enemies/goblins/goblinhole.h"
#include "enemies/goblins/goblinmage.h"
#include "enemies/goblins/goblinmagefireball.h"
#include "enemies/goblins/goblinminer.h"
#include "enemies/goblins/goblinminerrock.h"
#include "engine/scene/world.h"
#include "game/battle/battletest.h"
#include "ui/effects/hpbargui.h"

namespace Mirk {
namespace {

using enum HitTypeEnum;

// Puts special goblins into a running level and steps frames until the behaviour under test shows.
// The constructor lets the level run for 140 frames and then stops its spawning, so that the
// goblins a test asks for through come() decide what happens. A test then drives them with blows,
// effects or a new position, and reads the outcome from the goblin, from the archer's health or
// from a search of the world. Health is shared by the whole battle, so tests note it before the
// act and compare with that.
struct GoblinKinds : BattleTest {
    GoblinKinds() {
        play(140);
        game().SpawnController->StopSpawning();
    }
    // The cast to a reference throws if the kind doesn't make a T, so a wrong pairing ends the
    // test at once. The goblin has lived for 20 frames when it is returned: one that walks is
    // already a little past the progress asked for.
    template <class T> static T& come(int kind, float progress, int lane = 2) {
        auto& goblin = dynamic_cast<T&>(*game().SpawnController->SpawnEnemy(kind, lane, progress));
        play(20);  // it has been seen
        return goblin;
    }
    static int health() { return game().Shooter->HP(); }
    // Looks the call up by its text among the events of the clip. The ASSERT leaves this helper
    // early, because a missing clip has no state whose events could be read.
    static void expectCall(AnimationEntry& clip, std::string_view call) {
        ASSERT_TRUE(clip.AnimationExist()) << clip.CurrentAnimName();
        EXPECT_TRUE(std::ranges::any_of(clip.State()->clip().events(), [&](auto& event) { return event.action == call; })) << clip.CurrentAnimName() << ": " << call;
    }
};

TEST_F(GoblinKinds, ArchersShootWhileTheyWalkOnEveryLane) {
    for (int lane = 0; lane < laneCount; ++lane) {
        auto& archer = come<GoblinArcher>(EnemyDatabase::GOBLIN_ARCHER, 0.41f, lane);
        game().Shooter->RefillHP();
        // Read after the refill, so the 15 that the arrow on the lane before took don't count
        // here.
        const int whole = health();
        ASSERT_TRUE(playUntil([&] { return archer.AnimationController->Attack.IsPlaying(); }, 200)) << lane;
        EXPECT_GT(archer.Speed(), 0);
        EXPECT_TRUE(playUntil([&] { return health() < whole; }, 200)) << lane;
        EXPECT_EQ(health(), whole - 15);
        // Ends this archer before the next lane gets its own: another arrow from it would spoil
        // the exact count of 15.
        archer.Hit({.Zone = Head});
        play(30);
    }
}

TEST_F(GoblinKinds, ArchersOnlyShootInMidLaneAndUnhurt) {
    auto& early = come<GoblinArcher>(EnemyDatabase::GOBLIN_ARCHER, 0.05f);
    // Returns as soon as the attack clip plays, so an expected false runs through its full number
    // of frames. The waits follow one another: after the leg wound 60 frames pass without a shot,
    // and the shot must come within the 200 after those.
    auto shoots = [&](int frames) { return playUntil([&] { return early.AnimationController->Attack.IsPlaying(); }, frames); };
    EXPECT_FALSE(shoots(200));
    early.SetPosition(0.5f);
    early.Hit({.Zone = LegLeft});
    EXPECT_FALSE(shoots(60));  // it sits on its bottom
    EXPECT_TRUE(shoots(200));  // the first thing that it does afterwards
    early.OnFireEffect();
    EXPECT_FALSE(shoots(60));
}

TEST_F(GoblinKinds, AnArrowThatMissesComesDownBehindTheTowerAndGoes) {
    auto* arrow = GoblinArcherArrow::Spawn("Enemies/Arrow_GoblinArcher", {-15, 1.4f, 0}, 2);
    ASSERT_TRUE(arrow);
    arrow->object().setLayer(0, true);  // touches nobody
    const int whole = health();
    // The last wait asks the handle before it uses it, so it ends both when the arrow is gone and
    // when it is merely switched off.
    Ref<GoblinArcherArrow> flying = arrow;
    EXPECT_TRUE(playUntil([&] { return !flying->IsActive(); }, 400));
    // It set out at x = -15, so more than 1 means that it flew on past the middle instead of
    // stopping on its way.
    EXPECT_GT(arrow->transform().position().x, 1);
    EXPECT_EQ(health(), whole);
    EXPECT_TRUE(playUntil([&] { return !flying || !flying->object().active(); }, 500));
}

TEST_F(GoblinKinds, BombersTakeTheirNeighboursAlongAsTheyFall) {
    auto& bomber = come<GoblinBomber>(EnemyDatabase::GOBLIN_BOMBER, 0.5f);
    auto& ahead = come<GoblinBase>(EnemyDatabase::GOBLIN_SCOUT, 0.5f);
    auto& behind = come<GoblinBase>(EnemyDatabase::GOBLIN_SCOUT, 0.5f);
    auto& far = come<GoblinBase>(EnemyDatabase::GOBLIN_SCOUT, 0.2f);
    bomber.Hit({.Zone = Head});
    // They are placed from where the bomber stands now, since it walked on while the others were
    // spawned. Standing still keeps them at 0.08 of the way to either side until the bomb lands;
    // the far one is about 0.3 behind.
    ahead.SetPosition(bomber.TimeDelta() + 0.08f), ahead.StopMovement();
    behind.SetPosition(bomber.TimeDelta() - 0.08f), behind.StopMovement();
    EXPECT_FALSE(bomber.IsAlive());
    EXPECT_TRUE(ahead.IsAlive() && behind.IsAlive());  // the bomb is still falling
    EXPECT_TRUE(playUntil([&] { return !ahead.IsAlive() || !behind.IsAlive(); }, 90));  // it falls to either side
    EXPECT_TRUE(far.IsAlive());
    EXPECT_FALSE(bomber.Bomb->object().active());
    EXPECT_TRUE(playUntil([&] { return !bomber.object().active(); }, 400));
}

TEST_F(GoblinKinds, ASentrySetsTheBombOffOnce) {
    struct Sentry final : Object, ISentry {
        void OnDamage(int damage) override { harm += damage; }
        void RemoveEnemy(BaseEnemy&) override {}
        int harm = 0;
    } sentry;
    auto& bomber = come<GoblinBomber>(EnemyDatabase::GOBLIN_BOMBER, 0.5f);
    // Compared again 60 frames later: a bomber counted once for the sentry and once more for its
    // own death would give finished + 2.
    const int finished = game().SpawnController->EnemiesFinished();
    bomber.StartFightWithSentry(sentry);
    EXPECT_EQ(sentry.harm, bomber.Properties().DamageToSentry);
    EXPECT_FALSE(bomber.IsAlive());
    play(60);
    EXPECT_EQ(game().SpawnController->EnemiesFinished(), finished + 1);
}

TEST_F(GoblinKinds, ABomberThatArrivesEndsTheTower) {
    come<GoblinBomber>(EnemyDatabase::GOBLIN_BOMBER, 0.99f);
    // The cast isn't checked at run time: it needs a level whose tower is a MainStoryTower.
    EXPECT_TRUE(playUntil([] { return static_cast<MainStoryTower&>(game().Shooter->Tower()).BomberTower->active(); }, 120));
}

TEST_F(GoblinKinds, FatOnesRunOnUntilTheyBurst) {
    auto& fat = come<GoblinFat>(EnemyDatabase::GOBLIN_FAT, 0.5f);
    const float pace = fat.Speed();
    // Three blows to the leg and two to the chest, by turns. Neither slows him, and the sixth
    // blow, below, is the one that ends him.
    for (int i = 0; i < 5; ++i) fat.Hit({.Zone = i % 2 ? Chest : LegLeft});
    EXPECT_EQ(fat.Speed(), pace);
    EXPECT_TRUE(fat.IsAlive());
    fat.Hit({.Zone = Chest});
    EXPECT_FALSE(fat.IsAlive());
    const int whole = health();
    EXPECT_TRUE(playUntil([&] { return !fat.object().active(); }, 500));
    EXPECT_EQ(health(), whole);  // too far away
}

TEST_F(GoblinKinds, TheGasOfAFatOneReachesTheTower) {
    auto& fat = come<GoblinFat>(EnemyDatabase::GOBLIN_FAT, 0.97f);
    come<GoblinBase>(EnemyDatabase::GOBLIN_SCOUT, 0.1f);  // the level goes on
    const int whole = health();
    ASSERT_TRUE(playUntil([&] { return !fat.IsAlive(); }, 200));
    EXPECT_EQ(fat.TowerPlace, -1);
    // The gas needs its time: nothing is lost in the first 120 frames after his death, and the
    // whole 40 is gone 20 frames later.
    play(120);
    EXPECT_EQ(health(), whole);
    play(20);
    EXPECT_EQ(health(), whole - 40);
}

TEST_F(GoblinKinds, ARockTakesHalfOfTheArchersHealthUnlessItIsBroughtDown) {
    auto& miner = come<GoblinMiner>(EnemyDatabase::GOBLIN_MINER, 0.5f);
    EXPECT_FALSE(miner.Hit({.Zone = Head}));  // it still digs
    auto& lanes = *game().PathController;
    // The thrown rock takes the view over: OverridePath holds the miner's lane, 2, while it flies
    // and goes back to -1 when it is through.
    ASSERT_TRUE(playUntil([&] { return lanes.OverridePath == 2; }, 900));
    const int whole = health();
    auto* first = world().findActive<GoblinMinerRock>();
    float highest = 0;
    // The condition also measures. Whenever it is asked, it notes how high on the screen the rock
    // is, where 1 is the upper edge, before it tells whether the flight is over.
    ASSERT_TRUE(playUntil([&] {
        highest = std::max(highest, CameraRotator::Instance()->MainCamera->worldToViewport(first->transform().position()).y);
        return lanes.OverridePath == -1;
    }, 300));
    EXPECT_LT(highest, 1);  // he sees it all the way
    EXPECT_EQ(health(), whole - 50);

    come<GoblinMiner>(EnemyDatabase::GOBLIN_MINER, 0.5f);
    ASSERT_TRUE(playUntil([&] { return lanes.OverridePath == 2; }, 900));
    auto* rock = world().findActive<GoblinMinerRock>();
    ASSERT_TRUE(rock);
    // The arrow is made high above and handed to the rock directly, so no aim is needed. A normal
    // one is enough here, unlike for a mage's fire. The view must be free at once, without a frame
    // between.
    rock->DestroySelf(*Arrow::Spawn({0, 20, 0}, ArrowType::Normal, {-5, 5, 0}, 0));
    EXPECT_EQ(lanes.OverridePath, -1);
    play(300);
    // Still the loss of the first rock alone; had the second one struck as well, 100 would be
    // missing.
    EXPECT_EQ(health(), whole - 50);
}

TEST_F(GoblinKinds, AnythingEndsAMinerThatLooksOut) {
    // The effects carry a damage of 1, so it is the touch that ends him and not its strength.
    for (Blow blow : {Blow{.Zone = LegLeft}, Blow{.Zone = Effect, .Arrow = ArrowType::Fire, .Damage = 1},
                      Blow{.Zone = Effect, .Arrow = ArrowType::Electric, .Damage = 1}, Blow{.Zone = Effect, .Arrow = ArrowType::Frozen, .Damage = 1}}) {
        auto& miner = come<GoblinMiner>(EnemyDatabase::GOBLIN_MINER, 0.5f);
        // Cold that reaches him underground mustn't hold him there: he still has to look out
        // within the 600 frames below.
        miner.OnFrozenEffectStart();  // as it digs
        ASSERT_TRUE(playUntil([&] { return miner.IsHitable(); }, 600));
        miner.Hit(blow);
        EXPECT_FALSE(miner.IsAlive()) << int(blow.Arrow);
        EXPECT_TRUE(playUntil([&] { return !miner.object().active(); }, 400)) << int(blow.Arrow);
    }
}

TEST_F(GoblinKinds, ABoltEndsAlsoTheMoundOfAMinerThatStillDigs) {
    auto& miner = come<GoblinMiner>(EnemyDatabase::GOBLIN_MINER, 0.5f);
    miner.DieBallista(nullptr);
    // After 70 frames the miner himself is still there, but his mound must be gone. No other miner
    // was called, so a hole found now would be his.
    play(70);
    EXPECT_TRUE(miner.object().active());
    EXPECT_FALSE(world().findActive<GoblinHole>());
}

TEST_F(GoblinKinds, MinersRunOnInTheEnd) {
    auto& miner = come<GoblinMiner>(EnemyDatabase::GOBLIN_MINER, 0.5f);
    EXPECT_TRUE(playUntil([&] { return miner.TimeDelta() > 0.6f; }, 1500));
    EXPECT_TRUE(miner.IsHitable());
}

TEST_F(GoblinKinds, MagesStopAndThrowFireThatOnlySpecialArrowsEnd) {
    auto& mage = come<GoblinMage>(EnemyDatabase::GOBLIN_MAGE, 0.45f);
    const int whole = health();
    // Searches anew at each call, so it gives null once the ball has ended and finds the next one
    // without a stale pointer.
    auto ball = [] { return world().findActive<GoblinMageFireBall>(); };
    ASSERT_TRUE(playUntil([&] { return ball(); }, 900));
    EXPECT_EQ(mage.Speed(), 0);
    ball()->DestroySelf(*Arrow::Spawn({0, 20, 0}, ArrowType::Normal, {-5, 5, 0}, 0));
    ASSERT_TRUE(ball());
    ASSERT_TRUE(playUntil([&] { return !ball(); }, 200));
    EXPECT_EQ(health(), whole - 30);
    ASSERT_TRUE(playUntil([&] { return ball(); }, 900));
    ball()->DestroySelf(*Arrow::Spawn({0, 20, 0}, ArrowType::Fire, {-5, 5, 0}, 0));
    EXPECT_FALSE(ball());
}

TEST_F(GoblinKinds, TheFirstBlowRaisesAMagesShieldAndItsEndLetsItGo) {
    // The count runs on through the three mages of this test: 1, 2, 3. Each is counted once,
    // whether he lost his shield, died of a blow or was blown up.
    auto stopped = [] { return Profile::AchievementTypeCount()[AchievementCategoryType::Kill_Goblin_Mage]; };
    auto& mage = come<GoblinMage>(EnemyDatabase::GOBLIN_MAGE, 0.45f);
    mage.Hit({.Zone = Effect, .Arrow = ArrowType::Fire, .Damage = 50});
    EXPECT_FALSE(mage.IsShieldActive());
    mage.Hit({.Zone = Chest});
    EXPECT_TRUE(mage.IsShieldActive());
    EXPECT_LT(mage.Health(), mage.Properties().HP);
    const int before = mage.ShieldHealth();
    mage.Hit({.Zone = Shield});
    // An arrow takes 20 from the shield, so the blast of 100 below weighs as much as five and must
    // use up all that is left.
    EXPECT_EQ(mage.ShieldHealth(), before - 20);
    EXPECT_TRUE(mage.IsShieldActive());
    mage.OnExplosion(mage.transform().position(), 100, IfFree);  // like five arrows
    EXPECT_FALSE(mage.IsShieldActive());
    EXPECT_TRUE(mage.IsAlive());  // it pays nothing
    EXPECT_TRUE(playUntil([&] { return !mage.object().active(); }, 200));
    EXPECT_EQ(stopped(), 1);

    auto& other = come<GoblinMage>(EnemyDatabase::GOBLIN_MAGE, 0.45f);
    other.Hit({.Zone = Head, .Arrow = ArrowType::Fire});
    EXPECT_FALSE(other.IsAlive());
    EXPECT_FALSE(other.Shield->active());
    EXPECT_EQ(stopped(), 2);

    auto& blown = come<GoblinMage>(EnemyDatabase::GOBLIN_MAGE, 0.45f);
    blown.OnElectricEffectStart(IfFree);
    blown.Hit({.Zone = Shield, .Arrow = ArrowType::Explosive});
    blown.Explode(IfFree);  // the same arrow's blast finds him without his shield
    EXPECT_FALSE(blown.IsAlive());
    EXPECT_EQ(stopped(), 3);
}

TEST_F(GoblinKinds, LightningStrikesNoMageThatHasVanishedFromIt) {
    auto& mage = come<GoblinMage>(EnemyDatabase::GOBLIN_MAGE, 0.45f);
    BaseFieldEffect::Spawn(ArrowType::Electric, mage.transform().position(), 2);
    ASSERT_TRUE(playUntil([&] { return !mage.object().active(); }, 300));
    // The mage is switched off but can still be asked for his health. The field goes on for 60
    // frames, and neither his health nor a health bar may show a strike.
    const int left = mage.Health();
    play(60);
    EXPECT_EQ(mage.Health(), left);
    EXPECT_FALSE(world().findActive<HPBarGUI>());
}

TEST_F(GoblinKinds, NothingHurtsTheArcherAfterTheEnd) {
    const int whole = health();
    game().EndCurrentGame(LevelEndType::Win);
    // The blow is as large as his whole health, so it would be deadly if it still counted.
    game().Shooter->OnHit(whole, "GoblinArcher");
    EXPECT_EQ(health(), whole);
}

TEST_F(GoblinKinds, HaveAllCallsInTheirClips) {
    expectCall(come<GoblinArcher>(EnemyDatabase::GOBLIN_ARCHER, 0.2f).AnimationController->Attack, "OnAttack");
}

}  // namespace
}  // namespace Mirk
