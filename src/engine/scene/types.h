/*
 * Declares the call that makes the scene's types known to Types.
 */
#pragma once
#include "engine/core/values.h"

namespace engine {
void describeScene(Types&);
}  // namespace engine
