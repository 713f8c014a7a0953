// The profile stands below the data tables, and still needs a few of their numbers. The game gives them at its start; tests
// give their own.
#pragma once
#include <cstdint>
#include <vector>

namespace Mirk {

struct ProfileRules {
    int StartGold = 0, StartGems = 0;
    int StartArrows = 0;                       // of the normal kind
    int TrapKinds = 0, ChestRewards = 0, Leagues = 0;
    std::vector<int> TotalXPForLevel;          // what a player needs to leave each level; the last level has no end
    std::vector<int> XPForBow;                 // all bows, map after map
    int XPForTraps = 0;                        // for the first of them
    int64_t SurvivalSeconds = 0;               // how long one period lasts
    int GamesWithoutAd = 0;
};
inline constinit ProfileRules profileRules;

}  // namespace Mirk
