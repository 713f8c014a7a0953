#include "devtools/types.h"
#include "devtools/overlay/debugui.h"
#include "devtools/walks/types.h"

namespace Mirk {

void describeDevtools(engine::Types& types) {
    DebugUI::describe(types);
    describeWalks(types);
}

}  // namespace Mirk
