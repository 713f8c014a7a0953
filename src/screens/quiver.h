// The player's arrows, so long as there is neither a smith who makes them nor a shop that sells bows: before each level the quiver is
// full, with a few special arrows of the newest kinds that the player's level allows, where the bow has a slot for them, and two traps of each kind. At its start it
// grows to that of the best bow that the player could have bought by now.
#pragma once

namespace Mirk {

void FillQuiver();
void LendQuiver();
int BowWithinReach();  // of the selected map, from 0

}  // namespace Mirk
