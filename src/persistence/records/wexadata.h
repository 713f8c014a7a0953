// WexaData: the player's whole progress.
#pragma once
#include "foundation/lists/set.h"
#include "persistence/records/levels.h"
#include "persistence/records/missions.h"
#include "persistence/records/shop.h"
#include "persistence/records/smithjobs.h"
#include "persistence/storage/hooks.h"

namespace Mirk {

class WexaData final : public IOnCreateNew, public IOnReBuild, public IOnInvalidate, public ISyncableObject, public ICanBeCutOff {
public:
    static constexpr int VERSION_NUMBER = 15;

    void OnCreateNew() override;                      // a new player
    void OnReBuild() override;                        // see profile/upgrade.h
    void OnInvalidate() override;
    void Played(int64_t laterThan = 0);               // the player has earned or spent something: sets PlayedTick
    void SetTimeStamp(const std::string& currentTime) override { TimeStamp = currentTime; }
    bool IsWhole() const override;

    MapSetting& Map(LevelSettingTypeEnum setting) const { return *MapSettings.at(size_t(setting)); }
    // Null: that level was not reached yet.
    std::shared_ptr<CompletedLevel> CompletedLevelForSetting(int index, LevelSettingTypeEnum setting,
                                                             LevelDifficulty difficulty) const;
    std::shared_ptr<CompletedLevel> PreviousCompletedLevelForSetting(int index, LevelSettingTypeEnum setting,
                                                                     LevelDifficulty difficulty) const;
    bool IsLevelOpen(int index, LevelSettingTypeEnum setting, LevelDifficulty difficulty) const;  // the one before it is won
    bool IsSettingUnlocked(LevelSettingTypeEnum setting) const { return IsLevelOpen(0, setting, LevelDifficulty::Normal); }
    bool StartLevel(std::shared_ptr<CompletedLevelHistory> play) const;  // see MapSetting
    // The furthest map. The next one counts as soon as the last level of the one before was started.
    LevelSettingTypeEnum MaxSettingForDifficulty(LevelDifficulty difficulty) const;
    int MaxLevelForDifficulty(LevelDifficulty difficulty) const;         // days begun on all maps together
    std::vector<int32_t>& GetSurvivalLeagueScoresSafe();                 // one for each league

    MaybeText TimeStamp;             // of the last save: UTC, yyyyMMddHHmmss
    int32_t Version = 0;             // of this record
    float Music = 0;
    float Sound = 0;
    Records<CompletedLevel> OldCompletedLevels;  // one list for all maps, as long ago
    int32_t CurrentGameVersion = 0;
    int32_t SelectedSetting = 0;     // map
    int32_t SelectedLevel = 0;
    bool IsSelectedLevelWon = false;  // just now: the player goes on from there, unless he chooses
    bool IsLeagueSelected = false;    // its map is selected for a survival run: the story goes on elsewhere
    std::vector<int32_t> TutorialSeen;           // ids, as long ago
    int32_t Gold = 0;
    int32_t Premium = 0;             // gems
    int32_t XP = 0;
    bool BloodMode = false;
    bool Parallax = false;
    bool TargetFocus = false;
    float Sensitivity = 0;
    bool Curve = false;
    std::shared_ptr<Mirk::DailyMission> DailyMission;
    Set<std::string> CompletedAchievements;
    Dictionary<int32_t, int32_t> AchievementTypeCount;  // by category
    MaybeText UserID;                // on the cloud server
    bool AdDisabled = false;
    int32_t AdCounter = 0;
    int32_t LevelOrderNumber = 0;
    bool GCAutoSignIn = false;
    bool InvertControl = false;
    Records<TrapUpgradeData> TrapUpgrades;       // by kind of trap
    Records<TrapJob> TrapJobs;
    bool InvertCamera = false;
    int32_t PurchaseID = 0;
    int32_t EnemiesKilledCount = 0;  // from old statistics, as the next two
    int32_t ArrowsShot = 0;
    int32_t ArrowsHit = 0;
    int32_t BalanceModifier = 0;     // how well the player does, 0 to 100
    std::vector<int32_t> ChestPriorty;           // weights of the chest rewards
    int32_t OriginalVersion = 0;     // with which the profile began
    std::vector<int32_t> CompensationsCollected;
    int64_t TutorialsSeen = 0;       // one bit for each
    LevelDifficulty SelectedDifficulty{};
    Records<MapSetting> MapSettings;
    int64_t SurvivalEndTick = 0;     // UTC
    std::shared_ptr<CompletedLevel> SurvivalMode;
    std::optional<std::vector<int32_t>> SurvivalLeagueScores;
    Set<std::string> PurchasedItems;
    Records<PurchaseItemStart> PurchasedItemCooldowns;
    std::shared_ptr<PurchaseItem> SpecialOffer;
    Records<Receipt> Receipts;       // of all goods for real money that were given
    int64_t PlayedTick = 0;          // UTC: when the player last earned or spent something; it only grows
    int64_t CommonTick = 0;          // PlayedTick of the last copy that the cloud server has confirmed or given; 0: nobody knows
    int32_t SmithLevel = 0;
    Records<SpecialArrow> SmithJobs;
    Records<SpecialArrow> Arrows;                // by kind of arrow
    std::optional<Records<EquipmentState>> BowList;  // of all maps, as long ago
    std::optional<std::vector<int32_t>> ArrowToSlotMap;  // kind of arrow in each slot, -1 for none
};

}  // namespace Mirk
