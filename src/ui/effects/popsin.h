// PopsIn: an element that jumps into the picture whenever it is switched on: it grows a little too large and settles. Several
// with growing delays come one after another. Whoever lets it Leave sees it shrink first.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/jobs/callbackmanager.h"
#include "content/sounds/soundentry.h"

namespace Mirk {

class PopsIn : public BaseBehaviour, public virtual ICallbackReceiver {
public:
    static constexpr float Duration = 0.22f, Largest = 1.12f;
    float Delay = 0;       // seconds, real ones like the rest
    SoundEntry PopSound;   // heard with it

    void Leave();          // and switches its object off

    void onEnable() override;
    void onDisable() override { PopToken.Cancel(); }
    void OnCallback(int methodID, float share) override;
    static void describe(Types&);

private:
    enum { MID_BEGIN, MID_POP, MID_SHRINK, MID_GONE };
    JobCancellationToken PopToken;
};

}  // namespace Mirk
