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
    // A copy as it is given out: whole, halved, or nothing.
    std::shared_ptr<LevelReward> Award(LevelRewardType modifier, LevelRewardSourceType source) const;

    int32_t Gold = 0;
    int32_t Premium = 0;  // gems
    int32_t XP = 0;
    LevelRewardType RewardTypeInternal{};
    LevelRewardSourceType RewardSourceTypeInternal{};
};

// One play of a level.
class CompletedLevelHistory {
public:
    bool HasNewRecord() const { return OldBest < Current; }
    void AddUnclaimedReward(std::shared_ptr<LevelReward> reward);
    void ClaimReward(std::shared_ptr<LevelReward> reward);  // pays it out, once; one that isn't this play's own is worth nothing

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
    static std::shared_ptr<CompletedLevel> BeforeFirstLevel();  // stands before the very first one, and counts as done
    int32_t StarCount() const;     // the best that is known: of the plays, or what was stored
    int Total(int32_t CompletedLevelHistory::*count) const;     // of all plays: Total(&CompletedLevelHistory::ArrowHit)
    void StartLevel(std::shared_ptr<CompletedLevelHistory> play);

    int32_t m_StarCount = 0;
    std::optional<Records<CompletedLevelHistory>> History;
    std::shared_ptr<CompletedLevelHistory> MostRecentHistoryRecord;
};

class MapSetting {
public:
    static std::shared_ptr<MapSetting> CreateNew();  // the first bow is the player's already
    const Records<CompletedLevel>& GetLevelsForDifficulty(LevelDifficulty difficulty) const;
    std::shared_ptr<CompletedLevel> GetLevelForDifficulty(int index, LevelDifficulty difficulty) const;  // null: not reached yet
    int GetMaxLevelForDifficulty(LevelDifficulty difficulty) const;  // the one to offer next: the first without a star
    bool IsNormalStoryFinished() const;
    bool IsEverythingFinished(bool hasHardMode) const;  // with three stars
    bool IsAllBowsPurchased() const;
    int Total(int32_t CompletedLevelHistory::*count) const;
    // False: the level before it was never started, and nothing was noted.
    bool StartLevel(std::shared_ptr<CompletedLevelHistory> play);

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
