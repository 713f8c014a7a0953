// InputSystem: reads the touches once a frame, chooses the finger that aims, and makes one number of its way up or down. It
// knows nothing of bows; whoever does listens to the input events.
//
// The first finger outside the ui aims until it is lifted. The number says how far it moved as on a phone's screen, and is
// bent so that small moves aim finely: 50 points within 1/60 s are the most.
#pragma once
#include <array>
#include "app/events/listens.h"
#include "app/jobs/callbackmanager.h"
#include "battle/controller.h"

namespace engine {
struct Touch;
}

namespace Mirk {

class InputSystem final : public BaseGameController, public virtual ICallbackReceiver, public Listens<ILevelStateListener> {
public:
    static constexpr int MaxTouchSize = 11;

    void OnCallback(int methodID, float time) override;
    void OnLevelEnded(LevelEndType) override { Release(); }

private:
    struct Finger {
        vec2 Delta{0}, LastPosition{0};
    };
    void OnInitialize() override;
    void OnRelease() override;
    void process(const Touch& touch);
    void tellDelta(float seconds);

    std::array<Finger, MaxTouchSize> fingers_;
    int mainTouchIndex_ = -1;      // the finger that aims
    std::array<float, 16> ways_{};  // of that finger in the latest frames, the last one first
    bool firstSkipped_ = false;    // the first move after a press is only its unrest, and doesn't count
    JobCancellationToken OnUpdateToken;
};

}  // namespace Mirk
