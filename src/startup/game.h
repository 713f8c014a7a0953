// The game as the engine sees it: its scenes, its types, and what runs at its start.
#pragma once
#include "engine/engine.h"

namespace Mirk {
engine::Game game();
}
