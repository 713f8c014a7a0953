/*
 * Leads an element through a delay, a jump into view and, after Leave, a shrinking that ends with
 * its object inactive. One token holds whichever stage runs.
 */
#include "ui/effects/popsin.h"

namespace Mirk {

void PopsIn::onEnable() {
    // It stays at nothing during the delay.
    transform().setLocalScale(0);
    PopToken = CallbackManager::DelayedCallback(this, MID_BEGIN, Delay);
}

void PopsIn::Leave() {
    // Otherwise a delay or a jump still under way would go on setting the scale.
    PopToken.Cancel();
    PopToken = CallbackManager::PeriodicCallbackInverse(this, MID_SHRINK, MID_GONE, Duration / 2);
}

void PopsIn::OnCallback(int methodID, float share) {
    constexpr float turn = 0.6f;  // where it begins to settle
    switch (methodID) {
    case MID_BEGIN:
        PopToken = CallbackManager::PeriodicCallback(this, MID_POP, Duration);
        PopSound.Play(nullptr);
        break;
    case MID_POP:
        // At a share of 0.3 the scale is 0.56, at 0.6 it is 1.12, and at 0.8 it has settled to
        // 1.06.
        transform().setLocalScale(share < turn ? Largest * smoothStep(0, 1, share / turn)
                                               : Largest + (1 - Largest) * smoothStep(0, 1, (share - turn) / (1 - turn)));
        break;
    case MID_SHRINK: transform().setLocalScale(share); break;
    case MID_GONE: object().setActive(false); break;
    }
}

void PopsIn::describe(Types& types) {
    auto d = types.add<PopsIn, BaseBehaviour>("PopsIn");
    FIELD(d, Delay);
    FIELD(d, PopSound);
}

}  // namespace Mirk
