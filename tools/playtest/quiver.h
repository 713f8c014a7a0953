// What a player who has come so far could have with him: the best bow that he could have bought, and a full quiver, with a few special
// arrows of the newest kinds.
#pragma once

namespace playtest {

int bowWithinReach();  // of the selected map, from 0
void fillQuiver();

}  // namespace playtest
