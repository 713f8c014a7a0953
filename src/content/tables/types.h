#pragma once
#include "engine/core/type.h"

namespace Mirk {
void describeTables(engine::Types&);  // the data tables; they stand on the records
}
