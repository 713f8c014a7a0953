#pragma once
#include "engine/core/type.h"

namespace Mirk {
void describeScreens(engine::Types&);  // every described class of this folder
}
