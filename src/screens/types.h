// Every described class of this folder; the results have a list of their own.
#pragma once
#include "engine/core/type.h"

namespace Mirk {
void describeScreens(engine::Types&);
void describeResults(engine::Types&);  // screens/results
}  // namespace Mirk
