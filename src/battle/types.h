#pragma once
#include "engine/core/type.h"

namespace Mirk {
void describeBattle(engine::Types&);   // every described class of this folder
}
