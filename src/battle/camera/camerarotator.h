// CameraRotator: the rig that carries the game's camera, and with it the sun and all that is far away. It stands on the
// tower's axis and turns with the faced lane: so each lane looks alike when it is played.
#pragma once
#include "app/events/listeners.h"
#include "app/singletons/singleton.h"
#include "engine/render/camera.h"

namespace Mirk {

class CameraRotator : public MirkSingleton<CameraRotator>, public ILaneTransitionListener {
public:
    static constexpr SingletonOptions options{.DontCreateNew = true};
    Ref<Camera> MainCamera;

    void onEnable() override;
    void onDisable() override;
    void OnLaneTransitionStarted(int, int) override {}
    void OnLaneTransitionChanged(int from, int to, float percentage) override;
    void OnLaneTransitionFinished(int, int) override {}
    static void describe(Types&);
};

}  // namespace Mirk
