// TutorialControl: explains what is new in a level, before its enemies come.
#pragma once
#include "app/jobs/callbackmanager.h"

namespace Mirk {

class Level;

class TutorialControl {
public:
    // Calls back as soon as all is explained; at once, when the player knows it already.
    static void CheckTutorial(ICallbackReceiver& then, int methodID, const Level&) { then.OnCallback(methodID, 0); }
};

}  // namespace Mirk
