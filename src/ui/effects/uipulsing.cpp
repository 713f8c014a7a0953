/*
 * Remembers the scale on enabling, multiplies it by a wave of the clock each frame, and puts it
 * back on disabling.
 */
#include "ui/effects/uipulsing.h"
#include <cmath>
#include "engine/core/time.h"
#include "engine/ui/canvasgroup.h"

namespace Mirk {

void UIPulsing::onEnable() { size_ = transform().localScale(); }
void UIPulsing::onFrame() {
    if (CanCanvasOverride && !groupState(object()).interactable) return;
    double clock = Unscaled ? time.unscaledNow : time.now;
    // With Amp 0.05 the factor runs from 0.95 to 1.05. The absolute value makes two swells of each
    // turn of the sine.
    float size = 1 - Amp + 2 * Amp * float(std::fabs(std::sin(clock * double(Speed))));
    transform().setLocalScale(size_ * vec3(size, size, 1));
}

void UIPulsing::describe(Types& types) {
    auto d = types.add<UIPulsing, BaseBehaviour>("UIPulsing");
    FIELD(d, Amp);
    FIELD(d, Speed);
    FIELD(d, Unscaled);
    FIELD(d, CanCanvasOverride);
}

}  // namespace Mirk
