/*
 * Answers questions about input from frame numbers noted by the Simulate calls, and from the real
 * device otherwise. A number of 0 means that nothing is simulated.
 */
#include "app/input/mirkinput.h"

namespace Mirk {

bool MirkInput::GetMouseButtonDown(int button) {
    // A press asked for in frame 10 is stored as 11; if nobody has taken it by then, it lapses
    // from frame 12 on.
    if (simulateNextMouseButtonDownFrame >= time.frame && simulateNextMouseButtonDownFrame) {
        simulateNextMouseButtonDownFrame = 0;
        return true;
    }
    return input().buttonDown(button);
}
void MirkInput::SimulateMouseButtonDown() { simulateNextMouseButtonDownFrame = time.frame + 1; }

void MirkInput::SimulateTouchClick() {
    simulateNextTouchPressFrame = time.frame + 1;
    simulatedTouchPoint = {random.range(0, input().width()), random.range(0, input().height())};
}
int MirkInput::touchCount() {
    // The 1 keeps two zeros from counting as a touch in frame 0.
    bool simulated = std::max(simulateNextTouchPressFrame, simulateNextTouchReleaseFrame) >= std::max(time.frame, 1);
    return simulated ? 1 : int(input().touches().size());
}
Touch MirkInput::GetTouch(int index) {
    if (simulateNextTouchPressFrame && simulateNextTouchPressFrame == time.frame) {
        // The release is arranged only when the press is read, so touches must be polled in that
        // frame: pressed in 11, released in 12.
        simulateNextTouchReleaseFrame = time.frame + 1;
        return {.phase = TouchPhase::Began, .position = simulatedTouchPoint};
    }
    if (simulateNextTouchReleaseFrame && simulateNextTouchReleaseFrame == time.frame) {
        simulateNextTouchPressFrame = 0;
        return {.phase = TouchPhase::Ended, .position = simulatedTouchPoint};
    }
    simulateNextTouchReleaseFrame = 0;
    auto& touches = input().touches();
    return size_t(index) < touches.size() ? touches[size_t(index)] : Touch{};
}

}  // namespace Mirk
