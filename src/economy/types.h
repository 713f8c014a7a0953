#pragma once
#include "engine/core/type.h"

namespace Mirk {
void describeEconomy(engine::Types&);  // every described class of this folder
}
