// The missions of one day.
#pragma once
#include "persistence/records/records.h"

namespace Mirk {

class Mission {
public:
    bool IsComplete() const { return CurrentValue >= CompletitionValue; }
    bool IsClaimable() const { return IsComplete() && !Claimed; }
    void Claim();  // the gems of a complete one, once

    int32_t Type = 0;  // category of what is counted
    int32_t CompletitionValue = 0;
    int32_t CurrentValue = 0;
    bool Claimed = false;
    int32_t Reward = 0;  // gems
};

class DailyMission {
public:
    bool NeedNew() const;  // it is from an earlier day, in UTC

    int64_t Day = 0;       // UTC ticks of the moment when the set was made
    std::optional<Records<Mission>> Missions;
};

}  // namespace Mirk
