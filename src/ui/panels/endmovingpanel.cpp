#include "ui/panels/endmovingpanel.h"
#include "app/input/mirkinput.h"
#include "engine/core/time.h"

namespace Mirk {

Routine EndMovingPanel::Transition() {
    co_await nextFrame();
    Herp->show();
    co_await SkipEnumerator(Duration());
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
        Skipped = MirkInput::GetMouseButtonDown(0);
        co_await nextFrame();
    }
}
void EndMovingPanel::Reparent(SceneObject& parent) { object().setParent(&parent, false); }

void EndMovingPanel::describe(Types& types) {
    auto d = types.add<EndMovingPanel, MirkSingletonBehaviour>("EndMovingPanel");
    FIELD(d, Herp);
}

}  // namespace Mirk
