// What a battle tells the display over it. Without a display nobody listens, and the level plays just as well.
//
//   BattleHud::Current().OnPathOpened(lane);
#pragma once
#include <memory>
#include "engine/core/math.h"
#include "engine/core/ref.h"
#include "foundation/mirk.h"

namespace Mirk {

class CompletedLevelHistory;
class Level;
class SurvivalPatternReward;
enum class LevelEndType : int;

enum class Challenge : int { Hit, Pattern };  // of a survival play

class IBattleHud {
public:
    // ---- the small map; an enemy's sign is named by the number that ShowEnemy gave
    virtual void OnPathOpened(int) {}
    virtual void OnSelectedPathChanged(int) {}
    virtual int ShowEnemy(int /*lane*/, Color) { return 0; }
    virtual void MoveEnemy(int /*sign*/, float /*progress*/) {}
    virtual void HideEnemy(int /*sign*/) {}

    // ---- the signs of traps on it, named in the same way
    virtual int ShowTrapPlace(int /*lane*/, int /*which*/) { return 0; }  // counted from the tower; it is free
    virtual void FillTrapPlace(int /*sign*/, int /*kind*/) {}   // of trap; TrapSceneData::FREE_ID: it is free again
    virtual void LoadTrap(int /*sign*/, float /*share*/) {}     // 1: it is ready
    virtual void ShowTrapUsage(int /*sign*/, float /*left*/) {}  // of its charges, or of its health
    virtual void HideTrap(int /*sign*/) {}

    // ---- arrows, traps, the graveyard's hero
    virtual void MapArrows() {}                                // the slots are known
    virtual void ShowPurse(bool /*on*/) {}                     // while something is offered for gems
    virtual void OnTrapSelector(bool /*open*/) {}
    virtual void OnBenHPChanged(int /*current*/, int /*max*/) {}

    // ---- a survival play: its waves, counted from 0, and its two challenges
    virtual void OnWaveChanged(int /*wave*/) {}
    virtual void ShowHitChallenge(int /*enemyID*/, int /*reward*/, int /*count*/) {}
    virtual void OnHitChallengeCount(int /*current*/, int /*count*/) {}
    virtual void ShowPatternChallenge(int /*target*/, const SurvivalPatternReward&) {}
    virtual void OnPatternStep(int /*step*/, bool /*success*/, int /*target*/) {}  // the next part, or the one that was hit; -1: none
    virtual void OnChallengeTime(Challenge, float /*left*/) {}
    virtual void OnChallengeWon(Challenge, bool /*paysArrows*/) {}

    // ---- begin and end. Before the results there is time for a look: at the kill camera's picture, at the archer who falls.
    virtual void ShowDay(int /*level*/) {}
    virtual void LeaveBattle(LevelEndType home);               // to the smith, or to the menu
    virtual void ShowVictory(const std::shared_ptr<CompletedLevelHistory>&, const Level&) {}
    virtual void ShowGameOver(const std::shared_ptr<CompletedLevelHistory>&, const Level&) {}
    virtual void ShowSurvivalResult(const std::shared_ptr<CompletedLevelHistory>&) {}

protected:
    ~IBattleHud() = default;
};

class BattleHud {
public:
    static IBattleHud& Current();
    static inline constinit Ref<IBattleHud> Instance;          // whoever shows it enters itself
};

}  // namespace Mirk
