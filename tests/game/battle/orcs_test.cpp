// What stops an orc, and what doesn't.
#include "battle/iingameability.h"
#include "battle/isentry.h"
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/tower/mainstorytower.h"
#include "content/tables/enemydatabase.h"
#include "enemies/orcs/orcelit.h"
#include "game/battle/battletest.h"

namespace Mirk {
namespace {

using enum HitTypeEnum;

// Puts an orc part of the way along or just before the tower, strikes it or starts a fight, and
// judges it by its speed, health and playing clip after a counted number of frames. The
// constructor lets the level run for 140 frames and then stops the spawner, so each test brings
// its own orc by come(). That call plays 20 frames more before it hands the orc out, and its cast
// throws if the kind is no OrcElit.
struct Orcs : BattleTest {
    Orcs() {
        play(140);
        game().SpawnController->StopSpawning();
    }
    static OrcElit& come(int kind = EnemyDatabase::ORC_NORMAL, float progress = 0.4f) {
        auto& orc = dynamic_cast<OrcElit&>(*game().SpawnController->SpawnEnemy(kind, 2, progress));
        play(20);
        return orc;
    }
    // Cuts off the broken part: 1.51 seconds are 90.6 frames and give 90.
    static int frames(float seconds) { return int(seconds * 60); }
};

TEST_F(Orcs, KneelAfterALegShotAlone) {
    OrcElit& orc = come();
    const int whole = orc.Health();
    orc.Hit({.Zone = Chest});
    orc.Hit({.Zone = Head});
    EXPECT_GT(orc.Speed(), 0);
    EXPECT_LT(orc.Health(), whole);

    const int before = orc.Health();
    orc.Hit({.Zone = LegLeft});
    EXPECT_EQ(orc.Speed(), 0);
    EXPECT_EQ(orc.Health(), before);
    // Ends ten frames before the stun does. With a stun of 2 seconds that is frame 110, and
    // play(12) below reaches frame 122: the orc runs by then only if the second leg shot hasn't
    // started the time anew.
    play(frames(orc.Properties().StunDuration) - 10);
    orc.Hit({.Zone = LegRight});  // doesn't keep it down any longer
    orc.Hit({.Zone = Head});
    EXPECT_TRUE(orc.AnimationController->LegHeadHitEntry.IsPlaying());
    EXPECT_TRUE(orc.IsKneeling());
    play(12);
    EXPECT_GT(orc.Speed(), 0);
    EXPECT_TRUE(orc.AnimationController->RunEntry.IsPlaying());
}

TEST_F(Orcs, LeapOverGapsAndKneelOnlyOnTheGround) {
    OrcElit& orc = come();
    const float pace = orc.Speed();
    orc.OnJumpStart();
    EXPECT_GT(orc.Speed(), pace);
    // Off the ground a leg shot must not bring it to its knee, nor spoil the old pace that
    // OnJumpEnd() gives back.
    orc.Hit({.Zone = LegLeft});
    EXPECT_FALSE(orc.IsKneeling());
    play(30);
    EXPECT_TRUE(orc.AnimationController->FlyEntry.IsPlaying());
    orc.OnJumpEnd();
    EXPECT_FLOAT_EQ(orc.Speed(), pace);
    play(50);
    EXPECT_TRUE(orc.AnimationController->RunEntry.IsPlaying());
}

TEST_F(Orcs, FearFireAndExplosions) {
    OrcElit& orc = come();
    auto loses = [&](auto blow) {
        const int before = orc.Health();
        blow();
        return before - orc.Health();
    };
    const EnemyData& p = orc.Properties();
    EXPECT_EQ(loses([&] { orc.Hit({.Zone = Chest, .Arrow = ArrowType::Fire}); }), 3 * p.ChestDMG);
    // A blow on Effect takes just the Damage it brings, 7 for 7, while the chest shot above goes
    // by ChestDMG, three times over for fire.
    EXPECT_EQ(loses([&] { orc.OnEffectDamage({.Zone = Effect, .Arrow = ArrowType::Frozen, .Damage = 7}); }), 7);
    EXPECT_TRUE(orc.ExcludeFromExplosion());
    orc.OnExplosion(orc.transform().position(), 100, IfFree);  // three blows on the head
    EXPECT_FALSE(orc.IsAlive());
    EXPECT_TRUE(playUntil([&] { return !orc.object().active(); }, 400));  // its corpse goes, too
}

TEST_F(Orcs, TakeSeveralBlowsOfAbilities) {
    OrcElit& orc = come(EnemyDatabase::ORC_ELIT);
    // NonTowerDMG is the number of blows it takes to kill. At 3 the loop strikes with left at 3
    // and at 2, and the third blow, from another ability, ends it: lightning and ballista draw on
    // the same count.
    for (int left = orc.NonTowerDMG; left > 1; --left) {
        EXPECT_FALSE(orc.WillNonTowerHitKillEnemy());
        EXPECT_FALSE(orc.KillByLightning());
        EXPECT_TRUE(orc.IsKneeling());
    }
    EXPECT_TRUE(orc.WillNonTowerHitKillEnemy());
    EXPECT_TRUE(orc.DieBallista(nullptr));
    EXPECT_FALSE(orc.IsAlive());
    EXPECT_TRUE(orc.AnimationController->LegDeathEntry.IsPlaying());
}

TEST_F(Orcs, FightOnWithTheSentryWhenTheyRise) {
    struct Sentry final : Object, ISentry {
        void OnDamage(int damage) override { harm += damage; }
        void RemoveEnemy(BaseEnemy&) override {}
        int harm = 0;
    } sentry;
    OrcElit& orc = come();
    orc.StartFightWithSentry(sentry);
    EXPECT_TRUE(playUntil([&] { return sentry.harm > 0; }, 120));
    orc.Hit({.Zone = LegLeft});
    EXPECT_TRUE(playUntil([&] { return !orc.IsKneeling(); }, 300));
    EXPECT_EQ(orc.Speed(), 0);
    EXPECT_TRUE(orc.AnimationController->AttackDwarfSentry.IsPlaying());
    // Brings it down again in the middle of the fight, so that the sentry's end finds it kneeling.
    // OnSentryDie() alone must not set it running; that has to wait until it rises.
    orc.Hit({.Zone = LegLeft});
    orc.OnSentryDie();
    EXPECT_EQ(orc.Speed(), 0);  // it is still on its knee
    EXPECT_TRUE(playUntil([&] { return orc.Speed() > 0; }, 300));
}

TEST_F(Orcs, BringTheTowerDownWithOneBlow) {
    OrcElit& orc = come(EnemyDatabase::ORC_NORMAL, 0.99f);
    ASSERT_TRUE(playUntil([&] { return orc.TowerPlace >= 0; }, 300));
    for (int i = 0; i < 20; ++i) orc.Hit({.Zone = Head});  // too late
    EXPECT_TRUE(playUntil([] { return static_cast<MainStoryTower&>(game().Shooter->Tower()).OrcTower->active(); }, 120));
}

TEST_F(Orcs, StrikeThatBlowAlsoWhileTarRunsDown) {
    game().Shooter->TowerAbilityObject()->Activate();
    OrcElit& orc = come(EnemyDatabase::ORC_NORMAL, 0.99f);
    // Waits until the level no longer plays, so that the hits below come after that point and
    // still may not keep the blow from falling.
    ASSERT_TRUE(playUntil([] { return !game().IsPlaying(); }, 300));
    for (int i = 0; i < 20; ++i) orc.Hit({.Zone = Effect, .Arrow = ArrowType::Fire, .Damage = 100});  // he may burn
    EXPECT_TRUE(playUntil([] { return static_cast<MainStoryTower&>(game().Shooter->Tower()).OrcTower->active(); }, 120));
}

TEST_F(Orcs, HaveAllCallsInTheirClips) {
    struct Needed {
        AnimationEntry OrcAnimation::*clip;
        const char* call;
    };
    using Clips = OrcAnimation;
    // The calls are plain strings in the clips' events, so the compiler can't notice when one is
    // renamed or lost. The member pointers let the table stand before there is an orc.
    constexpr Needed needed[] = {{&Clips::RunEntry, "OnFootStep"}, {&Clips::AttackEntry, "ExplodeTower"}, {&Clips::AttackDwarfSentry, "OnEnemyHitsSentry"},
                                 {&Clips::ChestEntry, "HitTheGround"}, {&Clips::HeadEntry, "HitTheGround"}, {&Clips::LegDeathEntry, "HitTheGround"}};
    OrcAnimation& clips = *come().AnimationController;
    for (AnimationEntry* entry : clips.AnimationEntries()) EXPECT_TRUE(entry->AnimationExist()) << entry->CurrentAnimName();
    for (auto [entry, call] : needed) {
        auto& events = (clips.*entry).State()->clip().events();
        EXPECT_TRUE(std::ranges::any_of(events, [call = call](auto& event) { return event.action == call; })) << (clips.*entry).CurrentAnimName() << ": " << call;
    }
}

}  // namespace
}  // namespace Mirk
