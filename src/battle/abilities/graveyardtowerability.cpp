/*
 * Runs the holy water in three stages: flight, splash and a rest. Activate marks those on the
 * tower as dead, and pour() lets them fall when the water lands. Two flags tell arrivals which
 * stage it is. The stages take 1.2, 0.8 and 1.5 - 0.8 = 0.7 seconds.
 */
#include "battle/abilities/graveyardtowerability.h"
#include "content/sounds/audiomanagergenerated.h"
#include "economy/rewards/dailymissionmanager.h"
#include "enemies/skeletons/skeletonbomber.h"
#include "enemies/snapshot.h"

namespace Mirk {

void GraveyardTowerAbility::Activate() {
    DailyMissionManager::Consume(AchievementCategoryType::Use_Special_Ability_Holy_Water, 1);
    isOn_ = waitForImpact_ = true;
    canKillEnemiesUnderTower_ = false;
    // Off and on again, so that the effect starts over if it was still active from the last use.
    WaterEffect->setActive(false);
    WaterEffect->setActive(true);
    for (BaseEnemy& enemy : Snapshot(tower().EnemiesOnTower())) enemy.MarkAsDead();
    startRoutine(pour());
}
Routine GraveyardTowerAbility::pour() {
    co_await seconds(WATER_DELAY);
    AudioManagerGenerated::Battle_holy_water.Play();
    for (BaseEnemy& enemy : Snapshot(tower().EnemiesOnTower())) enemy.Die(LetsArrowsPass);
    tower().ClearTowerEnemies();
    waitForImpact_ = false;
    canKillEnemiesUnderTower_ = true;
    co_await seconds(KILL_AT_TOWER_DELAY);
    canKillEnemiesUnderTower_ = false;
    co_await seconds(Duration - KILL_AT_TOWER_DELAY);
    isOn_ = false;
}
void GraveyardTowerAbility::OnEnemyReachedTowerWhileActive(BaseEnemy& enemy) {
    const bool carriesBomb = enemy.get<SkeletonBomber>();
    if (carriesBomb && !canKillEnemiesUnderTower_) return;
    enemy.MarkAsDead();
    // During the flight an arrival is just marked, and pour() deals with those on the tower at the
    // impact. Later ones fall at once.
    if (!waitForImpact_) enemy.Die(LetsArrowsPass);
}

void GraveyardTowerAbility::describe(Types& types) {
    auto d = types.add<GraveyardTowerAbility, BaseBehaviour, IIngameAbility, IIngameTowerAbility>("GraveyardTowerAbility");
    FIELD(d, WaterEffect);
}

}  // namespace Mirk
