// RatingPrompt: asks a player who keeps coming back whether he would rate the game, and never again once he has answered for good. Where
// the game has no page in a store nobody is asked.
#pragma once
#include "economy/services/nativedialogmanager.h"
#include "engine/core/event.h"

namespace Mirk {

class RatingPrompt {
public:
    static constexpr int EventCountToFire = 5;
    static inline Event<NativeDialogResult> OnRateFired;  // he has answered

    static void Init();        // a run begins: it counts anew
    static bool TryToFire();   // one more visit; whether he is asked now
    static void Fire();        // at once
};

}  // namespace Mirk
