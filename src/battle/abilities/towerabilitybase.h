// TowerAbilityBase: an ability that frees the tower. While it runs, whoever reaches the tower is handed to it instead of climbing.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "battle/iingameability.h"
#include "battle/tower/shooter.h"
#include "battle/tower/tower.h"

namespace Mirk {

class TowerAbilityBase : public BaseBehaviour, public IIngameTowerAbility {
public:
    void Initialize(Shooter& shooter) override { shooter_ = &shooter; }
    bool CanActivate() const override { return !IsOn() && !tower().EnemiesOnTower().empty(); }
    bool IsOn() const override { return isOn_; }
    void onDisable() override { isOn_ = false; }

protected:
    Tower& tower() const { return shooter_->Tower(); }
    Ref<Shooter> shooter_;
    bool isOn_ = false;
};

}  // namespace Mirk
