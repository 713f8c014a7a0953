#pragma once
#include "engine/core/type.h"

namespace Mirk {
void describeGui(engine::Types&);  // every described class of this folder
}
