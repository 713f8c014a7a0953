// SpawnController: lets the enemies of the schedule come, each at its time. All of them are made when the level is set up and
// wait, switched off, high above it.
#pragma once
#include "app/events/listens.h"
#include "battle/controller.h"
#include "battle/ispawncontroller.h"
#include "battle/level/spawnrules.h"
#include "battle/tables.h"
#include "engine/scene/routine.h"
#include "foundation/lists/bufferedlist.h"

namespace Mirk {

class SpawnController final : public BaseGameController, public ISpawnController, public Listens<ILevelStateListener> {
public:
    static constexpr float FallTime = 0.8f;  // seconds in which the last one is seen to fall, before the view turns to the next

    std::span<const Ref<BaseEnemy>> CurrentEnemies() const override { return current_; }
    int EnemiesFinished() const override { return finished_; }
    int EnemyCount() const override { return schedule_.Length() + added_ + expected_; }
    bool CanShowReward() const override { return finished_ < EnemyCount(); }

    void OnEnemyKilled(BaseEnemy& enemy) override;
    void EnemyReachedTower(BaseEnemy& enemy) override;
    void OnEnemyFinished(BaseEnemy& enemy) override;

    void Generate(const LevelGeneratorPattern& pattern) override;
    void StopSpawning() override;
    void StartNewWave(const LevelGeneratorPattern& pattern) override;
    std::vector<int> ComingEnemies(int count) const override;
    BaseEnemy* SpawnEnemy(int enemyID, int lane, float progress) override;
    void Expect(int added) override;

    void OnLevelInit() override;
    void OnLevelStarted() override;
    void OnLevelEnded(LevelEndType) override;

private:
    void OnInitialize() override;
    void OnRelease() override;
    BaseEnemy* make(int enemyID);
    void place(BaseEnemy& enemy, int lane);
    void announce(BaseEnemy& enemy);
    bool leave(BaseEnemy& enemy);           // false: it had reported already
    void tellCount() const;
    Routine spawn();
    bool isNextDue();

    struct Entry : SpawnInfo {
        Ref<BaseEnemy> Enemy;
    };
    BufferedList<Entry> schedule_;
    BufferedList<Ref<BaseEnemy>> current_;  // the living
    BufferedList<Ref<BaseEnemy>> past_;     // of earlier waves: some still fall, or hang on the tower
    SpawnRules rules_;
    int added_ = 0, expected_ = 0, finished_ = 0, next_ = 0;
    float clock_ = 0, lastTime_ = 0;        // seconds of the schedule: now, and when the last one came
    RoutineHandle spawning_;
};

}  // namespace Mirk
