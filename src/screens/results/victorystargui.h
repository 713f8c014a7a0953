// VictoryStarGUI: one of the stars that a day has earned. It flies out of its panel to its place on the screen, and grows on the way.
#pragma once
#include <functional>
#include "app/behaviours/basebehaviour.h"
#include "app/jobs/callbackmanager.h"
#include "content/sounds/soundentry.h"

namespace Mirk {

class VictoryStarGUI final : public BaseBehaviour, public virtual ICallbackReceiver {
public:
    static constexpr float START_SCALE_VALUE = 1.25f, END_SCALE_VALUE = 2.25f;
    Ref<SceneObject> Tail;                      // drawn behind it while it flies
    SoundEntry LandingSound;

    // It leaves its panel for the screen; when it lands the effect is switched on.
    void Reparent(SceneObject& screen, SceneObject& target, SceneObject& effect);
    void StartMove(float duration, std::function<void()> landed = {});
    void ForceFinish(bool heard);               // lands at once, unless it has already

    void OnCallback(int methodID, float share) override;
    void onDisable() override { MoveStarToken.Cancel(); }
    static void describe(Types&);

private:
    enum { MID_MOVE_STAR, MID_MOVE_STAR_END };
    void land(bool heard);
    Ref<SceneObject> target_, effect_;
    vec3 start_{0};
    bool isFinished_ = true;
    std::function<void()> finishAction_;
    JobCancellationToken MoveStarToken;
};

}  // namespace Mirk
