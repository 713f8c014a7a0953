#include "ui/types.h"
#include "ui/popsin.h"
#include "ui/uiworldfollower.h"

namespace Mirk {

void describeGui(Types& types) {
    PopsIn::describe(types);
    UIWorldFollower::describe(types);
}

}  // namespace Mirk
