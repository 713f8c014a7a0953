// A day of the story: banner, what is new, traps, enemies, result.
#pragma once
#include <optional>
#include "app/jobs/callbackmanager.h"
#include "battle/igamesequencecontrol.h"
#include "battle/tables.h"
#include "persistence/profile/playcounter.h"

namespace Mirk {

class GameControl;

class BaseGameSequence final : public Object, public IGameSequenceControl, public virtual ICallbackReceiver {
public:
    explicit BaseGameSequence(GameControl& game);
    void OnLevelInitialized() override {}
    void OnLevelStarted() override;
    void OnWaveFinished() override {}
    LevelEndType CanEndLevel(LevelEndType type, std::string_view killerName) override;
    void AddReward(const LevelReward& reward) override;
    void Release() override;
    void OnCallback(int methodID, float time) override;

    // A copy made in the constructor, so choosing another level later doesn't change the one being
    // played.
    const Level CurrentLevel;
    const std::shared_ptr<CompletedLevelHistory> CurrentCompletedLevelHistory;  // this play, as the profile keeps it

private:
    // The order here is the order of play, as advanceStep just adds one. A new step belongs before
    // Started, which marks the end and is never passed.
    enum Step { CheckTutorial, ShowTrapSelector, StartGame, Started };
    void advanceStep();
    Ref<GameControl> game_;
    Step next_ = CheckTutorial;
    // Optional so that Release can end the counting while the sequence itself, and the record it
    // counts into, live on.
    std::optional<PlayCounter> counter_;
    JobCancellationToken StartToken;
};

}  // namespace Mirk
