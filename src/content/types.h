#pragma once
#include "engine/core/type.h"

namespace Mirk {
void describeContent(engine::Types&);  // every described class of this layer
}
