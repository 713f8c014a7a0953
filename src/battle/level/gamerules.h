// The rules: when a level is won or lost, and how many stars a win earns. Events only store their numbers; all that happened
// in a frame is judged once, at its end.
#pragma once
#include "app/events/listens.h"
#include "app/jobs/callbackmanager.h"
#include "battle/controller.h"
#include "battle/states.h"

namespace Mirk {

class GameRules : public BaseGameController, public virtual ICallbackReceiver,
                  public Listens<IShooterStateListener, IEnemyCountChangedListener, ITowerEnemyCountChangedListener, ITowerHPChangedListener> {
public:
    virtual LevelEndType CheckEndType() const = 0;  // None: it goes on
    virtual int StarCount() const = 0;              // of a win

    void OnStateChanged(ShooterState state) override;
    void OnEnemyCountChanged(int current, int max) override;
    void OnTowerEnemyCountChanged(int current) override;
    void OnHPChanged(int hp, int maxHP) override;
    void OnCallback(int methodID, float time) override;

protected:
    void OnInitialize() override;
    void OnRelease() override;
    bool isLost() const;                            // the archer has died, or his tower has fallen
    ShooterState shooter_{};
    int enemiesFinished_ = 0, enemies_ = 0, enemiesOnTower_ = 0, towerHP_ = 0, maxTowerHP_ = 0;

private:
    void requestEvaluation();
    JobCancellationToken EvaluationToken;
};

// Three enemies on the tower are too many; each one there costs a star.
class MainStoryRules final : public GameRules {
public:
    void OnTowerEnemyCountChanged(int current) override;
    LevelEndType CheckEndType() const override;
    int StarCount() const override;
};

// The graveyard's tower can bear any number of knocking skeletons, but all of them have to be chased away; its health gives
// the stars.
class GraveyardRules final : public GameRules {
public:
    static int CalculateStarCount(int hp, int maxHP);
    void OnEnemyCountChanged(int current, int max) override;
    LevelEndType CheckEndType() const override;
    int StarCount() const override { return CalculateStarCount(towerHP_, maxTowerHP_); }
};

}  // namespace Mirk
