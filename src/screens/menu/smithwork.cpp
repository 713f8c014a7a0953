/*
 * Turns calls from the smith's clips into sparks, a clip and a flash, which onFrame fades out over
 * the iron's resting light, as onWake read it.
 */
#include "screens/menu/smithwork.h"

namespace Mirk {

void SmithWork::onWake() {
    glow_ = Iron->glow;
    intensity_ = Iron->intensity;
}
void SmithWork::OnStrike() {
    flash_ = 1;
    Flash->play("blow");
    Sparks->emit(18);
    Blow.Play(&Sparks->transform());
}
void SmithWork::OnTap() {
    flash_ = 0.4f;
    Flash->play("tap");
    Sparks->emit(6);
}
void SmithWork::onFrame() {
    Iron->glow = glow_ * (1 + 0.3f * flash_);
    Iron->intensity = std::lerp(intensity_, 0.8f, flash_);
    // Time is taken off evenly: a blow fades in 0.35 s, a tap, starting at 0.4, in 0.14 s.
    flash_ = std::max(0.f, flash_ - time.delta / FlashTime);
}

void SmithWork::describe(Types& types) {
    auto d = types.add<SmithWork, BaseBehaviour>("SmithWork");
    FIELD(d, Sparks);
    FIELD(d, Iron);
    FIELD(d, Flash);
    FIELD(d, Blow);
    ACTION(d, OnStrike);
    ACTION(d, OnTap);
}

}  // namespace Mirk
