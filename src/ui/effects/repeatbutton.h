// RepeatButton: acts as soon as it is pressed, and again and again, faster and faster, while the finger stays on it. The keys press it
// once each time.
//
//   Plus->OnPress = [this] { return order(); };     // false: that was the last one
#pragma once
#include <functional>
#include "app/behaviours/basebehaviour.h"
#include "app/jobs/callbackmanager.h"
#include "engine/ui/events/uievent.h"

namespace Mirk {

class RepeatButton final : public BaseBehaviour, public virtual ICallbackReceiver, public virtual IPointerDown, public virtual IPointerUp,
                           public virtual IPointerExit, public virtual ISubmit {
public:
    static constexpr float FirstDelay = 0.2f, ShortestDelay = 0.01f, Decrease = 0.01f;  // seconds between two of its actions

    std::function<bool()> OnPress;
    void Stop() { HoldToken.Cancel(); }

    void onPointerDown(PointerEvent& event) override;
    void onPointerUp(PointerEvent&) override { Stop(); }
    void onPointerExit(PointerEvent&) override { Stop(); }
    void onSubmit(UiEvent&) override;
    void onGroupChanged() override;
    void onDisable() override { Stop(); }
    void OnCallback(int methodID, float seconds) override;
    static void describe(Types&);

private:
    bool allowed() const;
    bool act() { return allowed() && OnPress && OnPress(); }
    float delay_ = 0, waited_ = 0;
    JobCancellationToken HoldToken;
};

}  // namespace Mirk
