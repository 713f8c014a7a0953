// SurvivalModeGameSequence: wave after wave, each larger and faster than the one before, until the tower falls. Beside the waves run two
// challenges, which bring the arrows for the next ones. A run is this one object: it goes with its level.
#pragma once
#include <optional>
#include "battle/igamesequencecontrol.h"
#include "battle/survival/survivalhitcontroller.h"
#include "battle/survival/survivalpatterncontroller.h"
#include "content/tables/levelgeneratorpattern.h"
#include "persistence/profile/playcounter.h"

namespace Mirk {

class GameControl;

class SurvivalModeGameSequence final : public Object, public IGameSequenceControl, public virtual ICallbackReceiver {
public:
    explicit SurvivalModeGameSequence(GameControl& game);
    void OnLevelInitialized() override {}
    void OnLevelStarted() override { AdvanceStep(); }
    void OnWaveFinished() override;
    LevelEndType CanEndLevel(LevelEndType type, std::string_view killerName) override;
    void AddReward(const LevelReward& reward) override;
    void Release() override;
    void OnCallback(int methodID, float time) override;

    // ---- the waves, as numbers
    class Waves {
    public:
        explicit Waves(int league);
        void Advance();
        const LevelGeneratorPattern& Pattern() const { return pattern_; }
        int WaveCounter() const { return waveCounter_; }       // that are over
        int EnemyPerWave() const { return enemyPerWave_; }
        int UnlockedEnemyIndex() const { return unlocked_; }   // so many kinds of the league's may come

    private:
        void draw();
        std::span<const int> distribution_;
        LevelGeneratorPattern pattern_;
        int unlocked_, waveCounter_ = 0, enemyPerWave_ = 4, more_ = 1;
    };

    const std::shared_ptr<CompletedLevelHistory> CurrentCompletedLevelHistory;

private:
    enum { MID_MOVE_NEXT, MID_START_GAME };
    enum Step { CheckReward, ShowTrapSelector, DelayedStartGame, Started };
    void AdvanceStep();
    void offerArrows();                       // for a video
    void startGame();

    Ref<GameControl> game_;
    Waves waves_;
    Step next_ = CheckReward;
    std::optional<PlayCounter> counter_;
    std::optional<SurvivalHitController> hits_;
    std::optional<SurvivalPatternController> pattern_;
    JobCancellationToken DelayedStartGameToken;
};

}  // namespace Mirk
