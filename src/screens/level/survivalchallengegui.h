// SurvivalChallengeGUI: what the two challenges of a survival play have in common: a card with the time that is left and a prize.
// When it is won, the prize runs down to nothing, for it is being paid, and the card leaves.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/jobs/callbackmanager.h"
#include "engine/ui/text/text.h"
#include "ui/panels/herpelement.h"

namespace Mirk {

class SurvivalChallengeGUI : public BaseBehaviour, public virtual ICallbackReceiver {
public:
    static constexpr float HideDelay = 1, CountdownTime = 0.5f;  // seconds: of game time, and real ones
    Ref<HerpElement> Herp;
    Ref<Text> QuantityText, TimeText;

    void OnTimeChanged(float timeLeft);          // below 0 it is over
    void StartCountdown();
    void DelayedHide();
    void OnHide() { Herp->hide(); }

    void OnCallback(int methodID, float share) override;
    void onDisable() override;
    static void describe(Types&);

protected:
    void begin(int rewardQuantity);

private:
    enum { MID_ON_HIDE, MID_COUNTDOWN };
    int startQuantity = 0;
    JobCancellationToken OnHideToken, CountdownToken;
};

}  // namespace Mirk
