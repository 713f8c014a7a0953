// TrapSceneData: one place for a trap, on a lane, and what the player has put there for this level.
#pragma once
#include "engine/core/ref.h"
#include "foundation/mirk.h"

namespace Mirk {

class BaseTrap;

struct TrapSceneData {
    static constexpr int FREE_ID = -1;
    int ID = FREE_ID;              // the kind of trap
    int Path = 0, LocationID = 0;  // the lane, and which of its places
    float DeltaTime = 0;           // progress on the lane
    bool SentryOnly = false;
    int MinimapNode = 0;           // its sign on the small map; 0: none
    float QualityDecrease = 0;     // the share of the trap that is used up
    Ref<BaseTrap> Trap;            // as it stands there

    bool IsInvalid() const { return ID == FREE_ID; }
};

}  // namespace Mirk
