#include "devtools/walks/steps/helpers.h"
#include "app/input/mirkinput.h"
#include "battle/gamecontrol.h"
#include "devtools/marksman.h"
#include "economy/payments/wexaads.h"

namespace Mirk {

Routine AddAutoShooterTest::Test() {
    co_await WaitFor<ObjectAppeared<GameControl>>();
    Marksman player;
    while (true) {
        if (GameControl::Instance && GameControl::Instance->IsPlaying()) player.act();
        co_await endOfFrame();
    }
}

Routine SimulateClicksTest::Test() {
    while (true) {
        MirkInput::SimulateMouseButtonDown();
        if (Touches) MirkInput::SimulateTouchClick();
        co_await nextFrame();
        co_await nextFrame();
    }
}

Routine RandomSelectorNode::Test() {
    Result = random.range(0.f, 1.f) < 0.5f ? "A" : "B";
    co_await nextFrame();
}
Routine DisableAdsNode::Test() {
    WexaAds::Enabled = false;
    co_await nextFrame();
}

}  // namespace Mirk
