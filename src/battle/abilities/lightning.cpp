/*
 * Draws a bolt from this object to an enemy for a short time, kills him on the way if this bolt is
 * the one to do so, and despawns. Reset starts a periodic callback whose share of the duration
 * drives both steps.
 */
#include "battle/abilities/lightning.h"
#include "app/pools/effectpool.h"
#include "enemies/baseenemy.h"

namespace Mirk {

void Lightning::Reset(BaseEnemy& enemy, bool kills) {
    enemy_ = &enemy;
    kills_ = kills;
    Transform* target = enemy.GetNonTowerAbilityTransform();
    Bolt->From = &transform();
    Bolt->To = target ? target : &enemy.transform();
    OnLightningMoveToken = CallbackManager::PeriodicCallback(this, MID_ON_LIGHTNING_MOVE, Duration);
}
void Lightning::OnCallback(int methodID, float share) {
    if (methodID != MID_ON_LIGHTNING_MOVE) return BaseBehaviourPoolable::OnCallback(methodID, share);
    // Due at 0.3 of 0.3 seconds, so after about 0.09. The exchange clears the flag, and later
    // calls don't kill again.
    if (share >= KillTime && std::exchange(kills_, false)) kill();
    if (share >= 1) Despawn();
}
void Lightning::kill() {
    if (!enemy_ || !enemy_->IsAlive()) return;
    // The place is taken before the kill, while he still stands there.
    Transform* leg = enemy_->GetHitTransform(HitTypeEnum::LegLeft);
    const vec3 place = (leg ? leg : &enemy_->transform())->position();
    if (enemy_->KillByLightning() && GlobalPool::Instance) GlobalPool::Instance->LightningKill.Spawn(place);
}
void Lightning::FreeTokens() {
    BaseBehaviourPoolable::FreeTokens();
    OnLightningMoveToken.Cancel();
}

void Lightning::describe(Types& types) {
    auto d = types.add<Lightning, BaseBehaviourPoolable>("Lightning");
    FIELD(d, Bolt);
}

}  // namespace Mirk
