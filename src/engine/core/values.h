#pragma once
#include "engine/core/type.h"

namespace engine {
void describeValues(Types&);  // vectors, colours and other plain values
}
