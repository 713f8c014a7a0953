#include "content/tables/survivaldatabase.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

bool SurvivalData::IsUnlocked() const { return WexaDataController::IsLevelFinished(RequiredDay - 1, RequiredSetting); }

std::span<const int> SurvivalDatabase::GetDistribution(int league) {
    static constexpr int goblins[] = {0, 1, 5, 3, 2};
    static constexpr int orcs[] = {0, 1, 5, 3, 2, 6, 4, 8, 9, 11, 20};
    static constexpr int mages[] = {0, 1, 5, 3, 2, 6, 4, 8, 9, 7, 11, 20};
    static constexpr int dead[] = {11, 12, 13, 16, 14, 15, 17};
    switch (league) {
        case 0: return std::span(goblins).first(3);
        case 1: return goblins;
        case 2: return orcs;
        case 3: case 4: return mages;
        case 5: return dead;
    }
    return {};
}

void SurvivalDatabase::describe(Types& types) {
    {
        auto d = types.add<SurvivalData>("SurvivalData");
        STORED(d, 1, RequiredSetting); STORED(d, 2, RequiredDay); STORED(d, 3, Color); STORED(d, 4, LeaderboardID);
        STORED(d, 5, LeaderboardEntryID);
    }
    auto d = types.add<SurvivalDatabase>("SurvivalDatabase");
    STORED(d, 1, Entries); STORED(d, 2, DisabledColor); STORED(d, 3, Seconds);
}

}  // namespace Mirk
