/*
 * Plays one step as coroutines that move on with the game's frames. RunAllTests lets a frame pass,
 * then runs SetUp, Test and TearDown in that order. Waiting goes through wait, which polls a
 * condition and keeps it in awaited_, so that others can see what holds the step up. A press by
 * path waits for the object and hands it to the press by reference, which scrolls to it, waits
 * until it is accessible and clicks its middle.
 */
#include "devtools/walks/uitest.h"
#include "app/flow/app.h"
#include "devtools/walks/recentevents.h"
#include "devtools/walks/reportingtestsrunner.h"
#include "engine/device/input.h"
#include "engine/ui/controls/button.h"
#include "engine/ui/controls/scrollview.h"
#include "engine/ui/events/screenpoint.h"
#include "engine/ui/recttransform.h"

namespace Mirk {

Routine UITest::RunAllTests() {
    co_await nextFrame();
    co_await SetUp();
    co_await Test();
    co_await TearDown();
}

Routine UITest::wait(std::shared_ptr<Condition> condition) {
    awaited_ = condition;
    while (!condition->Satisfied()) {
        co_await endOfFrame();
    }
    awaited_ = nullptr;
}
RecentEvents& UITest::Recent() const { return *getInParents<RecentEvents>(); }
// A wish is dropped while another change is under way.
Routine UITest::LoadScene(int index) {
    // Waiting first keeps the wish from being dropped. The last wait asks by the scene's name, as
    // the end of loading alone doesn't tell which scene came.
    co_await WaitFor<BoolCondition>("no scene is loading", [] { return !LoadingHandler::IsLoading(); });
    App::LoadLevel(index);
    co_await WaitFor<BoolCondition>("the scene is there", [] { return !LoadingHandler::IsLoading(); });
    co_await WaitFor<SceneLoaded>(scenes().nameOf(index));
}
Routine UITest::AssertLabel(std::string path, std::string text) { co_await WaitFor<LabelTextAppeared>(path, text); }

Routine UITest::Press(std::string path) {
    co_await WaitFor<ObjectAppeared<>>(path);
    co_await Press(Ref<SceneObject>(world().find(path)));
}

// A button may be given new listeners by the very click: then it has told the old ones.
Routine UITest::Press(Ref<SceneObject> button) {
    constexpr int patience = 30;                         // frames
    co_await reveal(button);
    const ScreenWatch& watch = *getInParents<ReportingTestsRunner>()->Watch;
    // After 30 frames the press goes on, whether the watch has seen everything or not.
    for (int frame = 0; !watch.HasSeenAll() && frame < patience; ++frame) {  // a battle never rests
        co_await endOfFrame();
    }
    co_await WaitFor<ButtonAccessible>(button);
    bool told = false;
    // Declared after told and so destroyed before it, since the listener writes to told by
    // reference.
    Subscription hears;
    if (auto* control = button->get<Button>()) hears = control->clicked.add([&told] { told = true; });
    else told = true;
    // Name and place are read before the click, as the button may be gone when the error needs its
    // name.
    const std::string name = button->path();
    const vec2 place = middleOf(*button);
    input().press(Input::mouse, place);
    co_await endOfFrame();
    co_await endOfFrame();
    input().release(Input::mouse, place);
    co_await endOfFrame();
    // Ends early when the subscription is gone; that isn't held against the button.
    for (int frame = 0; !told && hears && frame < patience; ++frame) {
        co_await endOfFrame();
    }
    if (!told && hears) throw std::runtime_error(name + " was pressed and told nobody");
}

// Turns the wheel until the middle lies in the window.
Routine UITest::reveal(Ref<SceneObject> button) {
    auto* found = button ? button->getInParents<ScrollView>() : nullptr;
    Ref<ScrollView> list(found);
    while (list && button) {
        const RectTransform& window = list->window();
        const vec2 seen = window.toLocal(RectTransform::of(*button)->toWorld(vec3(0)));
        const Rect area = window.rect();
        // A middle on the edge counts as inside. With an area from (0, 0) to (200, 100), a middle
        // at (50, 130) gives (0, 1), and one at (250, 50) gives (-1, 0), which a list that isn't
        // vertical gets as a wheel turn of (0, -1).
        const vec2 turn(seen.x < area.x ? 1 : seen.x > area.x + area.width ? -1 : 0, seen.y < area.y ? -1 : seen.y > area.y + area.height ? 1 : 0);
        if (turn == vec2(0)) break;
        input().move(Input::mouse, middleOf(window.object()));
        input().turnWheel(list->vertical() ? turn : vec2(0, turn.x));
        co_await endOfFrame();
    }
}

}  // namespace Mirk
