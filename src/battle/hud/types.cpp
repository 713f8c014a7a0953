#include "battle/types.h"
#include "battle/hud/hpbargui.h"

namespace Mirk {

void describeHud(Types& types) { HPBarGUI::describe(types); }

}  // namespace Mirk
