// The whole game, as after its start, with real OpenGL but no window.
#pragma once
#include <benchmark/benchmark.h>
#include "engine/scene/scenes.h"
#include "engine/screen.h"
#include "startup/game.h"

namespace Mirk {

inline void start() {
    static bool done = false;
    if (std::exchange(done, true)) return;
    engine::setDataFolder("wexholt", "bench-data");
    engine::Game described = game();
    engine::openScreen(described.describe);
    described.beforeFirstScene();
    engine::scenes().setTable(described.scenes);
}

}  // namespace Mirk
