// TutorialControl: will explain what is new in a level, before its enemies come. A stand-in: there are no lessons yet.
#pragma once
#include "app/jobs/callbackmanager.h"

namespace Mirk {

class Level;

class TutorialControl {
public:
    // Calls back as soon as all is explained: now, at once.
    static void CheckTutorial(ICallbackReceiver& then, int methodID, const Level&) { then.OnCallback(methodID, 0); }
};

}  // namespace Mirk
