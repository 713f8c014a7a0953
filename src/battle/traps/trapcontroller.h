// TrapController: the traps that the player places before a level begins.
#pragma once
#include "app/jobs/callbackmanager.h"
#include "battle/controller.h"

namespace Mirk {

class LevelGeneratorPattern;

class TrapController final : public BaseGameController {
public:
    // Calls back as soon as the player is done; at once, when there is nothing to place.
    void ShowTrapSelector(ICallbackReceiver& then, int methodID, const LevelGeneratorPattern&) { then.OnCallback(methodID, 0); }
};

}  // namespace Mirk
