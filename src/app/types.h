#pragma once
#include "engine/core/type.h"

namespace Mirk {
void describeApp(engine::Types&);  // every described class of this layer
}
