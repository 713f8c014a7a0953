// Countdown: a text that shows how long something still lasts, while it can be seen.
//
//   Left->Run([] { return Smith::Arrows::TimeLeft(); }, [this] { Refresh(); });
#pragma once
#include <functional>
#include "app/behaviours/basebehaviour.h"
#include "app/jobs/callbackmanager.h"

namespace Mirk {

class Countdown final : public BaseBehaviour, public virtual ICallbackReceiver {
public:
    bool InMinutes = false;  // "MM:SS", for what takes less than an hour

    // `left` answers ticks. At their end, if there were any, onEnd is called, once.
    void Run(std::function<int64_t()> left, std::function<void()> onEnd = {});
    void onEnable() override;
    void onDisable() override { TickToken.Cancel(); }
    void OnCallback(int, float) override { show(); }
    static void describe(Types&);

private:
    void show();
    std::function<int64_t()> left_;
    std::function<void()> onEnd_;
    JobCancellationToken TickToken;
};

}  // namespace Mirk
