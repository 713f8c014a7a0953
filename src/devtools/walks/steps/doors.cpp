/*
 * Presses one thing after another until nothing new answers and nothing is left to close.
 * LookAround() searches afresh in each round, since a press may have changed the screen; doors not
 * yet opened come first, and a way back is taken only when there are none. Each touch or key is
 * followed by a wait, so that the next search sees what came of it.
 */
#include "devtools/walks/steps/doors.h"
#include <algorithm>
#include <initializer_list>
#include <set>
#include "engine/device/input.h"
#include "engine/scene/sceneobject.h"
#include "engine/ui/controls/selectable.h"
#include "engine/ui/events/eventsystem.h"
#include "engine/ui/events/screenpoint.h"
#include "foundation/scene/hierarchy.h"
#include "screens/tutorial/tutorialelement.h"

namespace Mirk {
namespace {

constexpr double settles = 0.8;                          // seconds of real time, whatever a press has moved

bool isNamed(const SceneObject& object, std::initializer_list<std::string_view> names) { return std::ranges::find(names, object.name()) != names.end(); }
bool closes(const SceneObject& object) { return isNamed(object, {"Close", "CloseButton", "Cancel", "Back"}); }
bool isDoor(const SceneObject& object) {
    const auto* mark = object.getInParents<TutorialElement>();
    const bool isShown = mark && mark->Data.Finger, agrees = isNamed(object, {"Yes", "Buy", "Use", "Touch"});
    return !isShown && !agrees && !closes(object);
}
template <class F> Ref<SceneObject> find(F isWanted) {
    // Only what a pointer meets at its middle counts, so what lies under a panel isn't found until
    // that panel is gone.
    auto answers = [](const Selectable& control) {
        const SceneObject& object = control.object();
        return control.interactable() && EventSystem::current() && IsPartOf(EventSystem::current()->uppermostAt(middleOf(object)), object);
    };
    for (auto& control : Selectable::all())
        if (control && answers(*control) && isWanted(control->object())) return &control->object();
    return nullptr;
}

Routine touch(vec2 place) {
    input().press(Input::mouse, place);
    // The button stays down over a frame, so that press and release don't fall into the same one.
    co_await endOfFrame();
    co_await nextFrame();
    input().release(Input::mouse, place);
    co_await realSeconds(settles);
}
Routine pressBackKey() {                                 // it asks whether to leave, or takes that back
    input().pressKey(Key::Escape);
    input().releaseKey(Key::Escape);
    co_await realSeconds(settles);
}

}  // namespace

Routine LookAround(Closes how) {
    std::set<std::string> opened;
    if (how == Closes::ByBackKey) co_await pressBackKey();
    // A round opens one door or closes one thing, so 30 doors with a panel behind each take 60 of
    // the 100.
    for (int patience = 100; patience > 0; --patience) {
        const Ref<SceneObject> door = find([&](auto& object) { return isDoor(object) && !opened.contains(object.path()); }), way = find(closes);
        if (!door && !way) co_return;
        if (door) {
            // Noted by path before the press, so a door that does nothing, or shows again after
            // closing, isn't pressed twice.
            opened.insert(door->path());
            co_await touch(middleOf(*door));
            continue;
        }
        // At the left edge, halfway up: on a screen of 1280 by 720 that is 12.8, 360.
        if (how == Closes::FromBeside) co_await touch(input().screenSize() * vec2(0.01f, 0.5f));
        for (int press = 0; how == Closes::ByBackKey && press < 2; ++press) {
            co_await pressBackKey();
        }
        // Searched again, since the first try may have closed it already; if not, the button has
        // to.
        const Ref<SceneObject> still = find(closes);
        if (still) co_await touch(middleOf(*still));
    }
    throw std::runtime_error("he doesn't find back");
}

}  // namespace Mirk
