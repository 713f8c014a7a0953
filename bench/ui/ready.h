// All that screens are made of, and real OpenGL without a window.
#pragma once
#include <benchmark/benchmark.h>
#include "app/types.h"
#include "content/types.h"
#include "engine/scene/scenes.h"
#include "engine/scene/template.h"
#include "engine/screen.h"
#include "persistence/records/types.h"
#include "ui/types.h"

namespace Mirk {

inline void ready() {
    engine::setDataFolder("wexholt", "bench-data");
    engine::openScreen([](engine::Types& types) {
        static bool once = false;
        if (std::exchange(once, true)) return;
        describeApp(types);
        describeRecords(types);
        describeContent(types);
        describeGui(types);
    });
}

}  // namespace Mirk
