// The spawner, as others see it: it keeps the living enemies, and enemies report their end to it. Each does so once, by one
// of three reports; a second one changes no count.
#pragma once
#include <span>
#include <vector>
#include "engine/core/ref.h"
#include "foundation/mirk.h"

namespace Mirk {

class BaseEnemy;
class LevelGeneratorPattern;

class ISpawnController {
public:
    // ---- the living, in the order in which they came. Who may hurt them walks over a Snapshot (enemies/snapshot.h).
    virtual std::span<const Ref<BaseEnemy>> CurrentEnemies() const = 0;
    virtual int EnemiesFinished() const = 0;       // killed, at the tower, or gone
    virtual int EnemyCount() const = 0;            // of the whole level or wave, with those that were added
    virtual bool CanShowReward() const = 0;        // some are still to come or to end

    // ---- reports of enemies
    virtual void OnEnemyKilled(BaseEnemy& enemy) = 0;
    virtual void EnemyReachedTower(BaseEnemy& enemy) = 0;
    virtual void OnEnemyFinished(BaseEnemy& enemy) = 0;  // it has disappeared

    // ---- the schedule
    virtual void Generate(const LevelGeneratorPattern& pattern) = 0;  // replaces it
    virtual void StopSpawning() = 0;
    virtual void StartNewWave(const LevelGeneratorPattern& pattern) = 0;  // while the level goes on; who hangs on the tower stays
    virtual std::vector<int> ComingEnemies(int count) const = 0;          // kinds of the next ones, at most so many
    // One more, outside the schedule, at that progress of the lane. Null: there is no such kind.
    virtual BaseEnemy* SpawnEnemy(int enemyID, int lane, float progress) = 0;
    virtual void Expect(int added) = 0;            // so many of those will come, and are counted from now on

protected:
    ~ISpawnController() = default;
};

}  // namespace Mirk
