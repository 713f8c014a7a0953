// What a full battle costs in each frame without its picture: 40 goblins on five lanes, 20 arrows in the air.
#include "battle/gamecontrol.h"
#include "battle/iphysicssystem.h"
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/lanes.h"
#include "battle/shooting/arrow.h"
#include "economy/shop/equipment.h"
#include "enemies/baseenemy.h"
#include "persistence/profile/wexadatacontroller.h"
#include "started.h"

namespace Mirk {
namespace {

void fill() {
    GameControl& game = *GameControl::Instance;
    static int next = 0;
    while (game.SpawnController->CurrentEnemies().size() < 40) {
        ++next;
        game.SpawnController->SpawnEnemy(next % 2, next % laneCount, 0.1f + 0.01f * float(next % 40));
    }
    for (auto& enemy : game.SpawnController->CurrentEnemies())
        if (enemy->TimeDelta() > 0.8f) enemy->SetPosition(0.1f);
    for (int i = int(ArrowManager::InUsedArrows().size()); i < 20; ++i)
        Arrow::Spawn(game.Shooter->ProjectileStartPosition(), ArrowType::Normal, game.PhysicsSystem->Force(), i % laneCount);
}

void BattleFrame(benchmark::State& state) {
    start();
    WexaDataController::StartNewLevel();  // the very first play would stand still behind a question
    engine::scenes().loadOnly("Level1");
    for (int i = 0; i < 150; ++i) engine::frame(engine::Draw::No);
    GameControl::Instance->SpawnController->StopSpawning();
    for (auto _ : state) {
        state.PauseTiming();
        fill();
        state.ResumeTiming();
        engine::frame(engine::Draw::No);
    }
    engine::scenes().clear();
}
BENCHMARK(BattleFrame)->Unit(benchmark::kMillisecond)->MinTime(2);

}  // namespace
}  // namespace Mirk
