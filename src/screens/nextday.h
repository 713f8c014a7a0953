// The way through the story: which day the player comes to next.
#pragma once

namespace Mirk {

int SelectNextDay();  // the first one that isn't won yet; answers the scene that it is played in

// So long as there is neither a smith who makes arrows nor a shop that sells bows: before each level the quiver is full, and
// at its start it grows to that of the best bow that the player could have bought by now.
void FillQuiver();
void LendQuiver();
int BowWithinReach();  // of the selected map, from 0

}  // namespace Mirk
