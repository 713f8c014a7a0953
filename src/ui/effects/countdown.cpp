/*
 * Writes the time left into a text four times a second while enabled, and calls onEnd once when it
 * runs out.
 */
#include "ui/effects/countdown.h"
#include "engine/ui/text/text.h"
#include "foundation/text/datehelper.h"

namespace Mirk {

void Countdown::Run(std::function<int64_t()> left, std::function<void()> onEnd) {
    left_ = std::move(left);
    onEnd_ = left_() > 0 ? std::move(onEnd) : nullptr;
    onEnable();
}
void Countdown::onEnable() {
    if (!left_ || !object().activeInScene()) return;
    TickToken.Cancel();  // it may be running for something else
    TickToken = CallbackManager::RepeatCallback(this, 0, 0.25f);
    show();
}
void Countdown::show() {
    int64_t left = left_();
    get<Text>()->setText(InMinutes ? DateHelper::GetTimeInMinSec(left) : DateHelper::GetFormattedTime(left));
    if (left > 0) return;
    // Cancelled before onEnd is called, since that may call Run again, whose new token must not be
    // cancelled.
    TickToken.Cancel();
    if (auto then = std::exchange(onEnd_, {})) then();
}

void Countdown::describe(Types& types) {
    auto d = types.add<Countdown, BaseBehaviour>("Countdown");
    FIELD(d, InMinutes);
}

}  // namespace Mirk
