#include "devtools/types.h"
#include "devtools/walks/types.h"

namespace Mirk {

void describeDevtools(engine::Types& types) { describeWalks(types); }

}  // namespace Mirk
