// Shooter: the archer on the tower. The player's pull and release move him; enemies who shoot or strike at him lower his
// health, which is not the tower's. What makes each of the four archers stands in their templates.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/events/listeners.h"
#include "battle/controller.h"
#include "battle/ishooter.h"
#include "battle/shooting/weaponsystem.h"
#include "engine/animation/animation.h"
#include "persistence/records/maps.h"

namespace Mirk {

class Shooter : public BaseBehaviour, public IShooter, public virtual IGameController,
                public ILaneTransitionListener, public IWeaponStateListener, public IForceListener, public IArrowListener {
public:
    enum class CharacterStatusEnum : int { Normal, Pain, Dead, Shooting };

    LevelSettingTypeEnum Kind{};                     // whose map it is
    Ref<Transform> ShootingPositionTransform, Target;
    Ref<Animation> Anim;
    Ref<Mirk::Tower> OwnTower;
    std::string ShootingAnimName = "shooting", IdleAnimName = "idle", AimAnimName = "aim", DeathAnimName, ExplosionAnimName, PainAnimName = "pain";

    void Initialize(GameControl& game) override;
    void Release() override;

    LevelSettingTypeEnum Type() const override { return Kind; }
    Mirk::Tower& Tower() const override { return *OwnTower; }
    IWeaponSystem& WeaponSystem() override { return weapons_; }
    IIngameTowerAbility* TowerAbilityObject() const override { return nullptr; }
    IIngameAbility* NonTowerAbilityObject() const override { return nullptr; }
    vec3 Position() const override { return Target->position(); }
    vec3 VampireTarget() const override { return Target->position(); }
    vec3 ProjectileStartPosition() const override { return ShootingPositionTransform->position(); }

    int HP() const override { return hp_; }
    bool IsAlive() const override { return hp_ > 0; }
    bool IsDamaged() const override { return hp_ < BaseHP; }
    bool IsHeavilyDamaged() const override { return float(hp_) < BaseHP * 0.5f; }
    void RefillHP() override { hp_ = BaseHP; }
    void OnHit(int damage, std::string_view killerName) override;
    void OnKill() override { die(DeathAnimName); }
    void OnFall() override;
    void OnExplosion() override;
    void ForceShooterState(vec3 force) override;

    void OnLaneTransitionStarted(int, int) override {}
    void OnLaneTransitionChanged(int from, int to, float percentage) override;
    void OnLaneTransitionFinished(int, int) override {}
    void OnWeaponStateChanged(WeaponState state) override;
    void OnForceChanged(vec3 force) override;
    void OnArrowShoot(Arrow*) override;
    void OnArrowFinished(Arrow*) override {}
    static void describe(Types&);

private:
    static constexpr int BaseHP = 100;
    void die(const std::string& clip);

    Mirk::WeaponSystem weapons_;
    int hp_ = BaseHP;
    CharacterStatusEnum status_{};
};

}  // namespace Mirk
