// What the player has reached: each level with all its plays, gathered by map.
#pragma once
#include "persistence/records/equipment.h"
#include "persistence/records/maps.h"
#include "persistence/records/records.h"

namespace Mirk {

enum class LevelRewardType : int32_t { Normal, Reduced, None };
enum class LevelRewardSourceType : int32_t { FirstCompletition, Star, Enemy };

class LevelReward {
public:
    int32_t Gold = 0;
    int32_t Premium = 0;  // gems
    int32_t XP = 0;
    LevelRewardType RewardTypeInternal{};
    LevelRewardSourceType RewardSourceTypeInternal{};
};

// One play of a level.
class CompletedLevelHistory {
public:
    int32_t LevelID = 0;           // not stored, as all up to StartTime
    int32_t SettingID = 0;
    LevelDifficulty Difficulty{};
    float StartTime = 0;           // survival: game time in seconds

    int32_t EnemiesKilled = 0;
    int32_t GoldCollected = 0;
    int32_t GemCollected = 0;
    int32_t XPCollected = 0;
    int32_t ArrowShot = 0;
    int32_t ArrowHit = 0;
    bool IsFirst = false;          // it can earn the level's first stars
    std::optional<Records<LevelReward>> UnclaimRewards;  // earned, not yet paid out
    int32_t StarCount = 0;
    int32_t Duration = 0;          // survival: seconds
    int32_t MaxWaveCount = 0;      // survival

    int32_t Current = 0;           // survival: the score of this play; not stored, as all that follows
    int32_t OldBest = 0;
    MaybeText KillerName;
    bool IsEndlessMode = false;
};

class CompletedLevel {
public:
    int32_t StarCount() const;     // the best that is known: of the plays, or what was stored

    int32_t m_StarCount = 0;
    std::optional<Records<CompletedLevelHistory>> History;
    std::shared_ptr<CompletedLevelHistory> MostRecentHistoryRecord;
};

class MapSetting {
public:
    std::optional<Records<CompletedLevel>> Normal, Hard;       // by level; as many as were started
    std::optional<Records<EquipmentState>> Equipments;         // the map's five bows
};

// Statistics as they were kept long ago.
class BaseStat {
public:
    virtual ~BaseStat() = default;
};
class ArrowStat {
public:
    int32_t ArrowType = 0;
    bool DidHit = false;
    int32_t HitTypeInternal = 0;
};
class LevelStat : public BaseStat {
public:
    std::vector<int32_t> EnemiesKilled;  // one entry for each
    std::vector<ArrowStat> ArrowsStats;
    int32_t LevelEndTypeInternal = 0;
    std::vector<LevelReward> RewardStats;
};

}  // namespace Mirk
