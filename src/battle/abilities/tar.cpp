/*
 * Pours at once when nobody on the tower is climbing. Otherwise it asks again at each update until
 * the last climber is done. While it waits, IsOn is already true through CheckClimbingToken, so
 * CanActivate refuses a second start.
 */
#include "battle/abilities/tar.h"
#include "content/sounds/audiomanagergenerated.h"
#include "economy/rewards/dailymissionmanager.h"
#include "enemies/baseenemy.h"
#include "enemies/snapshot.h"

namespace Mirk {

void Tar::Activate() {
    AudioManagerGenerated::Assets_Resources_BundleResources_Internal_Audio_hot_tar_wav.Play();
    DailyMissionManager::Consume(AchievementCategoryType::Use_Special_Ability_Tar, 1);
    if (isSomebodyClimbing()) CheckClimbingToken = CallbackManager::OnUpdate(this, 0);
    else pour();
}
bool Tar::isSomebodyClimbing() const {
    return std::ranges::any_of(tower().EnemiesOnTower(), [](auto& enemy) { return enemy && enemy->CurrentAction == BaseEnemy::ActionEnum::Climbing; });
}
void Tar::OnCallback(int, float) {
    if (!isSomebodyClimbing()) pour();
}
void Tar::pour() {
    // Ends the wait first, or the next update would pour again. Cancelling is also reached from a
    // direct pour, where no wait was begun.
    CheckClimbingToken.Cancel();
    isOn_ = true;
    // Off and on again, so that an effect still active from the last pour starts afresh.
    TarEffect->setActive(false);
    TarEffect->setActive(true);
    for (BaseEnemy& enemy : Snapshot(tower().EnemiesOnTower())) enemy.OnTarDeath(enemy.TowerPlace);
    tower().ClearTowerEnemies();
}
void Tar::OnEnemyReachedTowerWhileActive(BaseEnemy& enemy) { enemy.OnSlide(); }

// Clears isOn_ through the base and drops a pending wait, or IsOn would stay true by the token.
void Tar::onDisable() {
    TowerAbilityBase::onDisable();
    CheckClimbingToken.Cancel();
}

void Tar::describe(Types& types) {
    auto d = types.add<Tar, BaseBehaviour, IIngameAbility, IIngameTowerAbility>("Tar");
    FIELD(d, TarEffect);
    ACTION(d, TarNotVisible);
    ACTION(d, Deactivate);
}

}  // namespace Mirk
