#include "ui/types.h"
#include "ui/popsin.h"
#include "ui/uipulsing.h"
#include "ui/uiworldfollower.h"

namespace Mirk {

void describeGui(Types& types) {
    PopsIn::describe(types);
    UIPulsing::describe(types);
    UIWorldFollower::describe(types);
}

}  // namespace Mirk
