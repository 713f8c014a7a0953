#include "battle/shooting/inputsystem.h"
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

void InputSystem::OnCallback(int, float) {
    for (int i = 0; i < std::min(MirkInput::touchCount(), MaxTouchSize); ++i) process(MirkInput::GetTouch(i));
    tellDelta();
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
        if (before == -1 && !overUi) mainTouchIndex_ = id;
        EventQueue::NotifyOnInputPointerPressed(id, before, overUi);
    } else if (touch.over()) {
        if (id == before) mainTouchIndex_ = -1;
        EventQueue::NotifyOnInputPointerReleased(id, before);
    }
}

void InputSystem::tellDelta() const {
    if (mainTouchIndex_ < 0) return;
    float dpi = input().dpi() > 0 ? input().dpi() : 300;
    float way = fingers_[size_t(mainTouchIndex_)].Delta.y / (dpi / 300);
    float share = std::min(std::fabs(way) / 50, 1.f);
    EventQueue::NotifyOnInputDeltaChanged(std::copysign(200 * share * share * (3 - 2 * share), way));
}

}  // namespace Mirk
