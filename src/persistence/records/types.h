// The stored types of this layer, with the numbers of their fields (in types.cpp).
#pragma once
#include "engine/core/type.h"

namespace Mirk {
void describeRecords(engine::Types&);
}
