/*
 * Drives the cycle that the survival challenges share. announce shows the time and lets the clock
 * start after 0.7 seconds; the clock then counts down in game time, and a win or a run-out goes
 * through DelayedStartNew to the next GenerateNew. The tokens are the state: isAnnounced and
 * isRunning read them.
 */
#include "battle/survival/survivalbasecontroller.h"

namespace Mirk {

SurvivalBaseController::~SurvivalBaseController() {
    for (auto* token : {&GenerateNewToken, &StartClockToken, &OnUpdateToken}) token->Cancel();
}

void SurvivalBaseController::announce(float seconds) {
    timeLeft_ = seconds;
    GenerateNewToken.Cancel();
    StartClockToken.Cancel();
    StartClockToken = CallbackManager::DelayedCallback(this, MID_START_CLOCK, HERP_DURATION, GameTime);
    BattleHud::Current().OnChallengeTime(which_, seconds);
}
void SurvivalBaseController::win(bool paysArrows, float pause) {
    BattleHud::Current().OnChallengeWon(which_, paysArrows);
    DelayedStartNew(pause);
}
void SurvivalBaseController::DelayedStartNew(float pause) {
    // All three are cancelled, so that the old clock can't end the challenge again during the
    // pause and a second call only restarts the wait.
    StartClockToken.Cancel();
    OnUpdateToken.Cancel();
    GenerateNewToken.Cancel();
    GenerateNewToken = CallbackManager::DelayedCallback(this, MID_GENERATE_NEW, pause, GameTime);
}

void SurvivalBaseController::OnCallback(int methodID, float seconds) {
    switch (methodID) {
    case MID_GENERATE_NEW: return GenerateNew();
    case MID_START_CLOCK: OnUpdateToken = CallbackManager::OnUpdate(this, MID_ON_UPDATE, GameTime); return;
    case MID_ON_UPDATE:
        timeLeft_ -= seconds;
        BattleHud::Current().OnChallengeTime(which_, timeLeft_);
        if (timeLeft_ < 0) DelayedStartNew(HERP_DURATION);
    }
}

}  // namespace Mirk
