// In what the graveyard's archer and tower differ from those of the story.
#include "battle/iingameability.h"
#include "battle/ispawncontroller.h"
#include "battle/lanes.h"
#include "battle/tower/ben.h"
#include "battle/tower/bentower.h"
#include "content/tables/equipmentdatabase.h"
#include "engine/scene/template.h"
#include "enemies/baseenemy.h"
#include "game/battle/battletest.h"

namespace Mirk {
namespace {

// An ability that the test steers from outside: "on" says whether it is running, "kills" whether
// an enemy reaching the tower dies of it. There is one object for the whole file, so its flags
// keep their values until somebody sets them again.
struct Water : Object, IIngameTowerAbility {
    bool on = false, kills = false;
    void Initialize(Shooter&) override {}
    bool CanActivate() const override { return false; }
    void Activate() override {}
    bool IsOn() const override { return on; }
    void OnEnemyReachedTowerWhileActive(BaseEnemy& enemy) override {
        if (kills) enemy.Die(LetsArrowsPass);
    }
} water;

// Its ability is the object above whatever the level holds, so a tower initialized with this
// archer puts its questions to flags that the test can set.
struct Keeper : Ben {
    IIngameTowerAbility* TowerAbilityObject() const override { return &water; }
};

TEST_F(BattleTest, BenThrowsSpadesFromAnotherPlaceAndHisTowerTakesInWhoSurvives) {
    // The name has to be known before the template below is parsed, and it is added only if no
    // earlier run in this process has done so.
    if (!typeSlot<Keeper>) types.add<Keeper, Ben>("Keeper");
    // The two places differ in height, 9 for the bow and 8 for the spade, so that y alone tells
    // which one was taken. SpadeOnString names the same object as the second place.
    auto graves = Template::parse(R"(<object>
        <Keeper ShootingPositionTransform="Bow" SecondaryShootingPositionTransform="Spade" SpadeOnString="Spade"/>
        <object name="Bow" position="0 9 0"/><object name="Spade" position="0 8 0"/>
        <object name="Tower"><BenTower/></object><object name="Castle"><Tower/></object></object>)", "graves");
    SceneObject& made = graves->make();
    auto& keeper = *made.get<Keeper>();
    Weapon bow, spade;
    // This is the only property in which the two weapons differ, so the change of place must
    // follow from it.
    spade.IsVisibleInShop = false;
    // The spade comes first and the bow second, which also shows that the keeper goes back to his
    // usual place and puts the spade away.
    for (auto [weapon, height] : {std::pair{&spade, 8.f}, {&bow, 9.f}}) {
        EventQueue::NotifyOnWeaponChanged(weapon);
        EXPECT_EQ(keeper.ProjectileStartPosition().y, height);
        EXPECT_EQ(keeper.SpadeOnString->active(), weapon == &spade);
    }

    play(140);
    // Both towers keep their enemies from case to case, so the sizes add up. Without the ability
    // each takes one. While it is on, the castle stays at 1, but the graveyard's tower takes the
    // survivor and has 2. The third enemy dies in the callback and is added nowhere, so 2 remains.
    struct { bool on, kills; size_t story, graves; } cases[] = {{false, false, 1, 1}, {true, false, 1, 2}, {true, true, 1, 2}};
    auto &tower = *made.find("Tower")->get<Tower>(), &castle = *made.find("Castle")->get<Tower>();
    tower.Initialize(keeper);
    castle.Initialize(keeper);
    for (auto& c : cases) {
        water.on = c.on;
        water.kills = c.kills;
        for (Tower* t : {&tower, &castle}) t->AddTowerEnemy(*game().SpawnController->SpawnEnemy(0, 2, 0.5f));
        EXPECT_EQ(castle.EnemiesOnTower().size(), c.story);
        EXPECT_EQ(tower.EnemiesOnTower().size(), c.graves);
    }
}

struct Graveyard : BattleTest {
    Graveyard() : BattleTest("Level4") { play(140); }
    // These members are bound after the base has loaded the level and before the constructor's
    // body plays any frames. Their order matters, as each one is reached through the one before
    // it. A level with another archer or tower fails here, since a cast to a reference throws.
    Ben& keeper = dynamic_cast<Ben&>(*game().Shooter);
    BenTower& tower = dynamic_cast<BenTower&>(keeper.Tower());
    Animation& chapel = *tower.get<Animation>();
};

TEST_F(Graveyard, TheKeeperKnowsAllClipsOfAnArcherAndThoseForSpades) {
    for (auto& clip : {keeper.ShootingAnimName, keeper.IdleAnimName, keeper.AimAnimName, keeper.PainAnimName, keeper.PullingAnimName, keeper.BreathAnimName, keeper.TiredAnimName,
                       keeper.WatchAnimName, keeper.DeathAnimName, keeper.ExplosionAnimName, keeper.SecondaryShootAnimName, keeper.SecondaryAimAnimName})
        EXPECT_TRUE(keeper.Anim->state(clip)) << clip;
}

TEST_F(Graveyard, TheDoorAnswersToKnocksAndGivesWay) {
    Transform& door = tower.object().find("Chapel/Door")->transform();
    const quat shut = door.localRotation();
    // The dot product of two unit quaternions is the cosine of half the angle between them, and
    // its sign means nothing. Below 0.9 the door has turned by more than about 52 degrees, so a
    // slight shake doesn't count.
    auto ajar = [&] { return std::fabs(glm::dot(shut, door.localRotation())) < 0.9f; };
    tower.HitAnimation();
    play(2);
    EXPECT_TRUE(chapel.playing());
    EXPECT_TRUE(tower.object().find("Door_Knock_Effect_Light"));
    play(40);
    EXPECT_FALSE(ajar());
    // At 0.999 of the lane the skeleton is all but there, so the wait for it to be on the tower is
    // short.
    game().SpawnController->SpawnEnemy(EnemyDatabase::SKELETON_SCOUT, middleLane, 0.999f);
    ASSERT_TRUE(playUntil([&] { return !tower.EnemiesOnTower().empty(); }));
    play(60);
    tower.OnDamage(1000, TowerDestroyTypeEnum::Normal);
    // One look wouldn't do: a knock that came later could bring the door back to its shut
    // position.
    for (int second : {1, 2, 3, 4}) {
        play(60);
        EXPECT_TRUE(ajar()) << second;  // nobody knocks on
    }
    EXPECT_TRUE(keeper.IsAlive());  // he still stands up there
}

TEST_F(Graveyard, ABombLeavesAWreckBesideTheLongHouse) {
    // The same damage as from ordinary enemies, but with the bomber's type it takes the keeper
    // along. The wreck is active while the tower isn't, so it can't hang below the tower's own
    // object.
    tower.OnDamage(1000, TowerDestroyTypeEnum::Bomber);
    EXPECT_FALSE(tower.object().activeInScene());
    EXPECT_TRUE(tower.TowerExplodeNode->activeInScene());
    EXPECT_FALSE(keeper.IsAlive());
}

}  // namespace
}  // namespace Mirk
