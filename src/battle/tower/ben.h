// Ben, who guards the graveyard. Besides his arrows he throws spades: with other clips, and from another place. His health is
// shown in the display, not over his head.
#pragma once
#include "app/events/listens.h"
#include "battle/tower/shooter.h"

namespace Mirk {

class Ben : public Shooter, public Listens<IWeaponListener> {
public:
    Ref<Transform> SecondaryShootingPositionTransform;                 // where spades begin
    Ref<SceneObject> SpadeOnString;                                    // hides the arrow
    std::string SecondaryShootAnimName = "ben_spade_shoot", SecondaryAimAnimName = "ben_spade_aim";

    vec3 ProjectileStartPosition() const override;
    void OnWeaponChanged(Weapon* weapon) override;
    void OnArrowShoot(Arrow* arrow) override;
    void onEnable() override { Listens<IWeaponListener>::Join(); }
    void onDisable() override;
    static void describe(Types&);

protected:
    const std::string& shootingClip() const override { return isSpade_ ? SecondaryShootAnimName : ShootingAnimName; }
    const std::string& aimClip() const override { return isSpade_ ? SecondaryAimAnimName : AimAnimName; }
    void OnHPChanged(int current, int max) override;
    void OnDie() override;

private:
    bool isSpade_ = false;
};

}  // namespace Mirk
