// MenuMover: the bar at the lower edge of the yard. Closed, only its tab looks out; a press on it brings up the buttons.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/jobs/callbackmanager.h"
#include "engine/ui/graphics/graphic.h"

namespace Mirk {

class MenuMover final : public BaseBehaviour, public virtual ICallbackReceiver {
public:
    enum class StateEnum : int { Hidden, Closed, Opened };
    vec2 OpenAnchor{0}, ClosedAnchor{0, -110}, HiddenAnchor{0, -200};  // its place in each state
    float TransitionDuration = 0.3f;
    Ref<SceneObject> OpenInputField, CloseInputField;                  // what opens it, and what closes it
    Ref<Graphic> UpArrow, CloseButton;                                 // its two signs, of which one turns into the other
    Ref<SceneObject> Buttons;                                          // on only while it is open
    Ref<SceneObject> UpGreenIcon, MissionGreenIcon;                    // a mission's gems wait: on the tab, and on the button that leads there

    void Show();
    void Close();
    void Hide();
    StateEnum State() const { return state_; }

    void OnCallback(int methodID, float time) override;
    void onDisable() override;
    static void describe(Types&);

private:
    enum { MID_MOVE, MID_MOVE_END };
    void move(StateEnum state, vec2 anchor);
    void showArrow(float alpha);

    StateEnum state_ = StateEnum::Hidden, startState_ = StateEnum::Hidden;
    vec2 startAnchor_{0}, destinationAnchor_{0};
    bool placed_ = false;                      // before, it stands as the template has it
    JobCancellationToken MoveToken;
};

}  // namespace Mirk
