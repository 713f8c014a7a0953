// PathController: which lanes are in play, and which of them the player faces. It turns the view by itself towards the most
// urgent enemy, unless the bow is drawn at somebody; a turn is short, and slows the game meanwhile.
#pragma once
#include <span>
#include "app/events/listens.h"
#include "app/jobs/callbackmanager.h"
#include "battle/controller.h"
#include "battle/lanes.h"

namespace Mirk {

class LevelPathways;

class PathController final : public BaseGameController, public virtual ICallbackReceiver,
                             public Listens<ILevelStateListener, IWeaponStateListener, IEnemyListener> {
public:
    static constexpr float TurnDuration = 0.5f;   // of real time; the game then runs at a tenth

    int CurrentPathIndex() const { return current_; }     // the faced lane
    void TurnToPath(int lane);                            // as soon as that is possible; the last wish counts
    int OverridePath = -1;                                // while the view is held on that lane: no turns

    void OpenPath(int lane);
    void RemovePath(int lane) { opened_ &= ~(1 << lane); }
    bool IsOpened(int lane) const { return opened_ >> lane & 1; }
    int NextTopLaneIndex() const { return next(-1); }     // opened, farther from the player; -1: none
    int NextBottomLaneIndex() const { return next(1); }
    BaseEnemy* GetWorstEnemyOnCurrentPath() const;        // the nearest to the tower; null: nobody is there

    const LevelPathways& CurrentPathways() const;         // of this scene
    std::span<const vec3> Path(int lane) const;
    std::span<const vec3> GetPath(int lane);              // opens it

    void OnLevelInit() override;
    void OnLevelStarted() override { enabled_ = true; }
    void OnLevelEnded(LevelEndType) override;
    void OnWeaponStateChanged(WeaponState state) override;
    void OnEnemyKilled(BaseEnemy*, vec3) override { turnToWorstPath(); }
    void OnEnemySpawned(BaseEnemy*) override { turnToWorstPath(); }
    void OnEnemyReachedTower(BaseEnemy*) override { turnToWorstPath(); }
    void OnCallback(int methodID, float time) override;

private:
    enum { MID_TRY_TO_TURN_TO_PATH, MID_ON_TURN, MID_ON_TURN_END, MID_TRY_TO_CHANGE_TO_WORST_PATH };
    void OnInitialize() override;
    void OnRelease() override;
    int next(int step) const;
    void face(int lane);
    void startTurn();
    void endTurn();
    BaseEnemy* worstEnemy() const;
    void turnToWorstPath();

    int previous_ = middleLane, current_ = middleLane, requested_ = middleLane;
    int opened_ = 0;                                      // one bit for each lane
    bool enabled_ = false, isTurning_ = false, isShooting_ = false;
    JobCancellationToken TryToTurnToPathToken, OnTurnToken, TryToChangeToWorstPathToken;
};

}  // namespace Mirk
