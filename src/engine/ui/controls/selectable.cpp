/*
 * Turns pointer, selection and group events into one visual state, and leads the arrow keys from
 * control to control. Each event handler sets a flag and calls refreshState, which derives the
 * state from all flags and passes it to showState when it differs from the one last shown. Enabled
 * controls stand in a shared list, which neighbour and first search by position on screen. Whether
 * a control can be reached is tested with the event system's hit test.
 */
#include "engine/ui/controls/selectable.h"
#include <algorithm>
#include "engine/scene/sceneobject.h"
#include "engine/ui/canvasgroup.h"
#include "engine/ui/controls/scrollview.h"
#include "engine/ui/events/eventsystem.h"
#include "engine/ui/events/raycaster.h"
#include "engine/ui/events/screenpoint.h"
#include "engine/ui/graphics/canvasdrawing.h"
#include "engine/ui/canvas.h"
#include "engine/ui/graphics/image.h"
#include "engine/ui/recttransform.h"

namespace engine {

static std::vector<Ref<Selectable>>& list() {
    // Never deleted, so controls that go away while the program ends still find the list.
    static auto* list = new std::vector<Ref<Selectable>>;
    return *list;
}
const std::vector<Ref<Selectable>>& Selectable::all() { return list(); }

// ---- state

SelectionState Selectable::state() const {
    // The first condition that holds wins. A selected control under the pointer looks Selected,
    // and Pressed while held; if the held pointer leaves, it looks Selected again, and Pressed
    // once more on return, because down_ stays set.
    return !interactable_ || looksOff_ ? SelectionState::Disabled
         : !groupsAllow_  ? SelectionState::Normal  // groups take input for a moment, while things move: no reason to turn grey
         : pressed()      ? SelectionState::Pressed
         : selected_      ? SelectionState::Selected
         : inside_        ? SelectionState::Highlighted
                          : SelectionState::Normal;
}

// atOnce also forces a repaint when the state is the same, which the setters need: the state
// hasn't changed, but its look has. Changes made while disabled are caught up by onEnable.
void Selectable::refreshState(bool atOnce) {
    SelectionState now = state();
    if (!activeAndEnabled() || (now == shown_ && !atOnce)) return;
    shown_ = now;
    showState(now, atOnce);
}

void Selectable::showState(SelectionState state, bool atOnce) {
    // The offset is added once on entering Pressed and taken off once on leaving, with sunk_ as
    // the memory. With a sink of (0, -7), y goes from 20 to 13 and back to 20, and a repeated call
    // for the same state shifts nothing.
    if (bool sunk = state == SelectionState::Pressed; sinks_ && std::exchange(sunk_, sunk) != sunk)
        sinks_->setAnchoredPosition(sinks_->anchoredPosition() + (sunk ? sink_ : -sink_));
    if (!target_) return;
    if (transition_ == Transition::Color) {
        // Indexed by SelectionState, so the order must match the enum; the same holds for the
        // pictures below and for setColor.
        const Color* colors[] = {&normalColor_, &highlightedColor_, &pressedColor_, &selectedColor_, &disabledColor_};
        target_->fadeTo(*colors[int(state)], atOnce ? 0 : fadeSeconds_);
    } else if (transition_ == Transition::Picture) {
        const Asset<Texture> normal, *pictures[] = {&normal, &highlightedPicture_, &pressedPicture_, &selectedPicture_, &disabledPicture_};
        if (auto* image = dynamic_cast<Image*>(target_.get())) image->setStandIn(*pictures[int(state)]);
    }
}

void Selectable::setInteractable(bool on) {
    if (std::exchange(interactable_, on) == on) return;
    auto* system = EventSystem::current();
    // A control that is switched off gives up the selection, so that the keys don't stay on it.
    if (!on && system && system->selected() == &object()) system->select(nullptr);
    refreshState();
}
// Keeps the groups' answer in two flags, so state() needn't look it up. It has to be asked anew
// when a group or the parent changes, and on enabling, as neither flag follows by itself.
void Selectable::askGroups() {
    const GroupState groups = groupState(object());
    groupsAllow_ = groups.interactable;
    looksOff_ = groups.looksOff;
}
void Selectable::onGroupChanged() {
    askGroups();
    refreshState();
}
void Selectable::setTarget(Graphic* graphic) {
    target_ = graphic;
    refreshState(true);
}
void Selectable::setTransition(Transition transition) {
    transition_ = transition;
    refreshState(true);
}
void Selectable::setColor(SelectionState state, Color color) {
    Color* colors[] = {&normalColor_, &highlightedColor_, &pressedColor_, &selectedColor_, &disabledColor_};
    *colors[int(state)] = color;
    refreshState(true);
}

void Selectable::onWake() {
    // A target named in the fields is kept. If there is no graphic either, target_ stays null and
    // showState only moves what sinks.
    if (!target_) target_ = get<Graphic>();
}
void Selectable::onEnable() {
    list().emplace_back(this);
    askGroups();
    auto* system = EventSystem::current();
    // The selection may have changed while this control was disabled, so the flag is taken from
    // the event system and not from memory.
    selected_ = system && system->selected() == &object();
    refreshState(true);
}
void Selectable::onDisable() {
    // Also clears out entries whose control no longer exists.
    std::erase_if(list(), [&](auto& s) { return !s || s.get() == this; });
    inside_ = down_ = selected_ = false;
    shown_ = SelectionState::Normal;
    // Calls showState directly, past refreshState's check for activeAndEnabled. Going to Normal
    // also lifts a label that was sunk when the control was disabled in mid-press.
    showState(shown_, true);
}

// ---- events

void Selectable::onPointerEnter(PointerEvent&) {
    inside_ = true;
    refreshState();
}
void Selectable::onPointerExit(PointerEvent&) {
    inside_ = false;
    refreshState();
}
void Selectable::onPointerDown(PointerEvent& event) {
    if (event.button != PointerButton::Primary) return;
    // Set before select(), so a refresh brought on by the selection already sees the press.
    down_ = true;
    if (interactable() && navigation_ != Navigation::None) select();
    refreshState();
}
void Selectable::onPointerUp(PointerEvent& event) {
    if (event.button != PointerButton::Primary) return;
    down_ = false;
    refreshState();
}
void Selectable::onSelect(UiEvent&) {
    selected_ = true;
    refreshState();
}
void Selectable::onDeselect(UiEvent&) {
    selected_ = false;
    refreshState();
}
void Selectable::select() {
    if (auto* system = EventSystem::current()) system->select(&object());
}

// ---- keys

const Ref<Selectable>& Selectable::neighbours(MoveDirection direction) const {
    // The order is that of MoveDirection, as in the ways table of neighbour().
    const Ref<Selectable>* all[] = {&left_, &above_, &right_, &below_};
    return *all[int(direction)];
}
// Selects first, then lets the list around the new control scroll to it. The enabled check is
// needed for explicit neighbours, which neighbour() returns untested.
void Selectable::onMove(MoveEvent& event) {
    Selectable* next = neighbour(event.direction);
    if (!next || !next->activeAndEnabled()) return;
    next->select();
    auto* list = next->getInParents<ScrollView>();
    if (auto* rect = RectTransform::of(next->object()); rect && list) list->reveal(*rect);
}

const SceneObject& Selectable::shown() const {
    auto* list = getInParents<ScrollView>();
    return list ? list->object() : object();
}
static bool isMet(const SceneObject& object) {  // by a pointer in its middle
    auto* system = EventSystem::current();
    // The hit may be a child, such as a label on a button, so its parents are searched for the
    // object. Without an event system nothing is met and no control is reachable.
    const SceneObject* hit = system ? system->uppermostAt(middleOf(object)) : nullptr;
    while (hit && hit != &object) hit = hit->parent();
    return hit != nullptr;
}
// Inside a scroll view the middle of the view is tested, not that of the control, so a row
// scrolled out of sight can still be reached and is then revealed by onMove.
bool Selectable::reachable() const { return interactable() && navigation_ != Navigation::None && isMet(shown()); }

Selectable* Selectable::neighbour(MoveDirection direction) const {
    if (navigation_ == Navigation::Explicit) return neighbours(direction).get();
    if (navigation_ == Navigation::None) return nullptr;
    constexpr vec2 ways[] = {{-1, 0}, {0, 1}, {1, 0}, {0, -1}};
    vec2 way = ways[int(direction)], from = middleOf(object());
    std::vector<std::pair<float, Selectable*>> others;  // near and straight ahead is best
    for (auto& s : list()) {
        if (!s || s.get() == this) continue;
        vec2 to = middleOf(s->object()) - from;
        float ahead = glm::dot(to, way);
        // The score is the cosine of the angle divided by the distance, negated so that sorting
        // puts the best first. Going right, a control at (100, 0) gets -0.01 and one at (100, 100)
        // gets -0.005, so the first wins; one at (40, 40) gets -0.0125 and beats both. The limit
        // of 1 drops what lies beside or behind and keeps the divisor above zero.
        if (ahead > 1) others.emplace_back(-ahead / glm::dot(to, to), s.get());
    }
    std::sort(others.begin(), others.end());
    for (auto& [score, other] : others)
        if (other->reachable()) return other;
    return nullptr;
}

Selectable* Selectable::first() {
    std::vector<std::pair<float, Selectable*>> all;  // from the upper left
    for (auto& s : list())
        if (s) {
            vec2 at = middleOf(s->object());
            // The smallest score comes first, and height counts double: (100, 500) gives -900,
            // (300, 500) gives -700 and (100, 350) gives -600.
            all.emplace_back(at.x - 2 * at.y, s.get());
        }
    std::sort(all.begin(), all.end());
    for (auto& [score, s] : all)
        if (s->reachable() && isMet(s->object())) return s;  // not what its list has scrolled away
    return nullptr;
}

// Names the settings only. The flags set by events and groups, shown_ and sunk_ are left out,
// since they are rebuilt while running.
void Selectable::describe(Types& types) {
    types.enumeration<Transition>("Transition", {{"none", Transition::None}, {"color", Transition::Color}, {"picture", Transition::Picture}});
    types.enumeration<Navigation>("Navigation", {{"none", Navigation::None}, {"automatic", Navigation::Automatic}, {"explicit", Navigation::Explicit}});
    auto d = types.add<Selectable, Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, ISelect, IDeselect, IMove>("Selectable");
    d.field("interactable", &Selectable::interactable_);
    d.field("target", &Selectable::target_);
    d.field("transition", &Selectable::transition_);
    d.field("normalColor", &Selectable::normalColor_);
    d.field("highlightedColor", &Selectable::highlightedColor_);
    d.field("pressedColor", &Selectable::pressedColor_);
    d.field("selectedColor", &Selectable::selectedColor_);
    d.field("disabledColor", &Selectable::disabledColor_);
    d.field("highlightedPicture", &Selectable::highlightedPicture_);
    d.field("pressedPicture", &Selectable::pressedPicture_);
    d.field("selectedPicture", &Selectable::selectedPicture_);
    d.field("disabledPicture", &Selectable::disabledPicture_);
    d.field("fadeSeconds", &Selectable::fadeSeconds_);
    d.field("sinks", &Selectable::sinks_);
    d.field("sink", &Selectable::sink_);
    d.field("navigation", &Selectable::navigation_);
    d.field("left", &Selectable::left_);
    d.field("right", &Selectable::right_);
    d.field("above", &Selectable::above_);
    d.field("below", &Selectable::below_);
}

}  // namespace engine
