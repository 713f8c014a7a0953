// SurvivalWatcher: the score of a survival play is the number of enemies who fell. It keeps the best one of each league.
#pragma once
#include "app/events/listens.h"
#include "app/singletons/singleton.h"

namespace Mirk {

class SurvivalWatcher final : public Object, public BasicSingleton<SurvivalWatcher>, public Listens<ILevelStateListener, IEnemyListener> {
public:
    static void Init() { Instance().Join(); }
    static inline int Score = 0;

    void OnLevelStarted() override;
    void OnEnemyKilled(BaseEnemy*, vec3) override { ++Score; }
    void OnLevelEnded(LevelEndType) override;

private:
    bool isSurvivalMatch_ = false;
    int leagueIndex_ = 0;
};

}  // namespace Mirk
