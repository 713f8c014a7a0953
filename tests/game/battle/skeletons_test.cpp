// How the dead take what befalls them.
#include "battle/ishooter.h"
#include "battle/isentry.h"
#include "battle/ispawncontroller.h"
#include "battle/tower/tower.h"
#include "content/tables/enemydatabase.h"
#include "enemies/hitevent.h"
#include "enemies/skeletons/skeletonthrower.h"
#include "engine/physics/rigidbody.h"
#include "game/battle/battletest.h"

namespace Mirk {
namespace {

using enum HitTypeEnum;

// Strikes, freezes and blows up skeletons and reads the outcome from their speed, their playing
// clip and the harm they do to sentry, tower or archer. come() looks a kind up by its name, spawns
// it at a share of its way and plays 20 frames before it hands it out. A misspelt name gives an id
// one past the table's end, and the cast isn't checked, so the name has to be that of a skeleton.
// The constructor stops the spawner, so that the enemies in a test are those it called.
struct Skeletons : BattleTest {
    Skeletons() {
        play(140);
        game().SpawnController->StopSpawning();
    }
    static SkeletonBase& come(const char* kind, float progress = 0.4f, int lane = 2) {
        auto& names = EnemyDatabase::ENEMY_TYPE_NAMES;
        int id = int(std::ranges::find(names, kind) - names.begin());
        auto& skeleton = static_cast<SkeletonBase&>(*game().SpawnController->SpawnEnemy(id, lane, progress));
        play(20);
        return skeleton;
    }
};

// What comes off makes them faster, until they have no legs. The last limb, or the chest, ends them.
TEST_F(Skeletons, LoseTheirLimbsOneByOne) {
    SkeletonBase& warrior = come("SkeletonWarrior");
    const float walk = warrior.Speed();
    for (int lost = 1; HitTypeEnum zone : {Shield, Head, ArmRight}) {
        Ref<SceneObject> piece = &warrior.GetHitEvent(zone)->object();
        EXPECT_FALSE(warrior.Hit({.Zone = zone}));
        EXPECT_EQ(warrior.Speed(), 0) << "it staggers";
        EXPECT_FALSE(piece->active()) << "it can be hit there no longer";
        EXPECT_TRUE(playUntil([&] { return warrior.Speed() > 0; }, 100));
        // Each lost part adds the same amount to the pace, and lost++ counts along. With a
        // WalkSpeed of 2 and a modifier of 0.5 the three turns expect 1.25, 1.5 and 1.75 times the
        // first speed.
        EXPECT_NEAR(warrior.Speed() / walk, 1 + warrior.Properties().PartLostSpeedModifier * float(lost++) / warrior.Properties().WalkSpeed, 0.001f);
    }
    // Even 1000 points of fire don't end it: what counts is which parts it has left, as the single
    // leg shot after this shows.
    warrior.Hit({.Zone = Effect, .Arrow = ArrowType::Fire, .Damage = 1000});
    EXPECT_TRUE(warrior.IsAlive());
    warrior.Hit({.Zone = LegLeft});
    EXPECT_FALSE(warrior.IsAlive()) << "nothing was left to crawl with";
    EXPECT_TRUE(playUntil([&] { return !warrior.object().active(); }, 260));

    SkeletonBase& scout = come("SkeletonScout");
    scout.OnBearTrapHit();
    EXPECT_TRUE(scout.IsAlive() && !scout.CanFightWithSentry());
    // Divides by the warrior's measured walk and by its WalkSpeed, so that a factor common to both
    // speeds drops out and only the table's values are compared.
    EXPECT_FLOAT_EQ(scout.Speed() / walk, scout.Properties().CreepingSpeed / warrior.Properties().WalkSpeed);
    scout.Hit({.Zone = Chest});
    EXPECT_FALSE(scout.IsAlive());

    SkeletonBase& elite = come("SkeletonElit");
    elite.Hit({.Zone = HeadShield});
    elite.Hit({.Zone = ChestShield});
    EXPECT_TRUE(elite.IsAlive() && elite.Has(Head) && elite.Speed() > 0);
    // The shields take the blows in place of what is behind them: it keeps its head and its pace,
    // and only the struck shield is gone.
    EXPECT_FALSE(elite.GetHitEvent(ChestShield)->object().active());
    elite.OnExplosion(elite.transform().position(), 100, IfFree);
    EXPECT_FALSE(elite.IsAlive());
    EXPECT_TRUE(playUntil([&] { return !elite.object().active(); }, 400));
}

TEST_F(Skeletons, AreStiffInIceAndWalkOnAfterwards) {
    SkeletonBase &first = come("SkeletonScout"), &second = come("SkeletonScout", 0.5f);
    const float walk = first.Speed();
    for (SkeletonBase* skeleton : {&first, &second}) skeleton->OnFrozenEffectStart();
    play(80);
    EXPECT_EQ(first.Speed(), 0);
    first.OnFrozenEffectEnd();
    play(80);
    EXPECT_FLOAT_EQ(first.Speed(), walk);
    // This one is still frozen. The warrior above merely staggers when its shield is hit, but in
    // the ice the same blow is deadly.
    second.Hit({.Zone = Shield});
    EXPECT_FALSE(second.IsAlive());
}

TEST_F(Skeletons, ComeOutOfTheGroundAndLeap) {
    SkeletonBase& scout = come("SkeletonScout");
    const float walk = scout.Speed();
    scout.DigOut();
    play(60);
    EXPECT_TRUE(scout.AnimationController->Dig.IsPlaying() && scout.Speed() == 0);
    EXPECT_TRUE(playUntil([&] { return scout.Speed() == walk; }, 200));
    scout.OnJumpStart();
    // Looks twice at the leap: after 5 frames it is still pushing off and slow, after 50 it flies.
    play(5);
    EXPECT_LT(scout.Speed(), walk) << "it pushes off";
    play(45);
    EXPECT_TRUE(scout.AnimationController->FlyEntry.IsPlaying());
    scout.OnJumpEnd();
    play(60);
    EXPECT_TRUE(scout.AnimationController->WalkEntry.IsPlaying() && scout.Speed() == walk);
}

// They come to the door from every lane. There arrows on the middle lane meet them, and what is left of them knocks on.
TEST_F(Skeletons, KnockAtTheDoorWithWhatTheyHaveLeft) {
    Tower& tower = game().Shooter->Tower();
    SkeletonBase &skeleton = come("SkeletonScout", 0.999f, 4), &other = come("SkeletonScout", 0.999f);
    SkeletonBaseAnimation& clips = *skeleton.AnimationController;
    play(60);
    EXPECT_EQ(tower.EnemiesOnTower().size(), 2u);
    // It set out on lane 4 and has changed to the middle one, where arrows can reach it at the
    // door.
    EXPECT_EQ(skeleton.PathIndex(), 2);
    EXPECT_TRUE(clips.AttackDoorArmEntry.IsPlaying());
    EXPECT_GT(glm::distance(clips.transform().position(), other.AnimationController->transform().position()), 1) << "beside each other";
    const int before = tower.HP();
    play(61);
    // Both knock once in these 61 frames. At 5 points a knock the tower would fall from 100 to 90.
    EXPECT_EQ(tower.HP(), before - 2 * skeleton.Properties().DamageToTower);
    // Pairs each loss with the clip that has to follow: without the arm it knocks with the head,
    // without the head with the body. Both blows go to the same skeleton, so their order matters.
    struct { HitTypeEnum zone; AnimationEntry& then; } blows[] = {{ArmLeft, clips.AttackDoorHeadEntry}, {Head, clips.AttackDoorBodyEntry}};
    for (auto& blow : blows) {
        skeleton.Hit({.Zone = blow.zone});
        play(60);
        EXPECT_TRUE(blow.then.IsPlaying());
    }
    other.Hit({.Zone = LegLeft});
    EXPECT_TRUE(other.AnimationController->AttackDoorNoLegEntry.IsPlaying());
    skeleton.Hit({.Zone = LegLeft});
    other.Hit({.Zone = Chest});
    EXPECT_TRUE(tower.EnemiesOnTower().empty());
    const int left = tower.HP();
    // Twice as long as the two needed for a knock each. A dead one whose clip still called the
    // tower would show up here.
    play(120);
    EXPECT_EQ(tower.HP(), left);
}

// Its skull flies to the archer, unless an arrow meets it. Without arms it throws no more.
TEST_F(Skeletons, ThrowSkullsWhileTheyHaveArms) {
    auto& thrower = static_cast<SkeletonThrower&>(come("SkeletonThrower", 0.2f));
    const float whole = game().Shooter->HP();
    ASSERT_TRUE(playUntil([&] { return !thrower.Skull->active(); }, 500));
    EXPECT_EQ(thrower.Speed(), 0);
    EXPECT_TRUE(playUntil([&] { return game().Shooter->HP() < whole; }, 300));
    EXPECT_EQ(game().Shooter->HP(), whole - 10);
    // Sets it back to where it threw before and waits for the next throw to begin, so that the arm
    // goes in the middle of it. The archer's health must then stay at the value after the first
    // skull.
    thrower.SetPosition(0.2f);
    ASSERT_TRUE(playUntil([&] { return thrower.AnimationController->AttackEntry.IsPlaying(); }, 500));
    thrower.Hit({.Zone = ArmRight});
    play(500);
    EXPECT_EQ(game().Shooter->HP(), whole - 10);
}

// Its bomb keeps arrows off. It takes along a sentry and neighbours, also when it has to crawl there; and the whole tower.
TEST_F(Skeletons, BringABombToTheTower) {
    struct Sentry final : Object, ISentry {
        void OnDamage(int damage) override { harm += damage; }
        void RemoveEnemy(BaseEnemy&) override {}
        int harm = 0;
    } sentry;
    SkeletonBase &bomber = come("SkeletonBomber", 0.5f), &neighbour = come("SkeletonScout", 0.52f);
    for (HitTypeEnum zone : {Shield, LegLeft}) bomber.Hit({.Zone = zone});
    // The blow on its shield took nothing, and the one on its leg leaves it able to attack a
    // sentry, unlike the scout that lost its legs to a bear trap.
    EXPECT_TRUE(bomber.Has(Shield) && bomber.CanFightWithSentry());
    bomber.StartFightWithSentry(sentry);
    play(30);
    // Exactly one portion of harm: the bomb goes off once, and its bearer dies with it.
    EXPECT_EQ(sentry.harm, bomber.Properties().DamageToSentry);
    EXPECT_FALSE(bomber.IsAlive() || neighbour.IsAlive());
    come("SkeletonBomber", 0.99f);
    // Asks for zero or less, since the blast may take more than the tower has left.
    EXPECT_TRUE(playUntil([] { return game().Shooter->Tower().HP() <= 0; }, 200));
}

// Clips carry a part of the rules: without these calls nobody would hear them, and no door would suffer.
TEST_F(Skeletons, HaveAllCallsInTheirClips) {
    for (const char* kind : {"SkeletonScout", "SkeletonWarrior", "SkeletonElit"}) {
        SkeletonBaseAnimation& clips = *come(kind).AnimationController;
        std::pair<AnimationEntry*, const char*> needed[] = {
            {&clips.WalkEntry, "OnFootStep"}, {&clips.CreepingEntry, "OnFootStep"}, {&clips.AttackDwarfSentry, "OnEnemyHitsSentry"},
            {&clips.AttackDoorArmEntry, "SkeletonKnockEffect"}, {&clips.AttackDoorHeadEntry, "SkeletonKnockEffect"},
            {&clips.AttackDoorBodyEntry, "SkeletonKnockEffect"}, {&clips.AttackDoorNoLegEntry, "SkeletonKnockEffect"}};
        for (auto [entry, call] : needed) {
            // Stops the test here if the clip is missing, because the next line goes through
            // State() to its events.
            ASSERT_TRUE(entry->AnimationExist()) << kind << " has no clip for " << call;
            EXPECT_TRUE(std::ranges::any_of(entry->State()->clip().events(), [call = call](auto& event) { return event.action == call; }))
                << kind << ": " << entry->CurrentAnimName() << " doesn't call " << call;
        }
    }
}

}  // namespace
}  // namespace Mirk
