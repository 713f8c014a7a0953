/*
 * Decides when a battle is over. The handlers copy what they hear about archer, enemies and tower
 * into shared fields and ask for a callback, which lets the subclass judge these fields and ends
 * the game unless the answer is None. Subclasses that react to an event themselves still pass it
 * to the base class, or the fields would go stale.
 */
#include "battle/level/gamerules.h"
#include "battle/gamecontrol.h"
#include "battle/lanes.h"
#include "battle/level/pathcontroller.h"
#include "content/sounds/audiomanagergenerated.h"

namespace Mirk {

void GameRules::OnInitialize() { Join(); }
void GameRules::OnRelease() {
    Leave();
    EvaluationToken.Cancel();
}

void GameRules::OnStateChanged(ShooterState state) {
    shooter_ = state;
    requestEvaluation();
}
void GameRules::OnEnemyCountChanged(int current, int max) {
    enemiesFinished_ = current;
    enemies_ = max;
    requestEvaluation();
}
void GameRules::OnTowerEnemyCountChanged(int current) {
    enemiesOnTower_ = current;
    requestEvaluation();
}
void GameRules::OnHPChanged(int hp, int maxHP) {
    towerHP_ = hp;
    maxTowerHP_ = maxHP;
    requestEvaluation();
}
void GameRules::requestEvaluation() {
    // Events that arrive while a callback waits share it, so no verdict rests on one new number
    // and one old one.
    if (!EvaluationToken.IsRunning()) EvaluationToken = CallbackManager::CallOnce(this, 0);
}
void GameRules::OnCallback(int, float) {
    LevelEndType type = CheckEndType();
    if (type != LevelEndType::None) gameControl().EndCurrentGame(type);
}
// The health fields start at 0, so without the check of the maximum a tower that hasn't reported
// yet would count as fallen.
bool GameRules::isLost() const { return shooter_ == ShooterState::Died || (towerHP_ <= 0 && maxTowerHP_ > 0); }

constexpr int tooMany = 3;  // on a tower of the story
void MainStoryRules::OnTowerEnemyCountChanged(int current) {
    // Compares with the stored count, so it must come before the base class overwrites that. The
    // horn sounds at 1 and 2, not at 3, where the level is lost.
    if (current > enemiesOnTower_ && current < tooMany) AudioManagerGenerated::Battle_horn.Play();  // a star is lost, and soon more
    GameRules::OnTowerEnemyCountChanged(current);
}
LevelEndType MainStoryRules::CheckEndType() const {
    // Defeat is checked first: if the last enemy is also the third on the tower, all are finished
    // as well, and it would pass for a win.
    if (isLost() || enemiesOnTower_ >= tooMany) return LevelEndType::Defeat;
    return enemies_ > 0 && enemiesFinished_ == enemies_ ? LevelEndType::Win : LevelEndType::None;
}
int MainStoryRules::StarCount() const { return std::clamp(3 - enemiesOnTower_, 0, 3); }

LevelEndType GraveyardRules::CheckEndType() const {
    if (isLost()) return LevelEndType::Defeat;
    return enemies_ > 0 && enemiesFinished_ == enemies_ && !enemiesOnTower_ ? LevelEndType::Win : LevelEndType::None;
}
int GraveyardRules::CalculateStarCount(int hp, int maxHP) {
    if (maxHP <= 0) return 3;
    // With 100 health a third is 33: 66 or more gives 3 stars, 33 to 65 gives 2, less gives 1. A
    // maximum below 3 would make the third 0 and divide by it.
    return maxHP < 3 ? 1 : std::clamp(hp / (maxHP / 3) + 1, 0, 3);
}
void GraveyardRules::OnEnemyCountChanged(int current, int max) {
    GameRules::OnEnemyCountChanged(current, max);
    if (current == max && enemiesOnTower_) gameControl().PathController->TurnToPath(middleLane);  // they stand at the door
}

}  // namespace Mirk
