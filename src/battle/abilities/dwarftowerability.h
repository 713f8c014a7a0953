// DwarfTowerAbility: a hammer of lightning glows before the tower and strikes down who hangs on it, and who arrives meanwhile.
#pragma once
#include "battle/abilities/towerabilitybase.h"
#include "engine/render/particlesystem.h"

namespace Mirk {

class DwarfTowerAbility final : public TowerAbilityBase {
public:
    static constexpr float ActivationDelay = 0.4f, Duration = 1;  // seconds in which it begins to glow, and of its work

    Ref<Renderer> HammerRenderer;              // its _Cutoff shows it
    Ref<ParticleSystem> HammerElectric;
    Ref<Transform> Shine;                      // around it: grows and sinks away with it

    void Activate() override;
    void OnEnemyReachedTowerWhileActive(BaseEnemy& enemy) override;
    void onDisable() override;
    static void describe(Types&);

private:
    Routine strike();
    void glow(float share);                    // 0: it isn't seen
};

}  // namespace Mirk
