// PhysicsSystem: turns the aiming finger's way into the force of the shot, and tells where a shot will go. The aim runs after
// the finger and covers 85 % of what is left within 1/60 s. Every pull begins nearly level.
#pragma once
#include <span>
#include "app/events/listens.h"
#include "battle/controller.h"
#include "battle/iphysicssystem.h"

namespace Mirk {

class PhysicsSystem final : public BaseGameController, public IPhysicsSystem,
                            public Listens<IWeaponListener, IWeaponStateListener, IInputListener> {
public:
    static constexpr float MIN_RADIAN = -1, MAX_RADIAN = 1.1f;  // steeply up, steeply down
    static constexpr int CalculationDensity = 20;

    vec3 Force() const override { return force_; }
    void ResetForce() override { target_ = 0; }

    // The path of a shot from there: evenly spaced points, as many as fit into the list, at most 20; with the ground in its
    // way it ends there. Answers how many are valid.
    static int CalculateArrowPath(std::span<vec3> points, vec3 start, quat lane, vec3 force, bool checkForGround = true);

    void OnWeaponStateChanged(WeaponState state) override;
    void OnWeaponChanged(Weapon* weapon) override;  // a shot keeps its goal when the bow changes
    void OnInputDeltaChanged(float delta) override;
    void OnInputPointerReleased(int finger, int mainTouchIndex) override;

private:
    void OnInitialize() override;
    void OnRelease() override;
    void aimAgain(float newSpeed);

    vec3 force_{0};
    float target_ = 0;    // the angle that the aim runs after
    float bowSpeed_ = 0;  // 0: no bow yet
    bool pulled_ = false;
};

}  // namespace Mirk
