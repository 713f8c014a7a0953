// The archer's two abilities: one for the whole field, and one against those on the tower.
#pragma once
#include "battle/abilities/ingameabilityslot.h"

namespace Mirk {

class AbilitySystem {
public:
    IngameAbilitySlot NonTowerAbility, TowerAbility;

    void Initialize(Shooter& shooter);
    void Release();
    void SetActive(bool on);                // shows them
    void SetEnabled(bool on);
    void SetCanBePurchased(bool on);        // recharges
};

}  // namespace Mirk
