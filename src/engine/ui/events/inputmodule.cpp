/*
 * Turns the keys, touches and mouse of a frame into calls of the handler interfaces. Every pointer
 * has a lasting PointerEvent, which carries its press, drag and hover from frame to frame. In a
 * frame a pointer is first placed by point, which raycasts, then enter updates who is hovered, and
 * press, drag and release work on the hit found before. Handlers may change anything while they
 * are told, even switch the module off, so state is mostly stored before a message goes out and
 * read again after it.
 */
#include "engine/ui/events/inputmodule.h"
#include <algorithm>
#include "engine/core/time.h"
#include "engine/ui/controls/selectable.h"
#include "engine/ui/events/eventsystem.h"
#include "engine/ui/events/send.h"

namespace engine {

EventSystem& InputModule::eventSystem() const {
    auto* system = get<EventSystem>();
    if (!system) throw std::logic_error(object().path() + " has an input module, so it needs an event system");
    return *system;
}
void InputModule::describe(Types& types) { types.add<InputModule, Component>("InputModule"); }

// ---- where the events come from

std::span<const Touch> StandardInput::touches() const { return input().touches(); }
bool StandardInput::mouseCounts() const { return !input().touching(); }

void StandardInput::process() {
    processKeys();
    processTouches();
    if (mouseCounts()) processMouse();
}

void StandardInput::processTouches() {
    if (touches().empty()) return;
    enter(pointer(PointerEvent::mouse), nullptr);  // the mouse has become a finger
    for (size_t i = 0; i < touches().size(); ++i) {
        Touch touch = touches()[i];
        PointerEvent& event = pointer(touch.finger);
        bool began = touch.phase == TouchPhase::Began;
        // Without this the delta would span the way from where a finger of the same number was
        // last seen: lifted at (10, 10) and set down at (300, 200), it would seem to have moved by
        // (290, 190).
        if (began) event.position = touch.position;
        point(event, touch.position);
        enter(event, event.hit.object.get());
        if (began) press(event);
        if (!touch.over()) {
            drag(event);
            continue;
        }
        // A cancelled finger still goes through release, so whoever was pressed hears of the end,
        // but no click follows.
        if (touch.phase == TouchPhase::Cancelled) event.eligibleForClick = false;
        release(event);
        enter(event, nullptr);
    }
}

void StandardInput::processMouse() {
    PointerEvent& first = pointer(PointerEvent::mouse);
    point(first, input().mousePosition());
    enter(first, first.hit.object.get());
    first.scroll = input().scroll();
    if (first.scroll != vec2(0)) sendUp(first.hit.object.get(), &IScroll::onScroll, first);
    for (int button = 0; button < 3; ++button) {
        // The buttons are pointers -1, -2 and -3, each with its own press and drag. Only the first
        // is raycast and hovers; the others copy its place and hit, as they share one mouse.
        PointerEvent& event = pointer(PointerEvent::mouse - button);
        if (button > 0) {
            event.button = PointerButton(button);
            event.position = first.position;
            event.delta = first.delta;
            event.hit = first.hit;
        }
        if (input().buttonDown(button)) press(event);
        if (input().buttonUp(button)) release(event);
        // After a release this does nothing, because endDrag has cleared who is dragged.
        drag(event);
    }
}

void StandardInput::processKeys() {
    EventSystem& system = eventSystem();
    UiEvent updated;
    send(system.selected(), &IUpdateSelected::onUpdateSelected, updated);
    // A selected control that marks the event as used, say a text field, keeps the keys of this
    // frame from moving, confirming or cancelling.
    if (updated.used || !system.sendsNavigation) return;
    for (Key key : input().keysDown()) {
        // In the order of MoveDirection, since the index is cast to it below: Key::Up is found at
        // 1, which is MoveDirection::Up.
        constexpr Key arrows[] = {Key::Left, Key::Up, Key::Right, Key::Down};
        auto arrow = std::find(std::begin(arrows), std::end(arrows), key);
        bool moves = arrow != std::end(arrows);
        bool confirms = key == Key::Return && input().keyDown(key);
        if (moves) system.setKeysLead(true);
        // Read again for each key, as the key before may have changed the selection.
        auto* chosen = system.selected() ? system.selected()->get<Selectable>() : nullptr;
        bool covered = chosen && (moves || confirms) && !chosen->reachable();  // a panel has opened since
        // The key is spent on finding a reachable control and does nothing else. So Return on a
        // covered button selects the first control instead of submitting the hidden one.
        if (covered || (moves && !system.selected())) {
            Selectable* first = Selectable::first();
            system.select(first ? &first->object() : nullptr);
            continue;
        }
        if (moves) {
            MoveEvent move;
            move.direction = MoveDirection(arrow - arrows);
            send(system.selected(), &IMove::onMove, move);
        }
        UiEvent event;
        if (confirms) send(system.selected(), &ISubmit::onSubmit, event);
        if (key == Key::Escape && input().keyDown(key)) send(system.selected(), &ICancel::onCancel, event);
    }
}

// ---- one pointer

PointerEvent& StandardInput::pointer(int id) {
    for (auto& event : pointers_)
        if (event->pointer == id) return *event;
    // Each event has its own allocation, so references to it stay valid when the list grows:
    // processMouse holds the first button's event while those of the others are made.
    pointers_.push_back(std::make_unique<PointerEvent>());
    pointers_.back()->pointer = id;
    return *pointers_.back();
}
bool StandardInput::pointerOver(int id) const {
    return std::any_of(pointers_.begin(), pointers_.end(), [&](auto& event) { return event->pointer == id && event->entered; });
}

void StandardInput::point(PointerEvent& event, vec2 position) {
    // The event is reused in each frame, so what belonged to the last one is reset before the
    // raycast.
    event.used = false;
    event.delta = position - event.position;
    event.position = position;
    event.scroll = vec2(0);
    hits_.clear();
    eventSystem().raycast(event, hits_);
    event.hit = hits_.empty() ? RaycastHit() : hits_[0];
}

void StandardInput::enter(PointerEvent& event, SceneObject* target) {
    // Null is let through even when entered is already null: the object may have gone while those
    // above it still wait for their exit.
    if (event.entered.get() == target && target) return;
    auto below = [](const SceneObject* object, const SceneObject* above) {
        while (object && object != above) object = object->parent();
        return object != nullptr;
    };
    // From the left one upwards, until something is also above the new one.
    std::vector<Ref<SceneObject>> left;
    // Say a panel holds A and B, and the pointer goes from A to B. The chain is A, panel; A is not
    // above B and is left, the panel is and stays. Then only B is reached, so the panel hears
    // neither exit nor enter. Objects that no longer exist are dropped here too.
    while (!event.hovered.empty() && !(target && event.hovered.front() && below(target, event.hovered.front().get()))) {
        left.push_back(event.hovered.front());
        event.hovered.erase(event.hovered.begin());
    }
    event.entered = target;
    SceneObject* known = event.hovered.empty() ? nullptr : event.hovered.front().get();
    std::vector<Ref<SceneObject>> reached;
    for (SceneObject* o = target; o && o != known; o = o->parent()) reached.emplace_back(o);
    event.hovered.insert(event.hovered.begin(), reached.begin(), reached.end());
    // The chain is complete by now, so a handler that causes another enter starts from the new
    // state.
    for (auto& o : left) send(o.get(), &IPointerExit::onPointerExit, event);
    for (auto& o : reached) send(o.get(), &IPointerEnter::onPointerEnter, event);
}

void StandardInput::press(PointerEvent& event) {
    EventSystem& system = eventSystem();
    system.setKeysLead(false);
    SceneObject* under = event.hit.object.get();
    event.eligibleForClick = true;
    event.delta = vec2(0);
    event.dragging = false;
    // Set before onInitializeDrag is sent, so that its handler can turn the threshold off for this
    // press.
    event.useDragThreshold = true;
    event.pressPosition = event.position;
    event.pressHit = event.hit;
    // Pressing elsewhere takes the selection away. Nothing is selected here; that is left to the
    // handlers of the press.
    if (SceneObject* selectable = handlerAbove<ISelect>(under); selectable != system.selected()) system.select(nullptr);

    SceneObject* handler = sendUp(under, &IPointerDown::onPointerDown, event);
    // When nobody takes the press itself, the nearest click handler counts as pressed, or release
    // would find no match and send no click.
    if (!handler) handler = handlerAbove<IPointerClick>(under);
    double now = time.unscaledNow;
    // Presses on one handler at 1.0, 1.2 and 1.6 seconds count as 1, 2 and 1, because the last
    // comes .4 after the one before.
    bool again = handler && event.lastPressed.get() == handler && now - event.clickTime < .3;
    event.clickCount = again ? event.clickCount + 1 : 1;
    event.clickTime = now;
    event.pressed = handler;
    event.rawPressed = under;
    event.dragged = handlerAbove<IDrag>(under);
    send(event.dragged.get(), &IInitializeDrag::onInitializeDrag, event);
}

// A handler may switch the event system off, which lets go of everything: so each thing is taken out before it is told.
void StandardInput::release(PointerEvent& event) {
    SceneObject* under = event.hit.object.get();
    Ref<SceneObject> pressed = std::exchange(event.pressed, nullptr);
    event.rawPressed = nullptr;
    event.lastPressed = pressed;
    send(pressed.get(), &IPointerUp::onPointerUp, event);
    SceneObject* clicked = handlerAbove<IPointerClick>(under);
    // A click needs the object that was pressed to be the nearest click handler at the release as
    // well. A drag ends in a drop only when no click is sent: who is both pressed and dragged, and
    // let go over itself, is clicked.
    if (clicked && pressed.get() == clicked && event.eligibleForClick) send(clicked, &IPointerClick::onPointerClick, event);
    else if (event.dragging) sendUp(under, &IDrop::onDrop, event);
    event.eligibleForClick = false;
    endDrag(event);
}

void StandardInput::endDrag(PointerEvent& event) {
    if (std::exchange(event.dragging, false)) send(event.dragged.get(), &IEndDrag::onEndDrag, event);
    event.dragged = nullptr;
}

void StandardInput::drag(PointerEvent& event) {
    if (!event.dragged || event.delta == vec2(0)) return;
    if (!event.dragging) {
        // With a threshold of 10, a pointer moved by (6, 7) still waits, at about 9.2 pixels,
        // while (6, 8) begins the drag. Distance counts from the press, so slow movement adds up.
        if (event.useDragThreshold && glm::length(event.position - event.pressPosition) < float(eventSystem().dragThreshold)) return;
        event.dragging = true;
        send(event.dragged.get(), &IBeginDrag::onBeginDrag, event);
    }
    // So a button inside a list that scrolls gets its pointer up as soon as the list is dragged,
    // and no click. In later frames pressed is null and the send does nothing.
    if (event.pressed.get() != event.dragged.get()) {  // who is dragged takes the press from who was pressed
        event.eligibleForClick = false;
        event.rawPressed = nullptr;
        send(std::exchange(event.pressed, nullptr).get(), &IPointerUp::onPointerUp, event);
    }
    // Asked again, since a handler told just above may have ended the drag.
    if (event.dragging) send(event.dragged.get(), &IDrag::onDrag, event);
}

void StandardInput::deactivate() {
    // Whoever is held is let go. A finger that stays down clicks nothing when it is lifted.
    for (size_t i = 0; i < pointers_.size(); ++i) {
        PointerEvent& event = *pointers_[i];
        event.eligibleForClick = false;
        event.rawPressed = nullptr;
        send(std::exchange(event.pressed, nullptr).get(), &IPointerUp::onPointerUp, event);
        endDrag(event);
        enter(event, nullptr);
    }
    eventSystem().select(nullptr);
}

void StandardInput::describe(Types& types) { types.add<StandardInput, InputModule>("StandardInput"); }

}  // namespace engine
