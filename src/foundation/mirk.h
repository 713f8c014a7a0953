// Everything above the engine lives in the one namespace Mirk, which sees the engine's names too.
// What acts on a value is a free function beside it: Find(list, ...), SetAlpha(colour, 0.5f). Helpers without such a
// value stand together under a name of their own: MathfHelper::Herp(...), FileHelper::ReadAllText(...).
#pragma once
#include "engine/core/random.h"
#include "engine/core/time.h"

namespace Mirk {
using namespace engine;
using engine::random;  // the C library has functions of these names
using engine::time;
}  // namespace Mirk
