// What a curious player does: he presses all that answers to him, but for what he is shown and what he would agree to by it, looks at
// whatever comes up, and closes it again.
//
//   co_await LookAround(Closes::ByBackKey);
#pragma once
#include "engine/scene/routine.h"
#include "foundation/mirk.h"

namespace Mirk {

enum class Closes { ByButton, FromBeside, ByBackKey };  // what he tries first

Routine LookAround(Closes how);                          // throws when he doesn't find back

}  // namespace Mirk
