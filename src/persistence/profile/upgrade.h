// What happens to a profile after it was loaded: one of an older game is brought up to the present version, step by step,
// and the shapes that everybody counts on are there again, whatever the file lacked.
#pragma once
#include "persistence/records/wexadata.h"

namespace Mirk {

void Upgrade(WexaData& profile);

// Four maps with five bows each, a record for each kind of trap, one stack for each kind of arrow in their order, and the
// arrows of the slots.
// A level's last play is again the very one that stands in its list of plays: its rewards are paid once.
void RestoreShapes(WexaData& profile);

}  // namespace Mirk
