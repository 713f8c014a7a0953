// Everything above the engine lives in the one namespace Mirk, which sees the engine's names too.
// Helpers are free functions: Find(list, ...), SetAlpha(colour, 0.5f). Where a name would not say enough alone, its family
// stands before it: FileHelper::ReadAllText(...), RandomExtension::Percentage(...).
#pragma once
#include "engine/core/random.h"
#include "engine/core/time.h"

namespace Mirk {
using namespace engine;
using engine::random;  // the C library has functions of these names
using engine::time;
}  // namespace Mirk
