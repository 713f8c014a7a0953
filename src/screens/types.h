// Every described class of this folder; results and smith have lists of their own.
#pragma once
#include "engine/core/type.h"

namespace Mirk {
void describeScreens(engine::Types&);
void describeResults(engine::Types&);  // screens/results
void describeSmith(engine::Types&);    // screens/smith
}  // namespace Mirk
