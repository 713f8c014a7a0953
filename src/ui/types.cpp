#include "ui/types.h"
#include "ui/hpbargui.h"
#include "ui/popsin.h"
#include "ui/uipulsing.h"
#include "ui/uiworldfollower.h"

namespace Mirk {

void describeGui(Types& types) {
    PopsIn::describe(types);
    UIPulsing::describe(types);
    UIWorldFollower::describe(types);
    HPBarGUI::describe(types);
}

}  // namespace Mirk
