// How goblins take what befalls them.
#include "battle/ispawncontroller.h"
#include "battle/ishooter.h"
#include "battle/level/scenemanager.h"
#include "battle/shooting/arrow.h"
#include "battle/tower/tower.h"
#include "content/tables/enemydatabase.h"
#include "content/tables/pathdatabase.h"
#include "devtools/animationrecorder.h"
#include "enemies/effects/dandelion.h"
#include "enemies/effects/passingparticles.h"
#include "enemies/goblins/scarecrow.h"
#include "enemies/hitevent.h"
#include "engine/animation/animation.h"
#include "engine/physics/rigidbody.h"
#include "engine/render/particlesystem.h"
#include "engine/render/skinnedrenderer.h"
#include "engine/scene/world.h"
#include "game/battle/battletest.h"

namespace Mirk {
namespace {

using enum HitTypeEnum;

// Strikes goblins on lane 2 zone by zone and follows what comes of it: stumbling, lost shields and
// armour, states that put death off, climbing, corpses, effects and mission counts. Most blows are
// given straight to the goblin, without an arrow in flight, so the tests don't depend on aim.
// Death has two steps: he stops being alive, and later, when his clip or his body's time is over,
// his object becomes inactive; many tests wait for the second step, too. The fixture sets the
// paces of scout and warrior and stops the spawning, so that speeds can be compared.
struct Goblins : BattleTest {
    Goblins() {
        setPace(EnemyDatabase::GOBLIN_SCOUT, 11, 11);
        setPace(EnemyDatabase::GOBLIN_WARRIOR, 10, 8);
        play(140);
        game().SpawnController->StopSpawning();
    }
    static GoblinBase& come(int kind, float progress = 0.4f) {
        auto& goblin = static_cast<GoblinBase&>(*game().SpawnController->SpawnEnemy(kind, 2, progress));
        play(20);  // it has been seen
        return goblin;
    }
    // A hit zone is a child of the piece it covers, such as a head or a shield. A piece that has
    // come off keeps its zone but has no parent itself, and that is how the tests recognise it.
    static SceneObject& piece(GoblinBase& goblin, HitTypeEnum zone) { return *goblin.GetHitEvent(zone)->object().parent(); }
};

TEST_F(Goblins, StumbleAndRunOn) {
    GoblinBase& scout = come(EnemyDatabase::GOBLIN_SCOUT);
    // Kept from before the first blow, to compare his limp with.
    float run = scout.Speed();
    EXPECT_GT(run, 0);
    scout.Hit({.Zone = LegLeft});
    EXPECT_EQ(scout.Speed(), 0);
    EXPECT_TRUE(playUntil([&] { return scout.Speed() > 0; }, 300));
    scout.Hit({.Zone = Chest});
    EXPECT_TRUE(playUntil([&] { return scout.Speed() > 0; }, 300));
    EXPECT_LT(scout.Speed(), run);  // it limps
    EXPECT_FALSE(scout.Hit({.Zone = Head, .Arrow = ArrowType::Fire}));
    scout.Hit({.Zone = Head});
    EXPECT_FALSE(scout.IsAlive());
    EXPECT_TRUE(playUntil([&] { return !scout.object().active(); }, 300));  // its corpse goes, too
}

// Where a head will be, as it nods along the lane: the kill camera rests on it.
TEST_F(Goblins, CanBeAimedAtAhead) {
    GoblinBase& scout = come(EnemyDatabase::GOBLIN_SCOUT);
    play(30);
    auto head = [&] { return scout.GetHitTransform(Head, false)->position(); };
    // The call below foretells the way of the goblin without the height of his head, so we add
    // what lies between the two now.
    const vec3 offset = head() - scout.transform().position();
    // The times are a tenth of a second apart, which is the 6 frames played before each
    // comparison: the last place is checked after 24 frames, at 0.4.
    const float times[] = {0.1f, 0.2f, 0.3f, 0.4f};
    std::array<vec3, 4> places;
    ASSERT_TRUE(scout.PositionsSampledAtTimeDelta(times, Head, places));
    for (vec3 place : places) {
        play(6);
        EXPECT_LT(glm::distance(place + offset, head()), 0.12f);
    }
    scout.Hit({.Zone = Chest});
    EXPECT_FALSE(scout.PositionsSampledAtTimeDelta(times, Head, places));  // it has lost its step
}

TEST_F(Goblins, LoseTheirShieldsForGood) {
    GoblinBase& warrior = come(EnemyDatabase::GOBLIN_WARRIOR);
    Ref<SceneObject> shield = &piece(warrior, Shield);
    // His pace with the shield. Without it he must become faster, as the last lines check.
    float walk = warrior.Speed();
    EXPECT_FALSE(warrior.IsDamaged());
    Arrow& arrow = *Arrow::Spawn({0, 9, 0}, ArrowType::Normal, {-18, 0, 0}, 2);
    arrow.object().setParent(&warrior.GetHitEvent(Shield)->object());  // it sticks there
    // Each blow takes one from the shield. With a health of 2 the loop would run twice, and the
    // shield must still hang on him before the second blow and be off after it.
    for (int left = warrior.ShieldHealth(); left > 0; --left) {
        EXPECT_TRUE(shield->parent());
        EXPECT_FALSE(warrior.Hit({.Zone = Shield}));
    }
    EXPECT_FALSE(shield->parent());
    // The arrow has passed from the zone to the shield itself, since the zone is switched off with
    // the shield's fall and the arrow should fly along with the wood.
    EXPECT_EQ(arrow.object().parent(), shield.get());
    EXPECT_GT(shield->get<RigidBody>()->velocity().y, 5);
    // The blow that breaks the shield doesn't go through to him.
    EXPECT_EQ(warrior.Health(), warrior.Properties().HP);
    EXPECT_TRUE(warrior.IsDamaged());
    EXPECT_FALSE(shield->get<RigidBody>()->kinematic());
    EXPECT_FALSE(warrior.GetCollider(Shield)->object().active());  // it covers nobody any more
    warrior.DieShield(Unfelt);                                       // lightning breaks what is broken already
    EXPECT_LE(warrior.ShieldHealth(), 0);
    EXPECT_TRUE(playUntil([&] { return warrior.Speed() > walk; }, 300));
    EXPECT_TRUE(playUntil([&] { return shield->get<RigidBody>()->kinematic(); }, 200));  // it has come to rest
    EXPECT_TRUE(playUntil([&] { return !shield->active(); }, 400));
}

// A fall is noted down, and played again on something else it looks the same.
TEST_F(Goblins, LetTheirShieldsFallAgain) {
    GoblinBase& warrior = come(EnemyDatabase::GOBLIN_WARRIOR);
    Transform& shield = piece(warrior, Shield).transform();
    warrior.DieShield(Unfelt);
    // Begun after the shield has come off, so that its way is noted as that of a free object and
    // not as one on an arm.
    AnimationRecorder recorder(shield.object());
    std::vector<vec3> way;
    for (int i = 0; i < 60; ++i) {
        play(1);
        recorder.Record();
        way.push_back(shield.position());
    }
    Asset<Clip> fall = recorder.StopRecord();
    // 60 frames make one second.
    EXPECT_NEAR(fall->length(), 1, 0.05f);

    // A bare object without a body: whatever moves it comes from the clip, and not from physics.
    auto& again = world().create("Again").add<Animation>();
    again.addClip(fall, "fall");
    again.play("fall");
    // Five frames fewer than were noted, so that the comparison stays clear of the clip's end.
    for (int i = 0; i < 55; ++i) {
        play(1);
        EXPECT_LT(glm::distance(again.transform().position(), way[size_t(i)]), 0.3f) << i;
    }
}

TEST_F(Goblins, InArmourAreSafeUntilItFallsOff) {
    GoblinBase& elite = come(EnemyDatabase::GOBLIN_ELITE);
    for (HitTypeEnum zone : {HeadShield, ChestShield}) {
        EXPECT_TRUE(elite.GetCollider(zone)->object().active());
        // One blow is enough for a piece of armour, and it costs him no health.
        elite.Hit({.Zone = zone});
        EXPECT_FALSE(elite.GetCollider(zone)->object().active());
        EXPECT_FALSE(piece(elite, zone).parent());
    }
    EXPECT_EQ(elite.Health(), elite.Properties().HP);
}

TEST_F(Goblins, WalkOnBehindGreatShieldsAndDropThemToClimb) {
    GoblinBase& phalanx = come(EnemyDatabase::GOBLIN_PHALANX, 0.9f);
    // Looked up while they are still part of the shield: later they have no parent, and a search
    // from the shield wouldn't find them.
    Ref<SceneObject> boards = piece(phalanx, Shield).find("ShieldBoards");
    EXPECT_FALSE(boards->active());
    phalanx.Hit({.Zone = Shield});
    // Other goblins stop for a blow; he doesn't break his step.
    EXPECT_GT(phalanx.Speed(), 0);
    EXPECT_TRUE(playUntil([&] { return phalanx.CurrentAction == BaseEnemy::ActionEnum::Climbing; }, 600));
    // One blow hasn't beaten the shield down: he gives it up himself in order to climb.
    EXPECT_LE(phalanx.ShieldHealth(), 0);
    EXPECT_FALSE(boards->parent());  // it flew to pieces
    EXPECT_TRUE(boards->active());
    EXPECT_EQ(game().Shooter->Tower().EnemiesOnTower().size(), 1u);
}

TEST_F(Goblins, OfStrawStandStillAndTakeAllArrows) {
    auto& scarecrow = static_cast<ScareCrow&>(come(EnemyDatabase::SCARE_CROW));
    // Compared exactly later on, since even a small step would be wrong for one who stands.
    float place = scarecrow.TimeDelta();
    EXPECT_TRUE(scarecrow.Hit({.Zone = Chest, .Arrow = ArrowType::Fire}));
    play(60);
    EXPECT_EQ(scarecrow.TimeDelta(), place);
    while (scarecrow.IsAlive()) scarecrow.Hit({.Zone = Head});
    play(60);
    EXPECT_TRUE(scarecrow.object().active());
    EXPECT_EQ(scarecrow.HitCounter(), 3);  // as many as its health: lessons rely on it
}

TEST_F(Goblins, RunHomeWhenTheyBurn) {
    // Close to the wood, so that his way home fits into the frames allowed.
    GoblinBase& scout = come(EnemyDatabase::GOBLIN_SCOUT, 0.1f);
    int killed = game().SpawnController->EnemiesFinished();
    scout.OnFireEffect();
    EXPECT_TRUE(playUntil([&] { return scout.Speed() < 0; }, 200));
    EXPECT_TRUE(playUntil([&] { return !scout.object().active(); }, 600));
    // Whoever has run home is counted as finished like one who was shot. Without that, a count of
    // those still to come would never run out.
    EXPECT_EQ(game().SpawnController->EnemiesFinished(), killed + 1);
}

TEST_F(Goblins, ThrowChipsWhereNobodyWantsToSeeBlood) {
    GoblinBase& scout = come(EnemyDatabase::GOBLIN_SCOUT);
    for (auto [blood, effect] : {std::pair{false, "Chips"}, {true, "Blood"}}) {
        Profile::SetBloodMode(blood);
        scout.Hit({.Zone = LegLeft, .Blood = {-9, 1, 0}});
        std::vector<PassingParticles*> seen;
        engine::world().findAllActive(seen);
        ASSERT_EQ(seen.size(), 1u);
        EXPECT_EQ(seen[0]->object().name(), effect);
        // He stands on the side of negative x, so a spray that points to -1 goes outward.
        EXPECT_NEAR((seen[0]->transform().rotation() * vec3(1, 0, 0)).x, -1, 0.01f);  // away from the tower
        // Otherwise the chips would still be there in the second round, and two effects would be
        // found instead of one.
        seen[0]->Despawn();
    }
}

TEST_F(Goblins, ThrowGoldWhenTheirHeadIsHit) {
    GoblinBase& scout = come(EnemyDatabase::GOBLIN_SCOUT);
    engine::time.scale = 0;  // as good as that while the view turns away
    // The chest comes first because it must leave nothing: after the head, its burst would still
    // hang there, as the clock stands.
    for (auto [zone, bursts] : {std::pair{Chest, 0u}, {Head, 1u}}) {
        scout.GetHitEvent(zone)->OnArrowEffect({-9, 1, 0});
        play(2);
        std::vector<PassingParticles*> seen;
        engine::world().findAllActive(seen);
        ASSERT_EQ(seen.size(), bursts);
        for (auto* burst : seen) EXPECT_GT(burst->object().find("Gold")->get<engine::ParticleSystem>()->count(), 10);
    }
    engine::time.scale = 1;
}

// Our lanes are flat; this one rises by 30 degrees to the tower. Whoever falls there lies along it.
TEST_F(Goblins, LieAlongTheSlope) {
    auto& lane = PathDatabase::Instance().LevelPathwayses[0].Path3;
    // A real copy, as auto drops the reference. The table is shared by the whole program, so the
    // lane must be flat again for the tests that follow.
    const auto flat = lane;
    // The further out, the lower: a point 10 away sinks by 10 * tan 30°, which is about 5.77, and
    // the foot of the tower stays where it was. This has to be done before the goblin is spawned.
    for (vec3& point : lane) point.y -= std::hypot(point.x, point.z) * std::tan(30 * radians);
    GoblinBase& scout = come(EnemyDatabase::GOBLIN_SCOUT);
    scout.Hit({.Zone = Head});
    play(40);
    // His x axis points to the tower and so up the slope, and its y is the sine of 30 degrees,
    // 0.5.
    EXPECT_NEAR((scout.transform().rotation() * vec3(1, 0, 0)).y, 0.5f, 0.01f);
    lane = flat;
}

// Missions count each kind and each place by itself.
TEST_F(Goblins, CountForMissions) {
    using namespace AchievementCategoryType;
    auto counted = [](ID4 what) {
        // A category that has not been counted yet has no entry, which stands for zero.
        auto* count = Profile::AchievementTypeCount().Find(int32_t(what));
        return count ? *count : 0;
    };
    GoblinBase& scout = come(EnemyDatabase::GOBLIN_SCOUT);
    Arrow& arrow = *Arrow::Spawn({0, 9, 0}, ArrowType::Normal, {-18, 0, 0}, 2);
    scout.GetHitEvent(LegRight)->OnArrowHit(arrow);
    scout.GetHitEvent(Head)->OnArrowHit(arrow);
    EXPECT_FALSE(scout.IsAlive());
    scout.Die(StopsArrows);  // once is enough
    // Two hits count once each for their place and both together for Hit_Enemy. The second Die()
    // must not turn the one kill into two.
    EXPECT_EQ(std::tuple(counted(Hit_Enemy_Leg), counted(Hit_Enemy_Head), counted(Hit_Enemy)), std::tuple(1, 1, 2));
    EXPECT_EQ(std::tuple(counted(Kill_Goblin_Scout), counted(Kill_Goblin_Warrior), counted(Kill)), std::tuple(1, 0, 1));
}

// The ice goes before it has closed, and the one in it was dead already: it falls all the same, and its body goes.
TEST_F(Goblins, FallWhenTheyThaw) {
    GoblinBase& scout = come(EnemyDatabase::GOBLIN_SCOUT);
    scout.OnElectricEffectStart(IfFree);
    // Under lightning this blow doesn't kill him yet: his death waits for the end of the state, as
    // in DieWhenTheirStateEnds. The ice then takes the place of the lightning, and that death must
    // not be forgotten.
    scout.Hit({.Zone = Head});
    scout.OnFrozenEffectStart();
    play(20);
    // Below 1 the ice has not closed over him, so the thaw comes in the middle of its growing.
    EXPECT_LT(scout.object().getInChildren<SkinnedRenderer>()->material().number("_Level"), 1);
    scout.OnFrozenEffectEnd();
    EXPECT_FALSE(scout.IsAlive());
    EXPECT_TRUE(playUntil([&] { return !scout.object().active(); }, 300));
}

// In a leap one blow is enough. Who has landed lies on the ground as others do, and whoever is stiff with ice in the air goes, too.
TEST_F(Goblins, AreEasyPreyInALeap) {
    GoblinBase &landed = come(EnemyDatabase::GOBLIN_SCOUT), &shocked = come(EnemyDatabase::GOBLIN_ELITE), &stiff = come(EnemyDatabase::GOBLIN_SCOUT);
    // All three leap, and two of them land. The stiff one gets no OnJumpEnd, so he is hit while
    // his leap still lasts.
    for (GoblinBase* goblin : {&landed, &shocked, &stiff}) goblin->OnJumpStart();
    shocked.OnElectricEffectStart(IfFree);
    stiff.OnFrozenEffectStart();
    play(30);
    landed.OnJumpEnd(), shocked.OnJumpEnd();
    play(5);
    // The leg is chosen because a blow there doesn't kill a scout who runs.
    for (GoblinBase* goblin : {&landed, &shocked, &stiff}) EXPECT_TRUE(goblin->Hit({.Zone = LegLeft}));
    // Lightning puts off his death, so it has to end before we can look for him among the dead.
    shocked.OnElectricEffectEnd();
    play(40);
    for (GoblinBase* goblin : {&landed, &shocked}) {
        EXPECT_FALSE(goblin->IsAlive());
        EXPECT_NEAR(goblin->transform().position().y, 0, 0.01f);
    }
    EXPECT_TRUE(playUntil([&] { return !landed.object().active() && !shocked.object().active() && !stiff.object().active(); }, 400));
}

// Whoever vanishes leaves a flower on the ground; not up on the tower, where nothing grows.
TEST_F(Goblins, LeaveFlowers) {
    // Counts the active ones, so a flower that has withered and been put away is gone for the
    // test.
    auto flowers = [] {
        std::vector<Dandelion*> found;
        engine::world().findAllActive(found);
        return found.size();
    };
    GoblinBase& scout = come(EnemyDatabase::GOBLIN_SCOUT);
    GoblinBase& climber = come(EnemyDatabase::GOBLIN_SCOUT);
    scout.KillByLightning();
    EXPECT_EQ(flowers(), 1u);
    // As high as the archer's arrows start, and thus no place for a flower: the count must stay at
    // one.
    climber.transform().setPosition({0, 9, 0});
    climber.KillByLightning();
    EXPECT_EQ(flowers(), 1u);
    // 4200 frames are 70 seconds, so a flower may stand for about a minute before it goes.
    EXPECT_TRUE(playUntil([&] { return !flowers(); }, 70 * 60));
    SceneManager::Instance->PathIndexToUse = 3;  // among graves
    GoblinBase& other = come(EnemyDatabase::GOBLIN_SCOUT);
    other.KillByLightning();
    EXPECT_EQ(std::pair(flowers(), bool(engine::world().find("Candle"))), std::pair(size_t(1), true));
}

// A blow that would kill finds them under lightning: they die when it is over.
TEST_F(Goblins, DieWhenTheirStateEnds) {
    GoblinBase& scout = come(EnemyDatabase::GOBLIN_SCOUT);
    scout.OnElectricEffectStart(IfFree);
    scout.Hit({.Zone = Head});
    EXPECT_TRUE(scout.IsAlive());
    // The blow is remembered and carried out by the end of the effect. If it were lost, a goblin
    // in lightning couldn't be killed by a head shot.
    scout.OnElectricEffectEnd();
    EXPECT_FALSE(scout.IsAlive());
}

// Who hangs on the tower counts as long as he lives, and keeps his hold until then.
TEST_F(Goblins, HangOnToTheTowerUntilTheyDie) {
    Tower& tower = game().Shooter->Tower();
    GoblinBase &first = come(EnemyDatabase::GOBLIN_SCOUT, 0.999f), &second = come(EnemyDatabase::GOBLIN_WARRIOR, 0.97f);
    // Being counted comes before hanging still, so we also wait for the second one's idle clip,
    // which shows that he holds the second place.
    EXPECT_TRUE(playUntil([&] { return tower.EnemiesOnTower().size() == 2 && second.AnimationController->Tower2IdleEntry.IsPlaying(); }, 400));
    first.Hit({.Zone = LegLeft});
    // Long enough for a stumble to show: on the tower a blow on the leg must not make him let go.
    play(60);
    EXPECT_TRUE(first.AnimationController->Tower1IdleEntry.IsPlaying());
    first.Hit({.Zone = Head});
    EXPECT_EQ(tower.EnemiesOnTower().size(), 1u);
    GoblinBase& third = come(EnemyDatabase::GOBLIN_SCOUT, 0.999f);
    // The dead one's place is free at once, even while his body is still there. The newcomer takes
    // it, and the second one keeps his own instead of moving up.
    EXPECT_EQ(std::pair(third.TowerPlace, second.TowerPlace), std::pair(0, 1));
    EXPECT_TRUE(playUntil([&] { return !first.object().active(); }, 300));
    // Far more than the tower can bear. Nobody touches the two, so their death has to come from
    // its fall.
    tower.OnDamage(1000, TowerDestroyTypeEnum::Orc);  // it is crushed under them
    EXPECT_FALSE(second.IsAlive() || third.IsAlive());
    EXPECT_TRUE(playUntil([&] { return !second.object().active() && !third.object().active(); }, 300));
}

// Clips carry a part of the rules: without these calls bodies would stay for ever, and nobody would ever lose.
TEST_F(Goblins, HaveAllCallsInTheirClips) {
    struct Needed {
        // A pointer to a member, so that one table serves for the clips of each kind of goblin.
        AnimationEntry GoblinBaseAnimation::*clip;
        const char* call;
    };
    using Clips = GoblinBaseAnimation;
    constexpr Needed needed[] = {
        {&Clips::RunEntry, "OnFootStep"}, {&Clips::RunInjuredEntry, "OnFootStep"}, {&Clips::ShieldWalkEntry, "OnFootStep"},
        {&Clips::FlyDeathEntry, "DestroyEnemy"}, {&Clips::TarSlideEntry, "DestroyEnemy"},
        {&Clips::Tower1BurnEntry, "DestroyEnemy"}, {&Clips::Tower2BurnEntry, "DestroyEnemy"},
        {&Clips::Tower1BurnEntry, "OnTurnBlack"}, {&Clips::Tower2BurnEntry, "OnTurnBlack"},
        {&Clips::Tower3Entry, "OnShooterKill"}, {&Clips::AttackDwarfSentry, "OnEnemyHitsSentry"}};
    for (int kind = 0; kind < EnemyDatabase::kinds; ++kind) {
        auto* goblin = dynamic_cast<GoblinBase*>(game().SpawnController->SpawnEnemy(kind, 2, 0.4f));
        // Kinds that are no goblins give a null pointer. Scarecrows are goblins by type, but
        // neither run nor climb, so they need none of these calls.
        if (!goblin || dynamic_cast<ScareCrow*>(goblin)) continue;
        GoblinBaseAnimation& clips = *goblin->AnimationController;
        for (auto [entry, call] : needed) {
            // The entry tells which clip this kind uses, so a kind with a clip of its own is
            // checked by that one.
            const std::string& name = (clips.*entry).CurrentAnimName();
            AnimationState* state = clips.AnimationComponent->state(name);
            // This stops the test, unlike the check below, because the state is used right after
            // it.
            ASSERT_TRUE(state) << goblin->object().name() << " has no clip " << name;
            auto& events = state->clip().events();
            EXPECT_TRUE(std::any_of(events.begin(), events.end(), [call = call](auto& event) { return event.action == call; }))
                << goblin->object().name() << ": " << name << " doesn't call " << call;
        }
    }
}

}  // namespace
}  // namespace Mirk
