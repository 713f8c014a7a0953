// What follows on what in a level: a day of the story, or the waves of a survival play.
#pragma once
#include <string_view>

namespace Mirk {

class LevelReward;
enum class LevelEndType : int;

class IGameSequenceControl {
public:
    virtual void OnLevelInitialized() = 0;  // all controllers stand
    virtual void OnLevelStarted() = 0;      // the first frame: banner, tutorials, traps, and then GameControl::StartLevel
    virtual void OnWaveFinished() = 0;
    // Books the result and shows it. None: the level goes on, for only a wave was won.
    virtual LevelEndType CanEndLevel(LevelEndType type, std::string_view killerName) = 0;
    virtual void AddReward(const LevelReward& reward) = 0;  // for a killed enemy
    virtual void Release() = 0;

protected:
    ~IGameSequenceControl() = default;
};

}  // namespace Mirk
