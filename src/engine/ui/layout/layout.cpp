/*
 * Collects rectangles whose layout is out of date and lays out their subtrees. layoutLater climbs
 * to the uppermost rectangle concerned and queues it, and layoutAll works through the queue with
 * layoutNow. For each axis, layoutNow measures from the children up and then arranges from the
 * parent down. Changes reported meanwhile either repeat the running subtree or join the queue.
 */
#include "engine/ui/layout/layout.h"
#include <vector>
#include "engine/core/log.h"
#include "engine/scene/sceneobject.h"
#include "engine/ui/recttransform.h"

namespace engine {
namespace {

struct State {
    std::vector<Ref<RectTransform>> waiting;
    Ref<RectTransform> current;               // what is being laid out
    bool again = false;                       // and some part of it has changed by that
    int running = 0;
};
State& state() {
    static auto* state = new State;
    return *state;
}

// Finds interfaces through the registered types, so a component must name LayoutInput or
// LayoutController in its describe to be seen here. Disabled ones are passed over.
template <class T, class F>
void each(const SceneObject& object, const F& f) {
    for (Component* c : object.components())
        if (c->enabled())
            if (void* found = c->type().cast(c, &typeSlot<T>)) f(*static_cast<T*>(found), *c);
}
bool arranges(const SceneObject& object, bool itself) {
    bool any = false;
    each<LayoutController>(object, [&](LayoutController& c, Component&) { any |= c.arrangesItself() == itself; });
    return any;
}

// The uppermost rectangle whose layout can change with this one; null when there is none.
RectTransform* rootOf(RectTransform& rect) {
    SceneObject* root = &rect.object();
    while (root->parent() && arranges(*root->parent(), false)) root = root->parent();
    // Without a controller here or above, no layout depends on this rectangle, and nothing is
    // queued.
    bool any = root != &rect.object() || arranges(*root, false) || arranges(*root, true);
    return any ? RectTransform::of(*root) : nullptr;
}

void measure(const SceneObject& object, int axis) {
    if (!object.activeInScene()) return;
    for (SceneObject* child : object.children()) measure(*child, axis);
    each<LayoutInput>(object, [&](LayoutInput& input, Component& c) { guarded("layout", [&] { input.measure(axis); }, &c); });
}
void arrange(const SceneObject& object, int axis) {
    if (!object.activeInScene()) return;
    // The object's own size has to be settled before its children are shared out within it.
    for (bool itself : {true, false})
        each<LayoutController>(object, [&](LayoutController& controller, Component& c) {
            if (controller.arrangesItself() == itself) guarded("layout", [&] { controller.arrange(axis); }, &c);
        });
    for (size_t i = 0; i < object.children().size(); ++i) arrange(*object.children()[i], axis);
}

}  // namespace

LayoutSize wantedSize(const SceneObject& object, int axis) {
    LayoutSize size{-1, -1, -1};
    int minFrom = 0, preferredFrom = 0, flexibleFrom = 0;
    // Below 0 is no opinion. A higher priority replaces the value and an equal one keeps the
    // larger: 100 at priority 0, then 80 and 90 at priority 1, give 90. Min, preferred and
    // flexible are each decided apart, so they can come from different components.
    auto take = [](float& value, int& from, float wanted, int priority) {
        if (wanted < 0 || (value >= 0 && priority < from)) return;
        value = value >= 0 && priority == from ? std::max(value, wanted) : wanted;
        from = priority;
    };
    each<LayoutInput>(object, [&](LayoutInput& input, Component&) {
        LayoutSize wanted = input.wanted(axis);
        int priority = input.layoutPriority();
        take(size.min, minFrom, wanted.min, priority);
        take(size.preferred, preferredFrom, wanted.preferred, priority);
        take(size.flexible, flexibleFrom, wanted.flexible, priority);
    });
    size.min = std::max(0.f, size.min);
    return {size.min, std::max(size.min, size.preferred), std::max(0.f, size.flexible)};
}

void layoutNow(RectTransform& rect) {
    State& s = state();
    // The outer run's state is put back at the end, so a controller may call this for another
    // subtree in the middle of a layout.
    Ref<RectTransform> outer = std::exchange(s.current, &rect);
    bool outerAgain = s.again;
    ++s.running;
    int rounds = 0;
    do {  // those that fit themselves to their content can upset the group around them
        s.again = false;
        // Widths are finished before heights are measured, as a height may follow from the width.
        // After five rounds it stops even if something still changes.
        for (int axis : {0, 1}) {
            measure(rect.object(), axis);
            arrange(rect.object(), axis);
        }
    } while (s.again && ++rounds < 5);
    --s.running;
    s.current = outer;
    s.again = outerAgain;
}

void layoutLater(RectTransform& rect) {
    State& s = state();
    RectTransform* root = rootOf(rect);
    if (!root) return;
    // The subtree being laid out isn't queued again; it gets another round in layoutNow.
    if (s.current.get() == root) return void(s.again = true);
    if (std::find(s.waiting.begin(), s.waiting.end(), Ref(root)) == s.waiting.end()) s.waiting.emplace_back(root);
}

void layoutAll() {
    State& s = state();
    constexpr size_t most = 10000;  // two that never agree end here
    // Goes by index and reads the size anew, because layoutNow can append to the list.
    for (size_t i = 0; i < s.waiting.size(); ++i) {
        if (i == most) {
            log::error("layout doesn't come to rest", s.waiting[i].get());
            break;
        }
        // The slot is emptied first, so that layoutLater no longer finds this root waiting and can
        // queue it again for a later layout.
        Ref<RectTransform> root = std::exchange(s.waiting[i], nullptr);
        if (root && root->object().activeInScene()) layoutNow(*root);
    }
    s.waiting.clear();
}
bool layingOut() { return state().running > 0; }

}  // namespace engine
