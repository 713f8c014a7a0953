// What a full battle costs in each frame. BattleFrame: 40 goblins on five lanes and 20 arrows in the air, without the picture.
// MixedFrame: enemies of all families, and fields, missiles and loose pieces beside them; DrawnFrame: the same until its picture
// stands, at 1280x720. TrapFrame and DrawnTrapFrame: a run of survival with a trap in each place, 10 enemies
// and 10 arrows. "memory" is how often a frame asks for any. SCREENSHOT=file writes what was drawn.
#include <epoxy/gl.h>
#include "allocations.h"
#include "battle/gamecontrol.h"
#include "battle/iphysicssystem.h"
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/lanes.h"
#include "battle/shooting/arrow.h"
#include "battle/tower/shooters.h"
#include "battle/traps/trapcontroller.h"
#include "content/tables/enemydatabase.h"
#include "economy/shop/equipment.h"
#include "enemies/baseenemy.h"
#include "enemies/fields/basefieldeffect.h"
#include "enemies/goblins/goblinminerrock.h"
#include "enemies/loosepart.h"
#include "engine/scene/world.h"
#include "persistence/profile/wexadatacontroller.h"
#include "started.h"

namespace Mirk {
namespace {

// Brings the battle back to 40 enemies and 20 arrows before a frame, so that each measured frame
// has the same load whatever died or landed in the one before.
void fill() {
    GameControl& game = *GameControl::Instance;
    // Static, so kinds, lanes and starting points go on where the last call stopped. Enemy 41 is
    // of kind 1 and starts at 0.11.
    static int next = 0;
    while (game.SpawnController->CurrentEnemies().size() < 40) {
        ++next;
        game.SpawnController->SpawnEnemy(next % 2, next % laneCount, 0.1f + 0.01f * float(next % 40));
    }
    // Enemies that have come far are set back to the beginning of their way and keep walking
    // there.
    for (auto& enemy : game.SpawnController->CurrentEnemies())
        if (enemy->TimeDelta() > 0.8f) enemy->SetPosition(0.1f);
    // Starts at the number of arrows in use and so adds only the missing ones: with 17 in the air
    // three are shot, each on the next lane.
    for (int i = int(ArrowManager::InUsedArrows().size()); i < 20; ++i)
        Arrow::Spawn(game.Shooter->ProjectileStartPosition(), ArrowType::Normal, game.PhysicsSystem->Force(), i % laneCount);
}

void BattleFrame(benchmark::State& state) {
    start();
    WexaDataController::CompleteAllTutorials();
    engine::scenes().loadOnly("Level1");
    // Lets the level get going before anything is measured; after that its own spawning stops, so
    // that only fill decides how many enemies there are.
    for (int i = 0; i < 150; ++i) engine::frame(engine::Draw::No);
    GameControl::Instance->SpawnController->StopSpawning();
    for (auto _ : state) {
        // Filling up is not part of a frame, so the clock stands still meanwhile.
        state.PauseTiming();
        fill();
        state.ResumeTiming();
        engine::frame(engine::Draw::No);
    }
    engine::scenes().clear();
}
BENCHMARK(BattleFrame)->Unit(benchmark::kMillisecond)->MinTime(2);

// ---- everything at once

template <class T> int awake() {
    // One vector for each T, kept between calls: once it has grown, counting needs no new memory.
    static std::vector<T*> found;
    found.clear();
    engine::world().findAllActive(found);
    return int(found.size());
}
vec3 onLane(int lane, float away) { return LaneRotation(lane) * vec3(-away, 0, 0); }

// Tops up each sort of thing by itself: enemies, arrows, fields and rocks. All but the arrows
// share one running number, which picks kind, lane and distance.
void fillWithAll() {
    using Kinds = EnemyDatabase;
    constexpr int kinds[] = {Kinds::GOBLIN_SCOUT, Kinds::GOBLIN_WARRIOR, Kinds::GOBLIN_PHALANX, Kinds::GOBLIN_ARCHER, Kinds::GOBLIN_FAT,
                             Kinds::ORC_NORMAL, Kinds::SKELETON_SCOUT, Kinds::SKELETON_WARRIOR, Kinds::RAVEN_GROUP, Kinds::VAMPIRE};
    GameControl& game = *GameControl::Instance;
    static int next = 0;
    while (game.SpawnController->CurrentEnemies().size() < 40) {
        ++next;
        // The ten kinds take turns. Ten is a multiple of the five lanes, so a kind always comes on
        // the same lane: the first and the sixth on lane 0, the second and the seventh on lane 1.
        game.SpawnController->SpawnEnemy(kinds[size_t(next) % std::size(kinds)], next % laneCount, 0.2f + 0.01f * float(next % 40));
    }
    // Flying enemies are left where they are; only those on foot are set back.
    for (auto& enemy : game.SpawnController->CurrentEnemies())
        if (enemy->TimeDelta() > 0.65f && !enemy->IsFlying()) enemy->SetPosition(0.2f);
    for (int i = int(ArrowManager::InUsedArrows().size()); i < 20; ++i)
        Arrow::Spawn(game.Shooter->ProjectileStartPosition(), ArrowType::Normal, game.PhysicsSystem->Force(), i % laneCount);
    constexpr ArrowType fields[] = {ArrowType::Fire, ArrowType::Electric, ArrowType::Frozen};
    // The fields lie 9 to 20 away from the centre. With next at 14 the field is a frozen one at
    // distance 11.
    for (int i = awake<BaseFieldEffect>(); i < 10; ++i, ++next) BaseFieldEffect::Spawn(fields[next % 3], onLane(next % laneCount, 9 + float(next % 12)), next % laneCount);
    static int frames = 0;  // one after the other: two rocks at once would kill the archer
    // The count goes up with each call, not with each frame. fillUp calls this function twice, so
    // a rock comes every fourth frame at most.
    if (++frames % 8 == 0 && awake<GoblinArcherArrow>() < 10) ++next, GoblinMinerRock::Throw("Enemies/GoblinMinerRock", onLane(next % laneCount, 16) + vec3(0, 3, 0), next % laneCount);
}
int loosePieces() {
    static std::vector<LoosePart*> parts;
    parts.clear();
    engine::world().findAllActive(parts);
    // A part that still has a parent belongs to a whole figure; only those without one are loose.
    return int(std::ranges::count_if(parts, [](auto* part) { return !part->object().parent(); }));
}
void blowApartUntilPiecesLie() {
    // Walks over a copy, because an explosion may take enemies out of the controller's list while
    // the loop is running.
    for (auto& enemy : std::vector(GameControl::Instance->SpawnController->CurrentEnemies().begin(), GameControl::Instance->SpawnController->CurrentEnemies().end())) {
        // Asked again before each enemy, so no more are blown up than it takes to reach 30 pieces;
        // the last one may carry the number beyond that.
        if (loosePieces() >= 30) return;
        if (enemy && enemy->IsAlive()) enemy->OnExplosion(enemy->transform().position(), 300, Anyway);
    }
}

// Shared by MixedFrame and DrawnFrame, which differ only in whether the picture is drawn.
void playAll(benchmark::State& state, engine::Draw draw) {
    start();
    WexaDataController::CompleteAllTutorials();
    std::ranges::fill(Shooters::Instance().HPs, 1'000'000);  // nobody else could bear all of that
    engine::scenes().loadOnly("Level1");
    for (int i = 0; i < 150; ++i) engine::frame(engine::Draw::No);
    GameControl::Instance->SpawnController->StopSpawning();
    auto frame = [&] {
        engine::frame(draw);
        // OpenGL works on after its calls have returned; glFinish waits for it, so the time
        // reaches to the finished picture.
        if (draw == engine::Draw::Yes) glFinish();
    };
    // The second filling replaces the enemies that were just blown apart, so the frame has both
    // its full number of enemies and the pieces.
    auto fillUp = [] {
        fillWithAll();
        blowApartUntilPiecesLie();
        fillWithAll();
    };
    // 600 unmeasured frames let pools and lists grow to their working size, so that the count of
    // allocations shows the steady state and not the start.
    for (int i = 0; i < 600; ++i) fillUp(), frame();
    long asked = 0;
    for (auto _ : state) {
        state.PauseTiming();
        fillUp();
        // Read after the filling, which asks for memory as well; only what the frame itself asks
        // for is added up.
        long before = allocations;
        state.ResumeTiming();
        frame();
        asked += allocations - before;
    }
    // A level that is over would leave little to do in a frame, so its figures are reported as an
    // error rather than as a fast result.
    if (!GameControl::Instance->IsPlaying()) state.SkipWithError("the level has ended");
    state.counters["memory"] = benchmark::Counter(double(asked), benchmark::Counter::kAvgIterations);
    // Taken before the scenes are cleared, while the last frame still stands.
    if (const char* file = std::getenv("SCREENSHOT"); file && draw == engine::Draw::Yes) engine::renderer().screenshot(file);
    engine::scenes().clear();
}
void MixedFrame(benchmark::State& state) { playAll(state, engine::Draw::No); }
BENCHMARK(MixedFrame)->Unit(benchmark::kMillisecond)->MinTime(2);
void DrawnFrame(benchmark::State& state) { playAll(state, engine::Draw::Yes); }
BENCHMARK(DrawnFrame)->Unit(benchmark::kMillisecond)->UseRealTime()->MinTime(2);

// ---- all traps at work

void playWithTraps(benchmark::State& state, engine::Draw draw) {
    start();
    std::ranges::fill(Shooters::Instance().HPs, 1'000'000);
    // Enough of each trap to fill every place.
    for (auto& upgrades : WexaDataController::TrapUpgrades()) upgrades->Quantity = 99;
    // Set before the level is loaded and taken back at the end, because it is static and would
    // otherwise hold for the benchmarks that follow.
    WexaDataController::IsSurvivalMode = true;
    engine::scenes().loadOnly("Level1");
    for (int i = 0; i < 150; ++i) engine::frame(engine::Draw::No);
    GameControl& game = *GameControl::Instance;
    TrapController& traps = *game.TrapController;
    int laid = 0;
    // Places for sentries get a sentry; the others go through the kinds numbered below SENTRY in
    // turn. The turn moves on with what Put returns, so a place that adds nothing leaves its kind
    // to the next one.
    for (auto& place : traps.Traps()) laid += traps.Put(*place, place->SentryOnly ? TrapDatabase::SENTRY : laid % TrapDatabase::SENTRY);
    traps.OnPlacementFinished();
    // A second run of frames after the placement is closed, so that the measurement begins with
    // the fight under way.
    for (int i = 0; i < 150; ++i) engine::frame(engine::Draw::No);
    game.SpawnController->StopSpawning();
    int next = 0;
    long asked = 0;
    for (auto _ : state) {
        state.PauseTiming();
        // Done in each round outside the clock, so that the traps do not run out during a long
        // measurement.
        traps.Refill();
        while (game.SpawnController->CurrentEnemies().size() < 10) ++next, game.SpawnController->SpawnEnemy(next % 2, next % laneCount, 0.2f + 0.02f * float(next % 20));
        for (int i = int(ArrowManager::InUsedArrows().size()); i < 10; ++i)
            Arrow::Spawn(game.Shooter->ProjectileStartPosition(), ArrowType::Normal, game.PhysicsSystem->Force(), i % laneCount);
        // Taken after enemies and arrows have been added, so their allocations do not count as the
        // frame's.
        const long before = allocations;
        state.ResumeTiming();
        engine::frame(draw);
        if (draw == engine::Draw::Yes) glFinish();
        asked += allocations - before;
    }
    if (!game.IsPlaying()) state.SkipWithError("the level has ended");
    state.counters["memory"] = benchmark::Counter(double(asked), benchmark::Counter::kAvgIterations);
    // Shows how many traps were really laid, without which the times of two runs could not be
    // compared.
    state.counters["traps"] = laid;
    if (const char* file = std::getenv("SCREENSHOT"); file && draw == engine::Draw::Yes) engine::renderer().screenshot(file);
    engine::scenes().clear();
    WexaDataController::IsSurvivalMode = false;
}
void TrapFrame(benchmark::State& state) { playWithTraps(state, engine::Draw::No); }
BENCHMARK(TrapFrame)->Unit(benchmark::kMillisecond)->MinTime(2);
void DrawnTrapFrame(benchmark::State& state) { playWithTraps(state, engine::Draw::Yes); }
BENCHMARK(DrawnTrapFrame)->Unit(benchmark::kMillisecond)->UseRealTime()->MinTime(2);

}  // namespace
}  // namespace Mirk
