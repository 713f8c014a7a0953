// A number on a display that runs after its target: each second it covers Speed times the way that is left. Tweens move in
// real time, so also while the game is paused; one that has arrived costs nothing.
//
//   Pooled<IntTween> gold = IntTween::Get();
//   gold->OnRepaint = [this](int shown, int) { label->setText(shown); };
//   gold->SetAmount(120);       gold->Stop();      // Stop: shown at once
#pragma once
#include <cmath>
#include <functional>
#include "app/jobs/callbackmanager.h"
#include "foundation/lists/objectpool.h"
#include "foundation/mirk.h"

namespace Mirk {

template <class N>
class Tween : public Object, public virtual ICallbackReceiver {
    static constexpr bool whole = std::is_integral_v<N>;

public:
    static constexpr int MID_MOVE_NEXT = 0;
    static Pooled<Tween> Get() { return pool.Get(); }

    std::function<bool()> Enabled;          // while it says no, the tween holds still
    std::function<void(N, N)> OnRepaint;    // shown value, target
    std::function<void()> OnFinish;
    float Speed = 3;

    N amount() const { return amount_; }    // the target
    void SetAmount(N value) {
        N d = value - amount_;
        if (d == 0) return repaint(0);
        amount_ = value;
        SetDiff(d + diff());
    }
    N diff() const {                        // what is left; whole numbers never come too near
        if constexpr (whole) return N(diff_ > 0 ? std::ceil(diff_) : std::floor(diff_));
        else return diff_;
    }
    void SetDiff(N value) {
        diff_ = float(value);
        if (value == 0) {
            AdvanceStepToken.Cancel();
            repaint(0);
            if (OnFinish) OnFinish();
        } else if (!IsRunning()) {
            AdvanceStepToken = CallbackManager::OnUpdate(this, MID_MOVE_NEXT);
        }
    }
    bool IsRunning() const { return AdvanceStepToken.IsRunning(); }
    void Stop() { SetDiff(0); }
    void FreeTokens() { AdvanceStepToken.Cancel(); }

    void OnCallback(int, float seconds) override {
        if (Enabled && !Enabled()) return;
        diff_ -= diff_ * clamp01(Speed * seconds);
        if (std::fabs(diff_) < (whole ? 1 : 0.0001f)) {
            diff_ = 0;
            AdvanceStepToken.Cancel();
            if (OnFinish) OnFinish();
        }
        repaint(diff());
    }

private:
    void repaint(N diff) {
        if (OnRepaint) OnRepaint(amount_ - diff, amount_);
    }
    void clear() {
        AdvanceStepToken.Cancel();
        amount_ = 0;
        diff_ = 0;
        Speed = 3;
        Enabled = nullptr;
        OnRepaint = nullptr;
        OnFinish = nullptr;
    }
    static inline constinit ObjectPool<Tween> pool{[](Tween& t) { t.clear(); }};
    N amount_ = 0;
    float diff_ = 0;
    JobCancellationToken AdvanceStepToken;
};

using FloatTween = Tween<float>;
using IntTween = Tween<int>;

}  // namespace Mirk
