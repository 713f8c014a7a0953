/*
 * Takes a panel through its phases. Transition shows the element, gives time to read, runs
 * CustomEnumerator, which derived panels can replace, and hides it again. The timed waits go
 * through SkipEnumerator, which leaves in Skipped whether a tap cut it short.
 */
#include "ui/panels/endmovingpanel.h"
#include "app/routines/coroutinehandler.h"
#include "content/sounds/audiomanagergenerated.h"
#include "engine/core/time.h"
#include "ui/panels/common.h"

namespace Mirk {

Routine EndMovingPanel::Transition() {
    co_await nextFrame();
    Herp->show();
    co_await SkipEnumerator(Duration());
    // Skipped belongs to the latest wait, so it is read before the next one resets it.
    if (Skipped) Herp->forceShow();
    co_await SkipEnumerator(ReadingTime);
    co_await CustomEnumerator();
    Herp->SetNewDirection(Direction::Right);
    Herp->hide();
    co_await SkipEnumerator(Duration());
    if (Skipped) Herp->forceHide();
}
Routine EndMovingPanel::CustomEnumerator() { co_await nextFrame(); }

// The press is asked for before the wait, so that each one is seen by a single phase.
Routine EndMovingPanel::SkipEnumerator(float duration) {
    Skipped = false;
    for (float passed = 0; passed < duration && !Skipped; passed += time.delta) {
        Skipped = Tapped();
        co_await nextFrame();
    }
}
Routine EndMovingPanel::CountEnumerator() {
    constexpr float ticks = 12;
    float ticked = -1;
    Skipped = false;
    for (float passed = 0; passed < Common::RewardAnimationDuration && !Skipped; passed += time.unscaledDelta) {
        Repaint(passed / Common::RewardAnimationDuration);
        // Sounds when the time enters another twelfth of a second: ticked begins at -1, so the
        // first frame is heard, and at 0.1 seconds floor(1.2) = 1 is heard again.
        if (std::floor(passed * ticks) != std::exchange(ticked, std::floor(passed * ticks))) AudioManagerGenerated::Screens_count.Play();
        Skipped = Tapped();
        co_await nextFrame();
    }
    // The shares in the loop stay below 1, and a tap may end it anywhere.
    Repaint(1);
}
bool EndMovingPanel::Tapped() { return CoroutineHandler::Clicked() && time.delta > 0; }
void EndMovingPanel::Reparent(SceneObject& parent) { object().setParent(&parent, false); }

void EndMovingPanel::describe(Types& types) {
    auto d = types.add<EndMovingPanel, MirkSingletonBehaviour>("EndMovingPanel");
    FIELD(d, Herp);
}

}  // namespace Mirk
