// TutorialControl: will explain what is new in a level, before its enemies come. A stand-in: there are no lessons yet, only the
// question about blood before the very first enemies.
#pragma once
#include "app/jobs/callbackmanager.h"

namespace Mirk {

class Level;

class TutorialControl {
public:
    static int ActiveLesson() { return -1; }           // -1: none is running
    // Calls back as soon as all is explained.
    static void CheckTutorial(ICallbackReceiver& then, int methodID, const Level&);

private:
    static constexpr int TIME_ID_QUESTION = 12312341;  // key of its pause
    static void AskBloodMode();                        // the game stands still until it is answered
};

}  // namespace Mirk
