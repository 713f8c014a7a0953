// The classes of this folder. Every step has its line here: walks know it by its name.
#pragma once
#include "engine/core/type.h"

namespace Mirk {
void describeWalks(engine::Types&);
}  // namespace Mirk
