/*
 * Timers written as coroutines: each adds up frame deltas, scaled or not, and calls its action
 * when the sum reaches a limit, or with a growing share on the way there. The exported functions
 * only pick the clock and the arguments for three shared loops.
 */
#include "app/routines/enumerators.h"
#include <algorithm>

namespace Mirk {
namespace {

float step(bool scaled) { return scaled ? time.delta : time.unscaledDelta; }

Routine delayed(bool scaled, float delay, Action action) {
    for (float t = 0; t < delay;) {
        t += step(scaled);
        co_await nextFrame();
    }
    action();
}

Routine repeat(bool scaled, float delay, float endDelay, float decrease, Action action) {
    float start = delay;
    for (float t = 0; delay > 0;) {
        t += step(scaled);
        if (t > delay) {
            action();
            // With start 1, endDelay 0.2 and decrease 0.3 the delays run 1, 0.7, 0.4, 0.2. The min
            // keeps the bounds in order when endDelay is above start; the delay then stays at
            // start. A delay that reaches 0 ends the loop.
            delay = std::clamp(delay - decrease, std::min(endDelay, start), start);
            t = 0;
        }
        co_await nextFrame();
    }
}

Routine progress(bool scaled, float delay, ShareAction action, Action endAction) {
    // With a delay of 0.5 and steps of 0.2 the shares are 0, 0.4, 0.8 and then 1. For a delay of 0
    // the factor is infinite but unused, since the loop is skipped.
    float share = 1 / delay;
    for (float t = 0; t < delay;) {
        action(t * share);
        t += step(scaled);
        co_await nextFrame();
    }
    action(1);
    if (endAction) endAction();
}

}  // namespace

Routine DelayedActionScaledEnumerator(float delay, Action action) { return delayed(true, delay, std::move(action)); }
Routine DelayedActionUnscaledEnumerator(float delay, Action action) { return delayed(false, delay, std::move(action)); }
Routine RepeatScaledEnumerator(float delay, Action action) { return repeat(true, delay, delay, 0, std::move(action)); }
Routine RepeatUnscaledEnumerator(float delay, Action action) { return repeat(false, delay, delay, 0, std::move(action)); }
Routine PeriodicAcceleratingEnumerator(float startDelay, float endDelay, float delayDecreasePerCycle, Action action) {
    return repeat(true, startDelay, endDelay, delayDecreasePerCycle, std::move(action));
}
Routine PeriodicActionScaledEnumerator(float delay, ShareAction action, Action endAction) {
    return progress(true, delay, std::move(action), std::move(endAction));
}
Routine PeriodicActionUnscaledEnumerator(float delay, ShareAction action, Action endAction) {
    return progress(false, delay, std::move(action), std::move(endAction));
}

}  // namespace Mirk
