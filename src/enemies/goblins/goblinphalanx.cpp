/*
 * Registers the phalanx as a GoblinBase without fields of its own.
 */
#include "enemies/goblins/goblinphalanx.h"

namespace Mirk {

void GoblinPhalanx::describe(Types& types) { types.add<GoblinPhalanx, GoblinBase>("GoblinPhalanx"); }

}  // namespace Mirk
