// The archer under fire, and the tower under him.
#include "app/events/eventqueue.h"
#include "battle/ispawncontroller.h"
#include "battle/lanes.h"
#include "battle/shooting/arrow.h"
#include "battle/shooting/ballistics.h"
#include "battle/states.h"
#include "battle/tower/mainstorytower.h"
#include "battle/tower/shooter.h"
#include "enemies/baseenemy.h"
#include "game/battle/battletest.h"

namespace Mirk {
namespace {

using Status = Shooter::CharacterStatusEnum;

// Wounds the archer and his tower in a loaded level, plays a stretch of frames and compares his
// status, health and animations, while a listener keeps count of the deaths, explosions and tower
// health that the event queue announces. The lengths of time come from his own pain clip, so the
// checks fit archers with different clips. One shared routine checks for the archers of all four
// levels that the aimed arrow lies on its computed path.
struct Heard : Object, IShooterStateListener, ITowerHPChangedListener, ITowerExplosionListener {
    int deaths = 0, explosions = 0;
    std::vector<int> health;
    Heard() {
        EventQueue::ShooterStateListeners.Add(this);
        EventQueue::TowerHPChangedListeners.Add(this);
        EventQueue::TowerExplosionListeners.Add(this);
    }
    void OnStateChanged(ShooterState state) override { deaths += state == ShooterState::Died; }
    void OnHPChanged(int hp, int) override { health.push_back(hp); }
    void OnTowerExploded() override { ++explosions; }
};

struct ArcherTest : BattleTest {
    // The base class has loaded the scene before the members are made, so the archer can be bound
    // here. The reference holds only as long as that scene.
    Shooter& archer = dynamic_cast<Shooter&>(*game().Shooter);
    Heard heard;
    explicit ArcherTest(const char* scene = "Level1") : BattleTest(scene) { play(140); }
    // The clip's length in frames at 60 a second, with two to spare: half a second gives 32.
    int painFrames() const { return int(archer.Anim->state(archer.PainAnimName)->length() * 60) + 2; }
    void laysTheArrowOnItsPath(Transform& otherHandsPlace) {
        // Everything is compared in the archer's own space, since he may be turned to any lane.
        const vec3 start = archer.transform().toLocal(archer.ProjectileStartPosition());
        for (float angle : {-1.f, -0.5f, 0.f, 0.5f, 0.8f, 1.1f}) {
            // The -18 here and in HeightAtX must be the same, or pose and path belong to two
            // different shots. The angle is in radians.
            archer.ForceShooterState({-18, angle, 0});
            play(30);
            for (auto& end : {archer.Arms->Nock, archer.Arms->Point}) {
                vec3 place = archer.transform().toLocal(end->position());  // he may face any lane
                vec3 onPath(place.x, Ballistics::HeightAtX(-18, start.y, place.x, angle), 0);
                // The point on the path has the same x, so the distance is measured straight up.
                // The cosine turns it into the distance square to the path: at 1.1 radians, 0.2
                // upwards counts as 0.09.
                EXPECT_LT(glm::distance(place, onPath) * std::cos(angle), 0.1f) << angle;
            }
            EXPECT_LT(glm::distance(archer.Arms->StringHand->position(), otherHandsPlace.position()), 0.05f) << angle;
        }
    }
};
struct DwarfTest : ArcherTest {
    DwarfTest() : ArcherTest("Level2") {}
};
struct ElfTest : ArcherTest {
    ElfTest() : ArcherTest("Level3") {}
};
struct KeeperTest : ArcherTest {
    KeeperTest() : ArcherTest("Level4") {}
};

TEST_F(ArcherTest, TakesUpTheBowAgainAfterAHitButNotAfterTheShotOrTheLevel) {
    press();
    play(5);
    archer.OnHit(5, "");
    play(painFrames() / 2);
    EXPECT_EQ(archer.Status(), Status::Pain);
    // Half the pain has passed, and two thirds more follow. Together that is longer than one clip,
    // so he is still in pain only if the second hit began it anew.
    archer.OnHit(5, "");  // the pain begins anew
    play(painFrames() * 2 / 3);
    EXPECT_EQ(archer.Status(), Status::Pain);
    play(painFrames() / 2);
    EXPECT_EQ(archer.Status(), Status::Shooting);

    archer.OnHit(5, "");
    // The finger lifts during the pain, so there is nothing to take up again and he ends at rest.
    // The health below counts three hits of 5.
    release();
    play(painFrames() + 10);
    EXPECT_EQ(archer.Status(), Status::Normal);
    EXPECT_EQ(archer.HP(), archer.BaseHP() - 15);

    play(60);
    press();
    play(5);
    EXPECT_EQ(archer.Status(), Status::Shooting);
    archer.OnHit(5, "");
    // Here the finger stays down, and still he doesn't aim again, because the level is over.
    game().EndCurrentGame(LevelEndType::Win);
    play(painFrames() + 10);
    EXPECT_EQ(archer.Status(), Status::Normal);
    release();
}

TEST_F(ArcherTest, LaysTheArrowOnItsPathAndKeepsTheString) { laysTheArrowOnItsPath(*archer.Arms->Nock); }
TEST_F(ElfTest, LaysTheArrowOnItsPathAndKeepsTheString) { laysTheArrowOnItsPath(*archer.Arms->Nock); }
TEST_F(KeeperTest, LaysTheArrowOnItsPathAndKeepsTheString) { laysTheArrowOnItsPath(*archer.Arms->Nock); }
TEST_F(DwarfTest, LaysTheBoltOnItsPathAndKeepsBothHandsOnTheCrossbow) { laysTheArrowOnItsPath(*archer.Arms->Grip); }

TEST_F(ArcherTest, EasesTheBowWithoutAShot) {
    press();
    play(30);
    // Stops him with the finger still down. The bow must sink back to the idle pose without
    // sending an arrow off.
    archer.StopAll();
    play(60);
    EXPECT_EQ(archer.Status(), Status::Normal);
    EXPECT_TRUE(archer.Anim->playing(archer.IdleAnimName) && !archer.Anim->playing(archer.AimAnimName));
    EXPECT_TRUE(ArrowManager::InUsedArrows().empty());
    release();
}

TEST_F(ArcherTest, WatchesGoblinsWhoHangSideBySide) {
    vec3 places[2];
    for (vec3& place : places) {
        BaseEnemy& goblin = *game().SpawnController->SpawnEnemy(0, middleLane, 0.97f);
        // The first goblin has time to reach the wall before the second comes. Both use one lane,
        // so the gap between them comes from the places they take at the wall.
        play(150);
        place = goblin.object().getInChildren<Animation>()->transform().position();
        EXPECT_NEAR(glm::length(place), 3, 0.01f);  // before the wall
    }
    EXPECT_GT(glm::distance(places[0], places[1]), 2);
    EXPECT_TRUE(archer.Anim->playing(archer.WatchAnimName));
}

TEST_F(ArcherTest, DiesOnce) {
    // With healing switched on, the 120 frames after his death would lift his health above 0 if
    // the dead could heal.
    archer.HPRegenAmount = 3;
    press();
    play(5);
    archer.OnHit(archer.BaseHP() - 1, "");
    archer.OnHit(1, "");
    // He is already at 0: this hit must not announce a second death.
    archer.OnHit(1, "");
    release();
    play(120);
    press();
    play(painFrames());
    EXPECT_EQ(std::tuple(archer.Status(), archer.HP(), heard.deaths), std::tuple(Status::Dead, 0, 1));
    release();
}

TEST_F(ArcherTest, HealsByWholePointsUpToHisFullHealth) {
    archer.HPRegenAmount = 2.9f;
    archer.OnHit(5, "");
    int full = archer.BaseHP();
    // Only whole points count, so 2.9 heals 2 in a second: 5 below full becomes 3, then 1, then
    // full, where it stops. The 61 frames are a second and one to spare.
    for (int expected : {full - 3, full - 1, full, full}) {
        play(61);
        EXPECT_EQ(archer.HP(), expected);
    }
}

TEST_F(ArcherTest, FallsWithHisTower) {
    auto& tower = dynamic_cast<MainStoryTower&>(archer.Tower());
    // Forgets what was announced before, so that the list holds only the blows below.
    heard.health.clear();
    tower.OnDamage(40, TowerDestroyTypeEnum::JustDamage);
    tower.OnDamage(1000, TowerDestroyTypeEnum::Bomber);
    // The tower has already fallen. This blow must neither announce a health again nor swap the
    // bomber's ruin for the orc's.
    tower.OnDamage(1000, TowerDestroyTypeEnum::Orc);
    EXPECT_EQ(heard.health, (std::vector{60, 0}));
    std::tuple seen(tower.NormalTower->active(), tower.OrcTower->active(), tower.BomberTower->active());
    EXPECT_EQ(seen, std::tuple(false, false, true));
    play(120);
    // Falling with the tower leaves him dead at 0 health, but is announced as an explosion only:
    // the count of deaths stays at 0.
    EXPECT_EQ(std::tuple(heard.explosions, heard.deaths, archer.HP(), archer.Status()), std::tuple(1, 0, 0, Status::Dead));
    EXPECT_FLOAT_EQ(archer.transform().position().y, 0);
}

TEST_F(DwarfTest, SitsOnTheGroundWhenHisTowerIsCrushed) {
    auto& tower = dynamic_cast<MainStoryTower&>(archer.Tower());
    tower.OnDamage(1000, TowerDestroyTypeEnum::Orc);
    EXPECT_TRUE(!tower.NormalTower->active() && tower.OrcTower->active());
    play(120);
    EXPECT_EQ(archer.Status(), Status::Dead);
    EXPECT_FLOAT_EQ(archer.transform().position().y, 0);
}

}  // namespace
}  // namespace Mirk
