#include "devtools/types.h"

namespace Mirk {

void describeDevtools(engine::Types&) {}

}  // namespace Mirk
