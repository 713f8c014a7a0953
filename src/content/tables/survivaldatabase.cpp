/*
 * Decides whether a league of the survival mode is open and which kinds of enemies it draws on.
 * Opening depends on a story level in the profile, while the kinds are fixed in code by the
 * league's number.
 */
#include "content/tables/survivaldatabase.h"
#include "content/tables/enemydatabase.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

// RequiredDay counts from 1 and levels from 0, so day 5 asks for level 4.
bool SurvivalData::IsUnlocked() const { return WexaDataController::IsLevelFinished(RequiredDay - 1, RequiredSetting); }

// The arrays are static because the returned span only points at them. Their order matters, as the
// first kinds come first. League 0 takes the first three goblins, league 1 all five, leagues 3 and
// 4 share one list, and an unknown league gets an empty span.
std::span<const int> SurvivalDatabase::GetDistribution(int league) {
    using enum EnemyDatabase::Kind;
    static constexpr int goblins[] = {GOBLIN_SCOUT, GOBLIN_WARRIOR, GOBLIN_ARCHER, GOBLIN_ELITE, GOBLIN_BOMBER};
    static constexpr int orcs[] = {GOBLIN_SCOUT, GOBLIN_WARRIOR, GOBLIN_ARCHER, GOBLIN_ELITE, GOBLIN_BOMBER, GOBLIN_MINER, GOBLIN_PHALANX,
        ORC_NORMAL, ORC_ELIT, RAVEN_GROUP, GOBLIN_FAT};
    static constexpr int mages[] = {GOBLIN_SCOUT, GOBLIN_WARRIOR, GOBLIN_ARCHER, GOBLIN_ELITE, GOBLIN_BOMBER, GOBLIN_MINER, GOBLIN_PHALANX,
        ORC_NORMAL, ORC_ELIT, GOBLIN_MAGE, RAVEN_GROUP, GOBLIN_FAT};
    static constexpr int dead[] = {RAVEN_GROUP, SKELETON_SCOUT, SKELETON_WARRIOR, SKELETON_BOMBER, SKELETON_ELIT, SKELETON_THROWER, VAMPIRE};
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
