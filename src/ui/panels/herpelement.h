// HerpElement: brings one element of the ui in and out: it grows, slides in from an edge, falls into place or fades, always a
// little beyond its goal and back. It takes no input while it moves. A move that is turned round goes back from where it is, and
// whoever waited for the first way is not called; every other request is answered, at once where nothing has to move.
//
//   panel->show(this, MID_ON_SHOWN);      panel->hide([this] { next(); });      panel->hide();
#pragma once
#include <functional>
#include "app/behaviours/basebehaviour.h"
#include "app/jobs/callbackmanager.h"
#include "engine/ui/canvasgroup.h"
#include "engine/ui/recttransform.h"

namespace Mirk {

enum class Direction : int32_t { Scale, Up, Down, Left, Right, Auto_ClosestEdge, Fall, Fade };
enum class HerpStateChangeActionEnum : int32_t { None, Active, Scale };  // what else happens to its object when it has come or gone

class HerpElement final : public BaseBehaviour, public virtual ICallbackReceiver {
public:
    using Action = std::function<void()>;
    static constexpr float given = -1e9f;         // of places and sizes: what the template and the canvas say

    float Duration = 0.3f;                        // of a whole way, in seconds of real time
    vec3 VisibleScale{1};
    vec2 VisiblePosition{given};                  // where it stands while it is to be seen
    vec2 ReferenceResolution{given};              // how far it slides to the sides; up and down it is the height of its canvas
    HerpStateChangeActionEnum HerpStateChangeAction = HerpStateChangeActionEnum::Active;

    void show(Action onFinish = {});
    void show(Ref<ICallbackReceiver> receiver, int methodID) { show(calling(receiver, methodID)); }
    void hide(Action onFinish = {});
    void hide(Ref<ICallbackReceiver> receiver, int methodID) { hide(calling(receiver, methodID)); }
    void forceShow() { jump(true); }              // nobody is called
    void forceHide() { jump(false); }
    void forceStop() { token.Cancel(); }          // stays where it is
    void Hide();                                  // gone, with its object
    RoutineHandle showCoroutine();                // ends a frame after it has come, or was turned round

    bool isVisible() const { return m_isVisible; }  // or on its way there
    bool isTransforming() const;
    void SetPercentage(float share);              // 0: hidden, 1: visible
    Mirk::Direction Direction() const { return m_Direction; }
    void SetNewDirection(Mirk::Direction direction);

    void MirkAwake() override;
    void OnCallback(int methodID, float time) override;
    void onDisable() override;
    static void describe(Types&);

private:
    enum { MID_CLOSEST, MID_ON_SHOW_FINISHED, MID_ON_HIDE_FINISHED, MID_SCALE, MID_FADE, MID_FALL, MID_RIGHT_WITH_POSITION,
           MID_LEFT_WITH_POSITION, MID_UP_WITH_POSITION, MID_DOWN_WITH_POSITION };
    static Action calling(Ref<ICallbackReceiver> receiver, int methodID);
    RectTransform& rect() const { return static_cast<RectTransform&>(transform()); }
    void validatePlaces();
    int currentAction();
    int closest() const;
    void start(int endMethodID);
    void step(int action, float share);
    void setVisibility(bool on);                  // of its object
    void setVisible(bool on);
    void jump(bool visible);
    void finish(Action& target);
    Routine waitForShow();

    Mirk::Direction m_Direction = Mirk::Direction::Scale;
    bool m_State = false;                         // as it begins
    bool m_isVisible = false, visibilityChanged = false;
    vec2 way_{0};                                 // how far it slides this time
    int m_currentAction = -1;                     // -1: not worked out yet
    Action onShowFinishAction, onHideFinishAction;
    Ref<CanvasGroup> interactivityCheckCanvasGroup;
    JobCancellationToken token;
};

}  // namespace Mirk
