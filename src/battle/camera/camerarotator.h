// CameraRotator: the rig that carries the game's camera, and with it the sun and all that is far away. It stands on the
// tower's axis and turns with the faced lane: so each lane looks alike when it is played. After a hit that the kill camera
// has followed, the camera leaves its place and flies half round it.
#pragma once
#include "app/events/listens.h"
#include "app/jobs/callbackmanager.h"
#include "app/pools/pooledref.h"
#include "app/singletons/singleton.h"
#include "battle/states.h"
#include "engine/render/camera.h"

namespace Mirk {

class CameraRotator : public MirkSingleton<CameraRotator>, public virtual ICallbackReceiver,
                      public Listens<ILaneTransitionListener, IKillCamListener> {
public:
    static constexpr SingletonOptions options{.DontCreateNew = true};
    static constexpr float FlightRadius = 6, KillCameraY = 1.25f, FollowSpeed = 8;
    Ref<Camera> MainCamera;

    void onEnable() override;
    void onDisable() override;
    void OnLaneTransitionChanged(int from, int to, float percentage) override;
    void OnKillCamChanged(Arrow* arrow, KillCamState state) override;
    void OnCallback(int methodID, float seconds) override;
    static void describe(Types&);

private:
    vec3 place_{0};           // the camera's usual place in the rig
    quat rotation_{1, 0, 0, 0};
    vec3 hit_{0};             // what it flies round
    PooledRef<Arrow> arrow_;  // that falls with the body in which it sticks, and hit_ after it
    float flown_ = 0;         // seconds
    bool away_ = false;
    JobCancellationToken RotationToken;
};

}  // namespace Mirk
