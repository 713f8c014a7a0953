// TrapController: will let the player place traps before a level begins. A stand-in: there are no traps yet, so nothing is ever
// to place.
#pragma once
#include <vector>
#include "app/jobs/callbackmanager.h"
#include "battle/controller.h"

namespace Mirk {

class LevelGeneratorPattern;

class TrapController final : public BaseGameController {
public:
    std::vector<int> CalculateLostTraps() const { return {}; }  // how many of each kind were used up
    // Calls back as soon as the player is done: now, at once.
    void ShowTrapSelector(ICallbackReceiver& then, int methodID, const LevelGeneratorPattern&) { then.OnCallback(methodID, 0); }
};

}  // namespace Mirk
