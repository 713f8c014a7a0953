/*
 * Sends one pooled Ballista at each enemy that is alive and not yet marked as dead. CanActivate
 * and the loop in Activate ask the same question from volley.h, so the ability is only offered
 * while there is somebody to strike. Initialize has to come before Activate, which reads the start
 * and the rotation from shooter_.
 */
#include "battle/abilities/mannontowerability.h"
#include "battle/abilities/ballista.h"
#include "battle/abilities/volley.h"
#include "battle/tower/shooter.h"
#include "economy/rewards/dailymissionmanager.h"

namespace Mirk {

void ManNonTowerAbility::Initialize(Shooter& shooter) { shooter_ = &shooter; }
bool ManNonTowerAbility::CanActivate() const { return HasVolleyTarget(); }
void ManNonTowerAbility::Activate() {
    DailyMissionManager::Consume(AchievementCategoryType::Use_Special_Ability_Ballista, 1);
    const vec3 start = shooter_->ProjectileStartPosition();
    auto enemies = GameControl::Instance->SpawnController->CurrentEnemies();
    for (size_t i = 0; i < enemies.size(); ++i) {
        BaseEnemy* enemy = enemies[i].get();
        if (!enemy || !IsVolleyTarget(*enemy)) continue;
        if (enemy->WillNonTowerHitKillEnemy()) enemy->MarkAsDead();
        // The offset is turned with the shooter and shrinks as TimeDelta grows: at 0 it is (5, 10,
        // 0), at 0.5 it is (2.5, 10, 0).
        const vec3 behind(5 - 5 * enemy->TimeDelta(), 10, 0);
        auto* bolt = PoolManagement::ObjectPool::Spawn<Ballista>("Abilities/Ballista", start + shooter_->transform().rotation() * behind);
        bolt->Reset(*enemy, 0.1f * float(i), enemy->TimeDelta() + 1);
    }
}

void ManNonTowerAbility::describe(Types& types) { types.add<ManNonTowerAbility, BaseBehaviour, IIngameAbility>("ManNonTowerAbility"); }

}  // namespace Mirk
