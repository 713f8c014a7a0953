/*
 * Picks a kind of enemy to kill, counts the kills and pays normal arrows for reaching the number.
 * GenerateNew hands the coming and the living enemies to Choose, shows the target and announces
 * its time. If nobody is coming, it only marks that it waits, and OnNewWave tries again.
 */
#include "battle/survival/survivalhitcontroller.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/iweaponsystem.h"
#include "enemies/baseenemy.h"
#include "foundation/lists/pick.h"

namespace Mirk {

SurvivalHitController::SurvivalHitController(int enemiesAtOnce) : SurvivalBaseController(Challenge::Hit), EnemiesAtOnce(enemiesAtOnce) { Join(); }

void SurvivalHitController::GenerateNew() {
    auto coming = GameControl::Instance->SpawnController->ComingEnemies(LOOK_AHEAD_DISTANCE);
    waitsForNextWave_ = coming.empty();
    if (waitsForNextWave_) return;
    std::vector<int> living;
    for (auto& enemy : GameControl::Instance->SpawnController->CurrentEnemies())
        if (enemy) living.push_back(enemy->EnemyId());
    target_ = Choose(coming, living, EnemiesAtOnce);
    count_ = 0;
    BattleHud::Current().ShowHitChallenge(target_.EnemyID, target_.Reward(), target_.MaxCount);
    announce(target_.Time);
}

// Needs at least one enemy in the two lists, which GenerateNew ensures by returning early when
// none come. Living ones are counted at place 0, so they raise the count but not the time.
SurvivalHitController::Target SurvivalHitController::Choose(const std::vector<int>& coming, const std::vector<int>& living, int enemiesAtOnce) {
    struct Kind {
        int id, count, last;                       // place of the last one; who lives is due now
    };
    std::vector<Kind> kinds;
    auto see = [&](int id, int place) {
        int known = FindIndex(kinds, [=](auto& kind) { return kind.id == id; });
        if (known < 0) return kinds.push_back({id, 1, place});
        ++kinds[size_t(known)].count;
        kinds[size_t(known)].last = std::max(kinds[size_t(known)].last, place);
    };
    for (int i = 0; i < std::ssize(coming); ++i) see(coming[size_t(i)], i);
    for (int id : living) see(id, 0);
    const Kind& most = *std::ranges::max_element(kinds, {}, &Kind::count);  // the first of equal ones
    const int slow = std::max(5 - enemiesAtOnce, 0);
    // With coming 2, 3, 2, living 3 and one enemy at once, both kinds count 2 and kind 2 wins. Its
    // last place is 2 and slow is 4, so it gets (2 + 1 + 4) * 2 + 5 = 19 seconds.
    return {most.id, most.count, float((most.last + 1 + slow) * most.count + 5)};
}
int SurvivalHitController::GetRandomEnemyId(const std::vector<int>& coming) { return coming.empty() ? -1 : coming[size_t(RandomIndex(coming))]; }
int SurvivalHitController::GetEnemyCountForThisWave(const std::vector<int>& coming, int enemyID) { return int(std::ranges::count(coming, enemyID)); }

void SurvivalHitController::OnEnemyKilled(BaseEnemy* enemy, vec3) {
    // Kills count from the announcement on, before the clock runs. After a win both tokens are
    // cancelled, so further kills can't pay twice.
    if (enemy->EnemyId() != target_.EnemyID || !(isAnnounced() || isRunning())) return;
    BattleHud::Current().OnHitChallengeCount(++count_, target_.MaxCount);
    if (count_ != target_.MaxCount) return;
    GameControl::Instance->Shooter->WeaponSystem().RefillNormalSlotFromReward(target_.Reward());
    win(true);
}

}  // namespace Mirk
