// CameraRotator: the rig that carries the game's camera, and with it the sun and all that is far away. It stands on the
// tower's axis and turns with the faced lane: so each lane looks alike when it is played. After a hit that the kill camera
// has followed, the camera leaves its place and flies round it, on the side where the sun stands. Others who run
// by would soon hide the fallen one: they aren't in that picture.
#pragma once
#include "app/events/listens.h"
#include "app/jobs/callbackmanager.h"
#include "app/pools/pooledref.h"
#include "app/singletons/singleton.h"
#include "battle/states.h"
#include "engine/render/camera.h"
#include "engine/render/renderer.h"

namespace Mirk {

class BaseEnemy;

class CameraRotator : public MirkSingleton<CameraRotator>, public virtual ICallbackReceiver,
                      public Listens<ILaneTransitionListener, IKillCamListener> {
public:
    static constexpr SingletonOptions options{.DontCreateNew = true};
    static constexpr float FlightRadius = 6, KillCameraY = 1.25f, FollowSpeed = 8;
    static constexpr float Stage = 10;  // who is farther away doesn't reach the fallen one before the flight is over
    static constexpr float FlightBegin = -20, FlightEnd = 130;  // degrees: 0 is on the tower's side, 90 on the player's
    Ref<Camera> MainCamera;

    void onEnable() override;
    void onDisable() override;
    void OnLaneTransitionChanged(int from, int to, float percentage) override;
    void OnKillCamChanged(Arrow* arrow, KillCamState state) override;
    void OnCallback(int methodID, float seconds) override;
    static void describe(Types&);

private:
    void hideOthers(const BaseEnemy& struck);
    void showOthers();
    vec3 place_{0};           // the camera's usual place in the rig
    quat rotation_{1, 0, 0, 0};
    vec3 hit_{0};             // what it flies round
    PooledRef<Arrow> arrow_;  // that falls with the body in which it sticks, and hit_ after it
    float flown_ = 0;         // seconds
    bool away_ = false;
    std::vector<Ref<Renderer>> hidden_;
    JobCancellationToken RotationToken;
};

}  // namespace Mirk
