// The ui as the frame loop sees it.
#pragma once
#include "engine/core/type.h"

namespace engine {

void describeUi(Types& types);

}  // namespace engine
