#pragma once
#include "engine/core/type.h"

namespace Mirk {
void describeEnemies(engine::Types&);  // every described class of this folder
}
