// The game's view of the input. One press or tap can be simulated for the next frame: the test tools play with it.
#pragma once
#include "engine/device/input.h"
#include "foundation/mirk.h"

namespace Mirk {

class MirkInput {
public:
    static bool GetMouseButtonDown(int button);  // a simulated press is used up by the first question
    static bool GetKeyDown(Key key) { return input().keyDown(key); }
    static int touchCount();
    static Touch GetTouch(int index);            // an empty one when there are not so many

    static void SimulateMouseButtonDown();       // in the next frame
    static void SimulateTouchClick();            // down in the next frame, up in the one after, somewhere on the screen

private:
    static inline int simulateNextMouseButtonDownFrame, simulateNextTouchPressFrame, simulateNextTouchReleaseFrame;
    static inline vec2 simulatedTouchPoint{0};
};

}  // namespace Mirk
