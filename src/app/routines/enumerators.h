// Ready-made routines that call an action on a timer. The caller starts them on an object of its own, which ends them too:
//   startRoutine(PeriodicActionScaledEnumerator(0.5f, [this](float share) { image->setAlpha(share); }));
#pragma once
#include <functional>
#include "engine/scene/routine.h"
#include "foundation/mirk.h"

namespace Mirk {

using Action = std::function<void()>;
using ShareAction = std::function<void(float)>;

Routine DelayedActionScaledEnumerator(float delay, Action action);
Routine DelayedActionUnscaledEnumerator(float delay, Action action);

// Each time the delay has passed; what is beyond it is dropped.
Routine RepeatScaledEnumerator(float delay, Action action);
Routine RepeatUnscaledEnumerator(float delay, Action action);
// Faster each time, down to endDelay.
Routine PeriodicAcceleratingEnumerator(float startDelay, float endDelay, float delayDecreasePerCycle, Action action);

// The share runs from 0, in the starting step, to exactly 1.
Routine PeriodicActionScaledEnumerator(float delay, ShareAction action, Action endAction = nullptr);
Routine PeriodicActionUnscaledEnumerator(float delay, ShareAction action, Action endAction = nullptr);

}  // namespace Mirk
