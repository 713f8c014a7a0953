// GraveyardTowerAbility: a bottle of holy water bursts before the chapel's door. Who stands there has no time to knock any more; who
// comes too close while it splashes falls, too. Only a carrier of a bomb gets through, unless he is just in time for the splash.
#pragma once
#include "battle/abilities/towerabilitybase.h"

namespace Mirk {

class GraveyardTowerAbility final : public TowerAbilityBase {
public:
    static constexpr float WATER_DELAY = 1.2f, KILL_AT_TOWER_DELAY = 0.8f, Duration = 1.5f;  // flight; splash; all after the flight

    Ref<SceneObject> WaterEffect;

    void Activate() override;
    void OnEnemyReachedTowerWhileActive(BaseEnemy& enemy) override;
    static void describe(Types&);

private:
    Routine pour();
    bool waitForImpact_ = false, canKillEnemiesUnderTower_ = false;
};

}  // namespace Mirk
