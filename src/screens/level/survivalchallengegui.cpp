/*
 * Runs the life of a challenge card: begin shows it with its prize, OnTimeChanged counts down, and
 * two callbacks let the prize run out or hide the card later. Each callback has its own token, so
 * both can be pending at once.
 */
#include "screens/level/survivalchallengegui.h"
#include <cmath>

namespace Mirk {

void SurvivalChallengeGUI::begin(int rewardQuantity) {
    // A hide or countdown left from the last challenge would otherwise strike the new card.
    OnHideToken.Cancel();
    CountdownToken.Cancel();
    startQuantity = rewardQuantity;
    QuantityText->setText(std::to_string(rewardQuantity));
    Herp->show();
}
void SurvivalChallengeGUI::OnTimeChanged(float timeLeft) {
    if (timeLeft < 0) return OnHide();
    // Rounded up: 2.1 seconds show as 3, and 0 appears when nothing is left.
    TimeText->setText(std::to_string(int(std::ceil(timeLeft))));
}
void SurvivalChallengeGUI::StartCountdown() { CountdownToken = CallbackManager::PeriodicCallback(this, MID_COUNTDOWN, CountdownTime); }
void SurvivalChallengeGUI::DelayedHide() { OnHideToken = CallbackManager::DelayedCallback(this, MID_ON_HIDE, HideDelay, GameTime); }

void SurvivalChallengeGUI::OnCallback(int methodID, float share) {
    // With a prize of 50, a share of 0.5 shows 25 and a share of 1 shows 0; fractions are cut off.
    if (methodID == MID_ON_HIDE) OnHide();
    else QuantityText->setText(std::to_string(int(float(startQuantity) * (1 - share))));
}
void SurvivalChallengeGUI::onDisable() {
    OnHideToken.Cancel();
    CountdownToken.Cancel();
}

void SurvivalChallengeGUI::describe(Types& types) {
    auto d = types.add<SurvivalChallengeGUI, BaseBehaviour>("SurvivalChallengeGUI");
    FIELD(d, Herp);
    FIELD(d, QuantityText);
    FIELD(d, TimeText);
}

}  // namespace Mirk
