/*
 * Scales an object up from nothing once a delay has passed: enabling hides it and books the start,
 * which plays the sound and books the growth.
 */
#include "ui/popsin.h"

namespace Mirk {

void PopsIn::onEnable() {
    transform().setLocalScale(0);
    PopToken = CallbackManager::DelayedCallback(this, MID_BEGIN, Delay);
}

void PopsIn::OnCallback(int methodID, float share) {
    if (methodID == MID_BEGIN) {
        PopToken = CallbackManager::PeriodicCallback(this, MID_POP, Duration);
        PopSound.Play(nullptr);
        return;
    }
    constexpr float turn = 0.6f;  // where it begins to settle
    // At share 0.6 both branches give Largest, so nothing jumps; at 1 the scale is 1.
    transform().setLocalScale(share < turn ? Largest * smoothStep(0, 1, share / turn)
                                           : Largest + (1 - Largest) * smoothStep(0, 1, (share - turn) / (1 - turn)));
}

void PopsIn::describe(Types& types) {
    auto d = types.add<PopsIn, BaseBehaviour>("PopsIn");
    FIELD(d, Delay);
    FIELD(d, PopSound);
}

}  // namespace Mirk
