/*
 * Moves an element by turning a share between 0, hidden, and 1, visible, into a position, a scale
 * or an alpha. show and hide keep the caller's action, flip m_isVisible at once and let start run
 * a single job under the method ID of the movement. That job brings each share to OnCallback,
 * which hands it to step, and at last an end ID, which gives input back and calls the action. A
 * request the other way turns the running job round instead of starting a second one.
 */
#include "ui/panels/herpelement.h"
#include "engine/ui/canvas.h"
#include "foundation/numbers/mathfhelper.h"

namespace Mirk {

using enum Direction;

void HerpElement::MirkAwake() {
    BaseBehaviour::MirkAwake();
    validatePlaces();
    // A request that came before waking has already set the state; m_State must not overwrite it.
    if (visibilityChanged) return;
    m_isVisible = m_State;
    setVisibility(m_State);
}

// Where it stands, as the template has it; and how far it slides: out of its canvas, whose size follows the window.
void HerpElement::validatePlaces() {
    // Taken once, while it is still unset: later calls may find the element slid away, and would
    // take that for its place.
    if (VisiblePosition.x == given) VisiblePosition = rect().anchoredPosition();
    Canvas* canvas = Canvas::above(object());
    auto* sheet = canvas ? RectTransform::of(canvas->rootCanvas().object()) : nullptr;
    way_ = sheet ? sheet->size() : ReferenceResolution;
    // Replaces the width alone. The canvas is measured again before each move, so a resized window
    // is followed.
    if (ReferenceResolution.x != given) way_.x = ReferenceResolution.x;
}

// ---- requests

HerpElement::Action HerpElement::calling(Ref<ICallbackReceiver> receiver, int methodID) {
    return [receiver, methodID] {
        if (receiver) receiver->OnCallback(methodID, 0);
    };
}
void HerpElement::finish(Action& target) {
    if (Action called = std::exchange(target, {})) called();  // it may ask for the next move
}

void HerpElement::show(Action onFinish) {
    onShowFinishAction = std::move(onFinish);
    // m_isVisible is true from the first step on, so a second show on the way in is answered now,
    // not on arrival.
    if (!enabled() || m_isVisible) return finish(onShowFinishAction);
    // Set before the object goes on: should that wake it, MirkAwake finds visibilityChanged and
    // leaves the object alone.
    setVisible(true);
    setVisibility(true);
    start(MID_ON_SHOW_FINISHED);
}
void HerpElement::hide(Action onFinish) {
    onHideFinishAction = std::move(onFinish);
    if (!enabled() || !m_isVisible) return finish(onHideFinishAction);
    setVisible(false);
    // Without an active object there is no move: the lines below put it straight to its hidden end
    // and answer at once.
    if (object().activeInScene()) return start(MID_ON_HIDE_FINISHED);
    jump(false);  // out of sight it may still be on its way in
    setVisibility(false);
    finish(onHideFinishAction);
}
void HerpElement::start(int endMethodID) {
    validatePlaces();
    int action = currentAction();
    // The same job now arrives at the other end, so it needs the other end ID, or the wrong action
    // would be called.
    if (token.IsRunning()) {
        token.SetDelay(Duration);
        token.Reverse();
        token.SetMethodIDs(action, endMethodID);
    } else {
        step(action, !m_isVisible);  // it begins where it will be seen next
        token = m_isVisible ? CallbackManager::PeriodicCallback(this, action, endMethodID, Duration, RealTime, Persistent)
                            : CallbackManager::PeriodicCallbackInverse(this, action, endMethodID, Duration, RealTime, Persistent);
    }
    // Made with the first move; the end branches of OnCallback use it unchecked.
    if (!interactivityCheckCanvasGroup) interactivityCheckCanvasGroup = &object().getOrAdd<CanvasGroup>();
    interactivityCheckCanvasGroup->setInteractable(false);
}

// Goes straight to one end, without calling finish. The cancelled job can't give input back any
// more, so that is done here. Whether the object is on stays as it was; hide sees to that itself.
void HerpElement::jump(bool visible) {
    token.Cancel();
    validatePlaces();
    setVisible(visible);
    step(currentAction(), visible);
    if (interactivityCheckCanvasGroup) interactivityCheckCanvasGroup->setInteractable(true);
}
void HerpElement::Hide() {
    // Cancelled before the object goes off, or onDisable would force the job to its end and call
    // whoever waits.
    token.Cancel();
    setVisible(false);
    object().setActive(false);
}
RoutineHandle HerpElement::showCoroutine() {
    object().setActive(true);
    return startRoutine(waitForShow());
}
Routine HerpElement::waitForShow() {
    // A hide meanwhile keeps the same job running, so the token alone wouldn't tell; m_isVisible
    // does.
    show();
    while (m_isVisible && token.IsRunning()) co_await nextFrame();
}

bool HerpElement::isTransforming() const { return object().activeInScene() && token.IsRunning(); }
void HerpElement::SetPercentage(float share) {
    // Anything below 1 counts as hidden: after 0.9 a show still moves, while a hide is answered at
    // once.
    setVisible(share >= 1);
    step(currentAction(), share);
}
void HerpElement::SetNewDirection(Mirk::Direction direction) {
    m_Direction = direction;
    // Lets the next move work out its action afresh.
    m_currentAction = -1;
}

// ---- how it moves

int HerpElement::currentAction() {
    if (m_currentAction >= 0) return m_currentAction;
    switch (m_Direction) {
    case Up: return m_currentAction = MID_UP_WITH_POSITION;
    case Down: return m_currentAction = MID_DOWN_WITH_POSITION;
    case Left: return m_currentAction = MID_LEFT_WITH_POSITION;
    case Right: return m_currentAction = MID_RIGHT_WITH_POSITION;
    case Fall: return m_currentAction = MID_FALL;
    case Fade: return m_currentAction = MID_FADE;
    // Kept like the others: an element that is moved elsewhere leaves by the old edge until
    // SetNewDirection or MID_CLOSEST.
    case Auto_ClosestEdge: return m_currentAction = closest();
    case Scale: break;
    }
    return m_currentAction = MID_SCALE;
}
// The larger distance from the canvas's position decides, and a tie goes to the sides: (-300, 200)
// gives left, (100, -250) gives down. In the very middle, or without a canvas, it is right.
int HerpElement::closest() const {
    Canvas* canvas = Canvas::above(object());
    vec3 way = canvas ? transform().position() - canvas->transform().position() : vec3(0);
    if (std::fabs(way.y) > std::fabs(way.x)) return way.y < 0 ? MID_DOWN_WITH_POSITION : MID_UP_WITH_POSITION;
    return way.x < 0 ? MID_LEFT_WITH_POSITION : MID_RIGHT_WITH_POSITION;
}

void HerpElement::step(int action, float share) {
    // The part of the way still to go, 1 at share 0 and 0 at share 1. With a way of 1280 to the
    // right and a place at x 100, it starts at 1380 and ends at 100.
    float away = MathfHelper::Herp(1, 0, share);
    auto slide = [&](vec2 edge) { rect().setAnchoredPosition(VisiblePosition + edge * way_ * away); };
    switch (action) {
    case MID_SCALE: return transform().setLocalScale(VisibleScale * MathfHelper::Herp(0, 1, share));
    case MID_FADE:
        // Takes the share as it is, without Herp, so alpha doesn't run past its goal.
        if (auto* group = get<CanvasGroup>()) group->setAlpha(share);
        return;
    // Comes down from ten times its size to 1, whatever VisibleScale says.
    case MID_FALL: return transform().setLocalScale(MathfHelper::Herp(10, 1, share));
    case MID_RIGHT_WITH_POSITION: return slide({1, 0});
    case MID_LEFT_WITH_POSITION: return slide({-1, 0});
    case MID_UP_WITH_POSITION: return slide({0, 1});
    case MID_DOWN_WITH_POSITION: return slide({0, -1});
    }
}

void HerpElement::setVisible(bool on) {
    m_isVisible = on;
    visibilityChanged = true;
}
void HerpElement::setVisibility(bool on) {
    if (HerpStateChangeAction == HerpStateChangeActionEnum::Active) object().setActive(on);
    if (HerpStateChangeAction == HerpStateChangeActionEnum::Scale) transform().setLocalScale(on ? 1 : 0);
}

void HerpElement::OnCallback(int methodID, float time) {
    if (methodID == MID_CLOSEST) {
        m_currentAction = closest();
    } else if (methodID == MID_ON_SHOW_FINISHED) {
        interactivityCheckCanvasGroup->setInteractable(true);
        finish(onShowFinishAction);
    } else if (methodID == MID_ON_HIDE_FINISHED) {
        interactivityCheckCanvasGroup->setInteractable(true);
        // Before the action is called: if that shows the element again, switching off afterwards
        // would undo it.
        setVisibility(m_isVisible);
        finish(onHideFinishAction);
    } else {
        // Every remaining ID is a movement, and time is its share.
        step(methodID, time);
    }
}
// A job cut short still reaches its end ID, so input comes back and whoever waits is called.
void HerpElement::onDisable() { token.ForceFinish(); }

void HerpElement::describe(Types& types) {
    types.enumeration<Mirk::Direction>("Direction", {{"Scale", Scale}, {"Up", Up}, {"Down", Down}, {"Left", Left}, {"Right", Right},
                                                     {"Auto_ClosestEdge", Auto_ClosestEdge}, {"Fall", Fall}, {"Fade", Fade}});
    types.enumeration<HerpStateChangeActionEnum>("HerpStateChangeActionEnum", {
        {"None", HerpStateChangeActionEnum::None}, {"Active", HerpStateChangeActionEnum::Active}, {"Scale", HerpStateChangeActionEnum::Scale}});
    auto d = types.add<HerpElement, BaseBehaviour>("HerpElement");
    d.field("Direction", &HerpElement::m_Direction);
    FIELD(d, HerpStateChangeAction);
    d.field("State", &HerpElement::m_State);
    FIELD(d, Duration);
    FIELD(d, VisibleScale);
    FIELD(d, VisiblePosition);
    FIELD(d, ReferenceResolution);
}

}  // namespace Mirk
