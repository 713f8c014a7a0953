// The leagues of the survival mode: what opens each of them, and which enemies come.
#pragma once
#include <span>
#include "engine/core/math.h"
#include "persistence/records/maps.h"
#include "persistence/records/records.h"
#include "persistence/storage/loader.h"

namespace Mirk {

class SurvivalData {
public:
    bool IsUnlocked() const;        // the player has won the level that opens it

    LevelSettingTypeEnum RequiredSetting{};
    int32_t RequiredDay = 0;        // from 1, as players count
    Mirk::Color Color;              // while it is open
    MaybeText LeaderboardID;
    MaybeText LeaderboardEntryID;
};

class SurvivalDatabase final : public ByteLoader<SurvivalDatabase> {
public:
    static constexpr int SPEED_UP_PRICE = 20;              // gems, to play again at once
    static std::span<const int> GetDistribution(int league);  // kinds of enemies; the first ones come first

    std::vector<SurvivalData> Entries;
    Color DisabledColor;
    int32_t Seconds = 0;            // between two plays
    static void describe(Types&);
};

}  // namespace Mirk
