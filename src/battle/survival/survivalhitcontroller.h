// SurvivalHitController: so many enemies of one kind, before the time is up. It asks for the kind that the player meets most often
// during the next seconds, and pays normal arrows.
#pragma once
#include <vector>
#include "app/events/listens.h"
#include "battle/survival/survivalbasecontroller.h"

namespace Mirk {

class SurvivalHitController final : public SurvivalBaseController, public Listens<IEnemyListener> {
public:
    static constexpr int LOOK_AHEAD_DISTANCE = 5;  // of the enemies to come

    explicit SurvivalHitController(int enemiesAtOnce);
    ~SurvivalHitController() override { Leave(); }
    void GenerateNew() override;
    void OnNewWave() override { if (waitsForNextWave_) GenerateNew(); }
    void OnEnemyKilled(BaseEnemy* enemy, vec3) override;

    // ---- what it asks for
    struct Target {
        int EnemyID = -1, MaxCount = 0;
        float Time = 0;                            // seconds
        int Reward() const { return (MaxCount * 5 + 1) / 2; }  // arrows
    };
    // By the kinds that come next, and of those that are there already.
    static Target Choose(const std::vector<int>& coming, const std::vector<int>& living, int enemiesAtOnce);
    static int GetRandomEnemyId(const std::vector<int>& coming);  // -1: nobody comes
    static int GetEnemyCountForThisWave(const std::vector<int>& coming, int enemyID);

    int EnemiesAtOnce;                             // that the wave lets come

private:
    Target target_;
    int count_ = 0;
    bool waitsForNextWave_ = false;
};

}  // namespace Mirk
