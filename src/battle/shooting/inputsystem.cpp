#include "battle/shooting/inputsystem.h"
#include <algorithm>
#include "app/events/eventqueue.h"
#include "app/input/mirkinput.h"
#include "persistence/profile/wexadatacontroller.h"
#include "ui/canvas/sharedeventsystem.h"

namespace Mirk {

void InputSystem::OnInitialize() {
    Join();
    OnUpdateToken = CallbackManager::OnUpdate(this, 0);  // in real time: one can aim while the game stands still
}
void InputSystem::OnRelease() {
    Leave();
    OnUpdateToken.Cancel();
}

void InputSystem::OnCallback(int, float seconds) {
    for (int i = 0; i < std::min(MirkInput::touchCount(), MaxTouchSize); ++i) process(MirkInput::GetTouch(i));
    tellDelta(seconds);
}

void InputSystem::process(const Touch& touch) {
    int id = std::clamp(touch.finger, 0, MaxTouchSize - 1);
    Finger& finger = fingers_[size_t(id)];
    bool pressed = touch.phase == TouchPhase::Began;
    if (pressed) {
        firstSkipped_ = false;
        finger.Delta = vec2(0);
    } else if (firstSkipped_ || touch.delta.y == 0) {
        finger.Delta = (touch.position - finger.LastPosition) * (WexaDataController::InvertControl() ? -1.f : 1.f);
    } else {
        firstSkipped_ = true;
        finger.Delta = vec2(0);
    }
    finger.LastPosition = touch.position;

    int before = mainTouchIndex_;
    if (pressed) {
        bool overUi = SharedEventSystem::IsOverUI(touch.position);
        if (before == -1 && !overUi) {
            mainTouchIndex_ = id;
            ways_.fill(0);
        }
        EventQueue::NotifyOnInputPointerPressed(id, before, overUi);
    } else if (touch.over()) {
        if (id == before) mainTouchIndex_ = -1;
        EventQueue::NotifyOnInputPointerReleased(id, before);
    }
}

// What counts is the way within 1/60 s, however many frames that are: the square of a speed that was measured otherwise would
// depend on the display, and on how often the mouse reports.
void InputSystem::tellDelta(float seconds) {
    if (mainTouchIndex_ < 0) return;
    std::shift_right(ways_.begin(), ways_.end(), 1);
    ways_[0] = fingers_[size_t(mainTouchIndex_)].Delta.y;
    const float frame = std::min(seconds * 60, 1.f);
    float way = 0, left = 1;
    for (float part : ways_) {
        way += part * std::min(left / frame, 1.f);
        left = std::max(left - frame, 0.f);
    }
    float dpi = input().dpi() > 0 ? input().dpi() : 300;
    way /= dpi / 300;
    float share = std::min(std::fabs(way) / 50, 1.f);
    EventQueue::NotifyOnInputDeltaChanged(std::copysign(200 * share * share * (3 - 2 * share), way));
}

}  // namespace Mirk
