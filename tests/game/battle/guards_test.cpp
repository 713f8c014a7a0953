// The cannon and the sentry: whom they shoot and strike, what it costs them, and how each kind of enemy deals with them.
#include "battle/ispawncontroller.h"
#include "battle/lanes.h"
#include "battle/level/pathcontroller.h"
#include "battle/level/playbalancer.h"
#include "battle/traps/cannontrap.h"
#include "battle/traps/dwarfsentry.h"
#include "content/tables/enemydatabase.h"
#include "content/tables/trapdatabase.h"
#include "enemies/goblins/goblinbase.h"
#include "engine/animation/animation.h"
#include "engine/scene/world.h"
#include "game/battle/battletest.h"

namespace Mirk {
namespace {

using enum HitTypeEnum;

// A battle in which only those enemies walk that a test calls for: the level gets 140 frames to
// begin, then the balancer and the regular spawning are turned off. Spawning by hand still works
// afterwards.
struct Guards : BattleTest {
    Guards() {
        play(140);
        game().PlayBalancer->Enabled = false;
        game().SpawnController->StopSpawning();
    }
    // The trap and the fixture share the slot, so a test reads the wear from "slot" without asking
    // the trap. The same progress goes into the slot and into the position, which keeps both in
    // agreement. Each call replaces the slot, so it belongs to the trap placed last.
    template <class T> T& place(const char* name, int kind, float progress) {
        slot = std::make_shared<TrapSceneData>(TrapSceneData{.ID = kind, .Path = middleLane, .DeltaTime = progress});
        T& trap = *PoolManagement::ObjectPool::Instantiate<T>(name, Interpolation(game().PathController->Path(middleLane), progress));
        trap.Reset(slot);
        return trap;
    }
    // Both guards stand at 0.7 of the middle lane. Enemies in these tests with less progress are
    // still coming, those with more have passed.
    CannonTrap& cannon() { return place<CannonTrap>("Traps/Cannon", TrapDatabase::CANNON_TRAP, 0.7f); }
    DwarfSentry& sentry() { return place<DwarfSentry>("Traps/Sentry", TrapDatabase::SENTRY, 0.7f); }
    static BaseEnemy& come(int kind, float progress, int lane = middleLane) { return *game().SpawnController->SpawnEnemy(kind, lane, progress); }
    // The cast is unchecked, so the kind must really be a goblin built on GoblinBase.
    static GoblinBase& scout(float progress) { return static_cast<GoblinBase&>(come(EnemyDatabase::GOBLIN_SCOUT, progress)); }
    static BaseEnemy& scarecrow(float progress) { return come(EnemyDatabase::SCARE_CROW, progress); }  // it hardly moves
    // A failed ASSERT leaves only this helper, not the test that called it; the caller goes on
    // with its next clip.
    static void expectCalls(Animation& figure, std::string_view clip, std::initializer_list<std::string_view> actions) {
        AnimationState* state = figure.state(clip);
        ASSERT_TRUE(state) << clip;
        for (std::string_view action : actions)
            EXPECT_TRUE(std::ranges::any_of(state->clip().events(), [&](auto& event) { return event.action == action; })) << clip << " never calls " << action;
    }
    std::shared_ptr<TrapSceneData> slot;
};

TEST_F(Guards, TheirClipsSayWhenTheyStrike) {
    expectCalls(*cannon().Anim, "trap_cannon_shoot", {"OnCannonShootBullets"});
    Animation& dwarf = *sentry().AnimationController->AnimationComponent;
    for (const char* strike : {"sword_goblin", "sword_orc"}) expectCalls(dwarf, strike, {"SentryOnSwing", "OnSentryHitsEnemy"});
    expectCalls(dwarf, "shoot", {"SentryOnShootBullet"});
}

// ---- the cannon

TEST_F(Guards, ACannonStrikesTheNearestOnceWithBothBallsAndLoadsAgain) {
    // One shot of "all" should be used up: with 5 charges the expected decrease is 1 - 4/5 = 0.2.
    const int all = int(TrapDatabase::Instance().Traps[TrapDatabase::CANNON_TRAP].PropertyValue2[0]);
    CannonTrap& trap = cannon();
    trap.Refill();  // there is nothing to fill up
    // The cannon is at 0.7, so the scout at 0.38 is the nearer one, although he is spawned last.
    BaseEnemy &second = scout(0.3f), &first = scout(0.38f);
    // The wait ends in the first frame that shows damage, so the health checked next holds only
    // what arrived together.
    ASSERT_TRUE(playUntil([&] { return first.IsDamaged(); }, 240));
    EXPECT_EQ(first.Health(), 50);
    EXPECT_FLOAT_EQ(slot->QualityDecrease, 1 - float(all - 1) / float(all));
    first.Die(LetsArrowsPass);
    play(60);
    EXPECT_FALSE(second.IsDamaged());  // it loads for 8 s
    // Filling up also ends the loading: the second scout, spared for the last 60 frames, is now
    // hit within 60 more.
    trap.Refill();
    EXPECT_EQ(slot->QualityDecrease, 0);
    EXPECT_TRUE(playUntil([&] { return second.IsDamaged(); }, 60));
}

TEST_F(Guards, ACannonStaysShutWhileSomebodyIsCloseBy) {
    CannonTrap& trap = cannon();
    // It waits up to 40 frames, so a false answer means that the cannon stayed shut for all of
    // them.
    auto opens = [&] { return playUntil([&] { return trap.Anim->playing("trap_cannon_open"); }, 40); };
    come(EnemyDatabase::GOBLIN_SCOUT, 0.5f, 1);  // on another lane
    EXPECT_FALSE(opens());
    BaseEnemy& close = scarecrow(0.72f);
    // This one, far off at 0.2, gives the cannon a reason to open. Thus it is the scarecrow at
    // 0.72 that keeps it shut, and once that one stands at 0.76 the cannon opens for the other.
    scarecrow(0.2f);
    EXPECT_FALSE(opens());
    close.SetPosition(0.76f);  // it has passed
    EXPECT_TRUE(opens());
    close.SetPosition(0.6f);
    EXPECT_TRUE(playUntil([&] { return trap.Anim->playing("trap_cannon_close"); }, 60));
}

TEST_F(Guards, ACannonWhoseTargetFallsInTheLastMomentPaysNothing) {
    CannonTrap& trap = cannon();
    BaseEnemy& target = scout(0.4f);
    // The clip has begun, but the balls leave only with an event inside it. The target dies in
    // between, and the charge must not be booked when the clip starts.
    ASSERT_TRUE(playUntil([&] { return trap.Anim->playing("trap_cannon_shoot"); }, 200));
    target.Die(LetsArrowsPass);
    play(60);
    EXPECT_EQ(slot->QualityDecrease, 0);
}

TEST_F(Guards, ACannonShutsAfterItsLastChargeAndOnlyThenSinks) {
    CannonTrap& trap = cannon();
    // A new scarecrow takes the place of each fallen one, so there is always something to shoot at
    // until the slot is wholly used up.
    for (BaseEnemy* target = nullptr; slot->QualityDecrease < 1; engine::frame())
        if (!target || !target->IsAlive()) target = &scarecrow(0.45f);
    EXPECT_TRUE(playUntil([&] { return trap.Anim->playing("trap_cannon_close"); }, 60));
    // The height is taken as the closing begins and compared when it ends: the cannon may not sink
    // while it is still moving its lid.
    const float height = trap.transform().position().y;
    EXPECT_TRUE(playUntil([&] { return !trap.Anim->playing("trap_cannon_close"); }, 60));
    EXPECT_EQ(trap.transform().position().y, height);
    EXPECT_TRUE(playUntil([&] { return !trap.object().active(); }, 200));
}

// ---- the sentry

TEST_F(Guards, ASentryStopsWhoComesAndStrikesThemTogether) {
    sentry();
    // The two are 0.01 apart, so one swing can reach both. The second is checked in the very frame
    // in which the first is hurt, which rules out a separate blow for each.
    BaseEnemy &a = scout(0.57f), &b = scout(0.58f);
    ASSERT_TRUE(playUntil([&] { return a.IsDamaged(); }, 200));
    EXPECT_TRUE(b.IsDamaged());
    EXPECT_EQ(a.Speed(), 0);
    // He has been halted between 0.58 and 0.64, short of the sentry at 0.7.
    EXPECT_NEAR(a.TimeDelta(), 0.61f, 0.03f);
    EXPECT_TRUE(playUntil([&] { return !a.IsAlive() && !b.IsAlive(); }, 120));
}

TEST_F(Guards, ASentryTurnsToTheNextWhenOneHasFallen) {
    sentry();
    BaseEnemy &second = come(EnemyDatabase::ORC_NORMAL, 0.25f), &first = come(EnemyDatabase::ORC_NORMAL, 0.35f);
    // Standing still, they keep their distance and their order, so the nearer orc at 0.35 must be
    // chosen first.
    for (auto* orc : {&first, &second}) orc->StopMovement();
    ASSERT_TRUE(playUntil([&] { return first.IsDamaged(); }, 300));
    EXPECT_FALSE(second.IsDamaged());
    first.Die(LetsArrowsPass);
    // The limit is far longer than for the first shot, because the sentry may have to rest in
    // between once his coal is gone.
    EXPECT_TRUE(playUntil([&] { return second.IsDamaged(); }, 900));
}

TEST_F(Guards, WhoFightsTheSentryGoesBackToHisBlowFromArrowsAndLightning) {
    DwarfSentry& dwarf = sentry();
    auto& goblin = static_cast<GoblinBase&>(come(EnemyDatabase::GOBLIN_PHALANX, 0.6f));
    AnimationEntry& blow = goblin.AnimationController->AttackDwarfSentry;
    ASSERT_TRUE(playUntil([&] { return blow.IsPlaying(); }, 60));
    // His place is noted while he is fighting. After the arrow and the lightning he must be
    // exactly there, neither pushed back nor walking on past a sentry who still stands.
    const float place = goblin.TimeDelta();
    goblin.Hit({.Zone = LegLeft});
    play(5);
    EXPECT_FALSE(blow.IsPlaying());
    EXPECT_TRUE(playUntil([&] { return blow.IsPlaying(); }, 180));
    goblin.OnElectricEffectStart(Anyway);
    play(20);
    EXPECT_FLOAT_EQ(goblin.TimeDelta(), place);
    EXPECT_TRUE(dwarf.object().active());
}

TEST_F(Guards, WhoBurnsLeavesTheSentryAndIsNotStruckFromAfar) {
    DwarfSentry& dwarf = sentry();
    GoblinBase& goblin = scout(0.6f);
    ASSERT_TRUE(playUntil([&] { return goblin.Speed() == 0; }, 60));
    goblin.OnFireEffect();
    // Health is read after the fire has caught him, so the later comparison covers just his way
    // back to 0.55, during which the sentry has to leave him alone.
    const int health = goblin.Health();
    ASSERT_TRUE(playUntil([&] { return goblin.TimeDelta() < 0.55f; }, 300));
    EXPECT_EQ(goblin.Health(), health);
    EXPECT_TRUE(dwarf.AnimationController->IdleEntry.IsPlaying());
}

TEST_F(Guards, ASentryShootsUntilHisCoalIsUsedUpAndThenTakesTenSeconds) {
    DwarfSentry& dwarf = sentry();
    BaseEnemy& orc = come(EnemyDatabase::ORC_NORMAL, 0.25f);
    auto shotsIn = [&](int frames) {
        int shots = 0;
        // A shot shows as a frame in which health has dropped: exchange hands back the old value
        // and stores the new one. From 100 to 70 counts once, and the next frame, 70 against 70,
        // counts nothing.
        for (int health = orc.Health(); frames--; engine::frame()) shots += std::exchange(health, orc.Health()) > orc.Health();
        return shots;
    };
    orc.StopMovement();
    // The three counts follow each other without a gap: 600 frames use up the coal, 240 pass
    // without a shot, and within 400 more he shoots again.
    EXPECT_EQ(shotsIn(600), 3);
    EXPECT_TRUE(dwarf.AnimationController->IdleEntry.IsPlaying());
    EXPECT_EQ(shotsIn(240), 0);
    EXPECT_GT(shotsIn(400), 0);
}

TEST_F(Guards, ASentryDiesOnceAndLetsEverybodyGo) {
    DwarfSentry& dwarf = sentry();
    BaseEnemy& goblin = scout(0.6f);
    ASSERT_TRUE(playUntil([&] { return goblin.Speed() == 0; }, 60));
    // The first blow of 20 doesn't kill him. Of the next two the sentry may die only once, or the
    // slot's decrease would go beyond 1.
    dwarf.OnDamage(20);
    EXPECT_EQ(slot->QualityDecrease, 0);
    for (int blow : {20, 20}) dwarf.OnDamage(blow);  // two in one frame
    EXPECT_EQ(slot->QualityDecrease, 1);
    // No frame has been played since the blows, so the goblin must be released within the damage
    // call itself.
    EXPECT_GT(goblin.Speed(), 0);
    EXPECT_TRUE(playUntil([&] { return !dwarf.object().active(); }, 400));
    EXPECT_GT(goblin.TimeDelta(), 0.8f);
}

TEST_F(Guards, ASentryRestsWhenTheLevelIsLost) {
    DwarfSentry& dwarf = sentry();
    BaseEnemy& orc = come(EnemyDatabase::ORC_NORMAL, 0.6f);
    ASSERT_TRUE(playUntil([&] { return orc.IsDamaged(); }, 200));
    game().EndCurrentGame(LevelEndType::Defeat);
    // The orc is still within reach and alive, so unchanged health from here on means that the
    // sentry has stopped by himself.
    const int health = orc.Health();
    play(120);
    EXPECT_EQ(orc.Health(), health);
    EXPECT_TRUE(dwarf.AnimationController->IdleEntry.IsPlaying());
}

TEST_F(Guards, EachKindMeetsTheSentryInItsOwnWay) {
    enum Way { Fights, Bursts, Passes };
    const std::pair<int, Way> kinds[] = {
        {EnemyDatabase::GOBLIN_WARRIOR, Fights}, {EnemyDatabase::GOBLIN_ELITE, Fights}, {EnemyDatabase::GOBLIN_ARCHER, Fights},
        {EnemyDatabase::ORC_NORMAL, Fights}, {EnemyDatabase::SKELETON_SCOUT, Fights}, {EnemyDatabase::SKELETON_THROWER, Fights},
        {EnemyDatabase::GOBLIN_BOMBER, Bursts}, {EnemyDatabase::GOBLIN_FAT, Bursts}, {EnemyDatabase::SKELETON_BOMBER, Bursts},
        {EnemyDatabase::RAVEN_GROUP, Passes}, {EnemyDatabase::VAMPIRE, Passes}};
    for (auto [kind, way] : kinds) {
        DwarfSentry& dwarf = sentry();
        BaseEnemy& enemy = come(kind, 0.57f);
        // An enemy's way is read from what becomes of it: it dies, it stands still, or it gets
        // beyond 0.72 and so past the sentry.
        playUntil([&] { return !enemy.IsAlive() || enemy.Speed() == 0 || enemy.TimeDelta() > 0.72f; }, 300);
        // Death is asked first, because a dead enemy may have no speed either and would pass for a
        // fighter.
        EXPECT_EQ(!enemy.IsAlive() ? Bursts : enemy.Speed() == 0 ? Fights : Passes, way) << enemy.object().name();
        if (enemy.IsAlive()) enemy.Die(LetsArrowsPass);
        // Each kind must meet a fresh sentry alone, so both are removed and get 30 frames to
        // disappear before the next round.
        engine::world().destroy(dwarf.object());
        play(30);
    }
}

}  // namespace
}  // namespace Mirk
