#include "battle/types.h"
#include "battle/shooting/arrow.h"
#include "battle/shooting/arrowlinedrawer.h"

namespace Mirk {

void describeShooting(Types& types) {
    Arrow::describe(types);
    ArrowLineDrawer::describe(types);
}

}  // namespace Mirk
