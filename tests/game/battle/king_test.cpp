// The fight with the lords of the dead, from the first step to its end.
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/shooting/arrow.h"
#include "battle/tower/tower.h"
#include "content/tables/enemydatabase.h"
#include "enemies/skeletons/ghost.h"
#include "enemies/skeletons/skeletonboss.h"
#include "enemies/skeletons/tombstone.h"
#include "engine/scene/world.h"
#include "game/battle/battletest.h"

namespace Mirk {
namespace {

using enum HitTypeEnum;
using State = SkeletonBossBehaviourState;
using Layer = SkeletonBossDefendState;

// Fights the skeleton bosses on their own level, with its own spawning stopped. A boss goes
// through layers of armour that give way only while he can be hurt, and then walks to the tower
// with his heart bare. Most waits are long, so their conditions also act: they refill the archer's
// health and strike down the minions, which leaves the boss's own states to decide how the fight
// goes on. Tests that need the archer harmed leave the refill out.
struct TheKing : BattleTest {
    TheKing() : BattleTest("Level4") {
        play(140);
        game().SpawnController->StopSpawning();
    }
    static SkeletonBoss& come(int kind = EnemyDatabase::SKELETON_KING, float progress = 0.55f) {
        auto& boss = dynamic_cast<SkeletonBoss&>(*game().SpawnController->SpawnEnemy(kind, 2, progress));
        play(5);
        return boss;
    }
    // The condition works each time it is asked: it heals the archer and gives each minion one
    // blow to the chest before it looks at the state. The 6000 frames are 100 seconds at 60 a
    // second.
    static bool playUntilState(SkeletonBoss& boss, State state, int frames = 6000) {
        return playUntil([&] {
            game().Shooter->RefillHP();
            for (BaseEnemy* enemy : minions(boss)) enemy->Hit({.Zone = Chest});
            return boss.BehaviourState() == state;
        }, frames);
    }
    // Gives a list of its own, so that a blow which changes the level's enemies doesn't disturb
    // the loop that deals it.
    static std::vector<BaseEnemy*> minions(SkeletonBoss& boss) {
        std::vector<BaseEnemy*> all;
        for (auto& enemy : game().SpawnController->CurrentEnemies())
            if (enemy.get() != &boss) all.push_back(enemy.get());
        return all;
    }
    // Picks the zone by the number of the state: 0 is the bare chest, 3 the shield. The table and
    // the order of the enum have to change together, or blows land on the wrong layer.
    static HitTypeEnum outermost(SkeletonBoss& boss) { return std::array{Chest, ChestShield, HeadShield, Shield}[size_t(boss.DefendState())]; }
};

TEST_F(TheKing, LosesOneLayerOfArmourEachTimeHeGathersStrengthAndDiesOnHisWayToTheTower) {
    SkeletonBoss& king = come();
    std::set<std::string> seen;
    for (Layer layer : {Layer::Shield, Layer::ShoulderShield, Layer::ChestShield}) {
        ASSERT_EQ(king.DefendState(), layer);
        king.Hit({.Zone = outermost(king)});  // he can't be hurt there yet
        king.OnMetalSpikeHit();
        king.Hit({.Zone = Effect, .Arrow = ArrowType::Electric, .Damage = 10000});
        king.OnExplosion(king.transform().position(), 500, IfFree);
        // Asked in the first round alone, because later the six blows of the round before have
        // already hurt him.
        EXPECT_FALSE(king.IsDamaged() && layer == Layer::Shield);
        // Like playUntilState, but it also notes what he sends out, and it waits for the moment
        // when he can be hurt.
        ASSERT_TRUE(playUntil([&] {
            game().Shooter->RefillHP();
            if (world().findActive<Ghost>()) seen.insert("ghost");
            if (world().findActive<Tombstone>()) seen.insert("stone");
            for (BaseEnemy* enemy : minions(king)) seen.insert("minions"), enemy->Hit({.Zone = Chest});
            return king.CanBeHurt();
        }, 6000));
        EXPECT_EQ(king.BehaviourState(), State::Recharge);
        EXPECT_EQ(king.Speed(), 0);
        // The layer has to stand before each of the six blows and be gone after the sixth. This
        // also shows that the blows before his recharge took nothing from it.
        for (int blow = 0; blow < 6; ++blow) {
            EXPECT_EQ(king.DefendState(), layer) << blow;
            king.Hit({.Zone = outermost(king)});
        }
        EXPECT_NE(king.DefendState(), layer);
        EXPECT_FALSE(king.CanBeHurt());
        EXPECT_EQ(king.Charge(), king.MaxCharge);
    }
    // Either attack is enough, as the fight doesn't promise both.
    EXPECT_TRUE(seen.contains("ghost") || seen.contains("stone"));
    ASSERT_TRUE(playUntilState(king, State::GoToTower, 600));
    EXPECT_GT(king.Speed(), 0);
    EXPECT_TRUE(king.Heart->active());
    // Fields do nothing to him even with 10000 damage: he still takes six blows to the heart
    // afterwards.
    for (ArrowType field : {ArrowType::Fire, ArrowType::Frozen}) king.Hit({.Zone = Effect, .Arrow = field, .Damage = 10000});
    for (int blow = 0; blow < 6; ++blow) {
        EXPECT_TRUE(king.IsAlive()) << blow;
        king.Hit({.Zone = Chest});
    }
    EXPECT_FALSE(king.IsAlive());
    EXPECT_FALSE(king.Heart->active());
    EXPECT_TRUE(playUntil([&] { return !king.object().active(); }, 900));
    EXPECT_GT(game().Shooter->HP(), 0);
}

TEST_F(TheKing, WinsWhenNobodyShoots) {
    SkeletonBoss& king = come();
    // Nobody heals the archer or strikes the minions here, so the level ends by itself while the
    // boss still has his first layer.
    EXPECT_TRUE(playUntil([&] { return !game().IsPlaying(); }, 20000));
    EXPECT_EQ(king.DefendState(), Layer::Shield);
    EXPECT_TRUE(king.IsAlive());
}

TEST_F(TheKing, EndsTheTowerWithOneBlow) {
    SkeletonBoss& lord = come(EnemyDatabase::SKELETON_LORD);
    while (lord.DefendState() != Layer::Heart) {
        ASSERT_TRUE(playUntil([&] {
            game().Shooter->RefillHP();
            for (BaseEnemy* enemy : minions(lord)) enemy->Hit({.Zone = Chest});
            return lord.CanBeHurt();
        }, 6000));
        // One blow for each pass. The loop asks anew whether he can be hurt, so it doesn't matter
        // if a layer needs one recharge or several.
        lord.Hit({.Zone = outermost(lord), .Arrow = ArrowType::Fire});  // counts twice
    }
    ASSERT_TRUE(playUntilState(lord, State::GoToTower, 600));
    // Spares him the walk. From here on the archer isn't healed, so the blow can end him.
    lord.SetPosition(0.99f);
    ASSERT_TRUE(playUntil([&] { return !game().Shooter->IsAlive(); }, 600));
    EXPECT_TRUE(lord.IsAlive());
}

TEST_F(TheKing, RaisesHisWardAgainstWhatCannotHurtHimAndWalksOn) {
    SkeletonBoss& king = come(EnemyDatabase::SKELETON_KING, 0.4f);
    const float pace = king.Speed();
    EXPECT_GT(pace, 0);
    king.Hit({.Zone = LegLeft});
    EXPECT_TRUE(king.Ward->active());
    EXPECT_EQ(king.Speed(), 0);
    // Exact equality is meant: the ward stops him for a while and must give back the very pace he
    // had.
    EXPECT_TRUE(playUntil([&] { return king.Speed() == pace; }, 90));
    EXPECT_FALSE(king.IsDamaged());
}

TEST_F(TheKing, OnlySpecialArrowsBreakHisStonesAndNothingStopsAGhost) {
    // A broken stone stays active for a while, so being found and being whole are two questions.
    // The search is repeated because the stone may be gone by the next call.
    const auto stone = [] { return world().findActive<Tombstone>(); };
    const vec3 archer = game().Shooter->Position();
    const int whole = game().Shooter->HP();
    Tombstone::Throw({-14, 6, 0}, archer);
    ASSERT_TRUE(stone());
    stone()->DestroySelf(*Arrow::Spawn({0, 20, 0}, ArrowType::Normal, {-5, 5, 0}, 0));
    EXPECT_TRUE(stone()->IsWhole());
    ASSERT_TRUE(playUntil([&] { return !stone()->IsWhole(); }, 120));
    EXPECT_EQ(game().Shooter->HP(), whole - Tombstone::Damage);
    ASSERT_TRUE(playUntil([&] { return !stone(); }, 300));

    game().Shooter->RefillHP();
    Tombstone::Throw({-14, 6, 0}, archer);  // the same one, whole again
    ASSERT_TRUE(stone() && stone()->IsWhole());
    stone()->DestroySelf(*Arrow::Spawn({0, 20, 0}, ArrowType::Fire, {-5, 5, 0}, 0));
    EXPECT_FALSE(stone()->IsWhole());
    // As long as the first stone was given to strike, so an unharmed archer means that the broken
    // one no longer hurts.
    play(120);
    EXPECT_EQ(game().Shooter->HP(), whole);

    Ghost::Spawn({-14, 6, 0}, archer);
    play(120);
    EXPECT_EQ(game().Shooter->HP(), whole - Ghost::Damage);
    EXPECT_TRUE(playUntil([] { return !world().findActive<Ghost>(); }, 200));
}

TEST_F(TheKing, HasAllCallsInHisClips) {
    SkeletonBossAnimation& clips = *come().AnimationController;
    for (AnimationEntry* entry : clips.AnimationEntries()) EXPECT_TRUE(entry->AnimationExist()) << entry->CurrentAnimName();
    // The first pair is written out to give the list its type, and the others are converted to it.
    // The throw of a tombstone needs two calls, one to prepare and one to let go.
    for (auto [clip, call] : {std::pair{&clips.TombstoneAttackEntry, "BossPrepareAttack"}, {&clips.TombstoneAttackEntry, "BossAttack"}, {&clips.GhostAttackEntry, "BossAttack"},
                              {&clips.SummonEntry, "BossAttack"}, {&clips.AttackEntry, "ExplodeTower"}, {&clips.WalkEntry, "OnFootStep"}})
        EXPECT_TRUE(std::ranges::any_of(clip->State()->clip().events(), [&](auto& event) { return event.action == call; })) << call;
}

}  // namespace
}  // namespace Mirk
