/*
 * Two flags let each phase run once; they are set before the hook runs, so a nested call does
 * nothing.
 */
#include "battle/controller.h"
#include "battle/gamecontrol.h"

namespace Mirk {

void BaseGameController::Initialize(GameControl& game) {
    if (std::exchange(isInitialized_, true)) return;
    gameControl_ = &game;
    OnInitialize();
}
void BaseGameController::Release() {
    // Without an earlier Initialize nothing is released.
    if (isInitialized_ && !std::exchange(isReleased_, true)) OnRelease();
}

}  // namespace Mirk
