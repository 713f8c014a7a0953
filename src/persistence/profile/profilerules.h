// The profile stands below the data tables, and still needs a few of their numbers. The game gives them at its start; tests
// give their own.
#pragma once
#include <cstdint>

namespace Mirk {

struct ProfileRules {
    int StartGold = 0, StartGems = 0, StartArrows = 0;
    int TrapKinds = 0, ChestRewards = 0, Leagues = 0;
    int64_t SurvivalSeconds = 0;  // how long one period lasts
    int GamesWithoutAd = 0;
};
inline constinit ProfileRules profileRules;

}  // namespace Mirk
