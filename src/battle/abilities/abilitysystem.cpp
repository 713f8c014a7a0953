/*
 * Ties the archer's two ability slots together, so that the battle can set up, show, enable and
 * release them as a pair. Initialize comes first, as it gives the slots their ability and their
 * settings.
 */
#include "battle/abilities/abilitysystem.h"
#include "battle/iingameability.h"
#include "battle/tower/shooter.h"
#include "battle/tower/shooters.h"

namespace Mirk {

void AbilitySystem::Initialize(Shooter& shooter) {
    auto& all = Shooters::Instance();
    // The archer's type picks the entry in both tables, so they must share its order.
    auto map = size_t(shooter.Type());
    NonTowerAbility.Initialize(shooter, shooter.NonTowerAbilityObject(), all.ShooterInfos.at(map), false);
    TowerAbility.Initialize(shooter, shooter.TowerAbilityObject(), all.TarAbilities.at(map), true);
}
void AbilitySystem::Release() {
    NonTowerAbility.Release();
    TowerAbility.Release();
}
void AbilitySystem::SetActive(bool on) {
    NonTowerAbility.SetActive(on);
    TowerAbility.SetActive(on);
}
void AbilitySystem::SetEnabled(bool on) { NonTowerAbility.Enabled = TowerAbility.Enabled = on; }
void AbilitySystem::SetCanBePurchased(bool on) { NonTowerAbility.CanBePurchased = TowerAbility.CanBePurchased = on; }

}  // namespace Mirk
