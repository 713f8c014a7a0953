// The way through the story: which day the player comes to next.
#pragma once

namespace Mirk {

int SelectNextDay();  // the first one that isn't won yet; answers the scene that it is played in
void FillQuiver();    // so long as there is no smith who makes arrows

}  // namespace Mirk
