// Every described class of this folder. Only the workshop and the tests know them.
#pragma once
#include "engine/core/type.h"

namespace Mirk {
void describeDevtools(engine::Types&);  // after the game's
}  // namespace Mirk
