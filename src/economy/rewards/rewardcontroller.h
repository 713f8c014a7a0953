// RewardController: will know the chests that a player has won. A stand-in: there are none yet, so none is opened.
#pragma once
#include "foundation/mirk.h"

namespace Mirk {

class RewardController {
public:
    static void RewardPopup() {}  // the one that waits
};

}  // namespace Mirk
