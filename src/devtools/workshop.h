// The game as the workshop starts it: the same scenes and types, and with them those of the tools.
#pragma once
#include "engine/engine.h"

namespace Mirk {
engine::Game workshop();
}  // namespace Mirk
