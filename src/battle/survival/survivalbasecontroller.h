// SurvivalBaseController: what both challenges of a survival play have in common: each is announced, then a clock runs, and after its end
// comes the next one.
#pragma once
#include "app/jobs/callbackmanager.h"
#include "battle/ibattlehud.h"

namespace Mirk {

class SurvivalBaseController : public Object, public virtual ICallbackReceiver {
public:
    ~SurvivalBaseController() override;
    virtual void GenerateNew() = 0;             // a new challenge
    virtual void OnNewWave() {}
    void OnCallback(int methodID, float seconds) override;

protected:
    static constexpr float HERP_DURATION = 0.7f;  // seconds that the display takes to show it
    explicit SurvivalBaseController(Challenge which) : which_(which) {}
    void announce(float seconds);               // it will last so long
    void win(bool paysArrows, float pause = HERP_DURATION + 1);
    void DelayedStartNew(float pause);          // this one is over
    bool isRunning() const { return OnUpdateToken.IsRunning(); }
    bool isAnnounced() const { return StartClockToken.IsRunning(); }

private:
    enum { MID_GENERATE_NEW, MID_START_CLOCK, MID_ON_UPDATE };
    const Challenge which_;
    float timeLeft_ = 0;
    JobCancellationToken GenerateNewToken, StartClockToken, OnUpdateToken;
};

}  // namespace Mirk
