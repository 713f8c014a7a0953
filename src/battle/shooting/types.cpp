/*
 * Describes the shooting types in one call, with Arrow before Spade, which builds on it.
 */
#include "battle/types.h"
#include "battle/shooting/arrow.h"
#include "battle/shooting/arrowlinedrawer.h"
#include "battle/shooting/spade.h"

namespace Mirk {

void describeShooting(Types& types) {
    Arrow::describe(types);
    Spade::describe(types);
    ArrowLineDrawer::describe(types);
}

}  // namespace Mirk
