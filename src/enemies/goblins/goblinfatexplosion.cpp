/*
 * Spawns the gas and, near the tower, lets it hurt the archer after a delay.
 */
#include "enemies/goblins/goblinfatexplosion.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"

namespace Mirk {

void GoblinFatExplosion::Spawn(vec3 place, float progress) {
    auto* gas = PoolManagement::ObjectPool::Spawn<GoblinFatExplosion>("Enemies/GoblinFatExplosion", place, nullptr, Away(place));
    // At 0.95 of the lane the archer is hit 2.2 seconds later; at 0.9 or less the gas is only to
    // be seen.
    if (gas && progress > TimeDelta) gas->DamageShooterToken = CallbackManager::DelayedCallback(gas, MID_DAMAGE_SHOOTER, Delay, GameTime);
}
void GoblinFatExplosion::FreeTokens() {
    PassingParticles::FreeTokens();
    // Gas that goes back to the pool early must not strike later.
    DamageShooterToken.Cancel();
}
void GoblinFatExplosion::OnCallback(int methodID, float time) {
    if (methodID != MID_DAMAGE_SHOOTER) return PassingParticles::OnCallback(methodID, time);
    if (GameControl::Instance) GameControl::Instance->Shooter->OnHit(Damage, "GoblinFat");
}

}  // namespace Mirk
