// A day of the story: banner, preparations, enemies, result.
#pragma once
#include "app/jobs/callbackmanager.h"
#include "battle/igamesequencecontrol.h"

namespace Mirk {

class GameControl;

class BaseGameSequence final : public Object, public IGameSequenceControl, public virtual ICallbackReceiver {
public:
    explicit BaseGameSequence(GameControl& game);
    void OnLevelInitialized() override {}
    void OnLevelStarted() override;
    void OnWaveFinished() override {}
    LevelEndType CanEndLevel(LevelEndType type, std::string_view killerName) override;
    void AddReward(const LevelReward&) override {}
    void Release() override {}
    void OnCallback(int methodID, float time) override;

private:
    Ref<GameControl> game_;
    JobCancellationToken StartToken;
};

}  // namespace Mirk
