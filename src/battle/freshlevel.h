// What outlives a level is set back before the next one begins, by one list. Nearly everything belongs to GameControl and is
// made anew with it: only what has to be reached without a level stands here.
#pragma once

namespace Mirk {
void MakeFresh();
}
