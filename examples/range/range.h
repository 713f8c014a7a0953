// The range: a small scene that is played with the engine alone, without any of the game. It shows that the engine layer
// carries a game, and is a place to try things. Start it with  ./play --scene range
#pragma once
#include "engine/engine.h"

namespace range {
engine::Game game();
}
