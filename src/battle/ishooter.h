// The archer on the tower, as others see him. He stands on the world's axis.
#pragma once
#include <string_view>
#include "engine/core/math.h"
#include "foundation/mirk.h"

namespace Mirk {

class AbilitySystem;
class IIngameAbility;
class IIngameTowerAbility;
class IWeaponSystem;
class Tower;
enum class LevelSettingTypeEnum : int32_t;

class IShooter {
public:
    virtual LevelSettingTypeEnum Type() const = 0;
    virtual Mirk::Tower& Tower() const = 0;                  // on which he stands
    virtual IWeaponSystem& WeaponSystem() = 0;
    virtual Mirk::AbilitySystem& AbilitySystem() = 0;
    virtual IIngameTowerAbility* TowerAbilityObject() const = 0;  // null: he has none
    virtual IIngameAbility* NonTowerAbilityObject() const = 0;

    // ---- places
    virtual vec3 Position() const = 0;                       // where enemies aim
    virtual vec3 VampireTarget() const = 0;
    virtual vec3 ProjectileStartPosition() const = 0;        // where arrows begin
    virtual vec3 ArrowPoint() const = 0;                     // of the one on the string: the aim line begins there

    // ---- health
    virtual int HP() const = 0;
    virtual bool IsAlive() const = 0;
    virtual bool IsDamaged() const = 0;
    virtual bool IsHeavilyDamaged() const = 0;               // below half
    virtual void RefillHP() = 0;
    virtual void OnHit(int damage, std::string_view killerName) = 0;
    virtual void OnKill() = 0;                               // by the last blow of one who has climbed up
    virtual void OnFall() = 0;                               // his body meets the ground
    virtual void OnExplosion() = 0;                          // the tower has burst under him

    virtual void ForceShooterState(vec3 force) = 0;          // poses the aim, whatever he does

protected:
    ~IShooter() = default;
};

}  // namespace Mirk
