// The way to the player's profile for the whole game. Who shows a value listens to the event that a change of it raises.
//
//   WexaDataController::AddGold(-50);                       // NotifyOnGoldChanged(total, -50)
//   auto play = WexaDataController::StartNewLevel();        // counts as a play from now on
//   WexaDataController::LevelCompleted(level, 3, *play);
//
// The profile is loaded on first use, and saved at each level's end, soon after each payment in the yard, at every scene change and
// whenever the game goes into the background. It can be replaced as a whole, by StorageManager::Set: whoever keeps a part of it lets go
// at OnWexaDataInvalidate.
#pragma once
#include "app/events/eventqueue.h"
#include "app/jobs/callbackmanager.h"
#include "app/singletons/singleton.h"
#include "engine/core/event.h"
#include "foundation/numbers/bits.h"
#include "persistence/profile/experiencedatabase.h"
#include "persistence/records/wexadata.h"

namespace Mirk {

class WexaDataController final : public Object, public BasicSingleton<WexaDataController>, public IApplicationSceneChangeStartedListener,
                                 public virtual ICallbackReceiver {
public:
    static WexaData& Data();
    static bool IsDataLoaded() { return bool(data_); }
    static void UnloadData();  // the next use takes what the store then holds
    static bool Save();

    // ---- gold, gems, experience: they stay within 32 bits
    static int Gold() { return Data().Gold; }
    static int Premium() { return Data().Premium; }  // gems
    static int XP() { return Data().XP; }
    static void AddGold(int amount);
    static void AddPremium(int amount);
    static void AddXP(int amount);
    static void ApplyReward(const LevelReward& reward);
    static void Give(CurrencyType type, int kind, int amount);  // gold, gems, or that kind of arrow or trap; other things: nothing
    static void OnItemPurchased(const Item& item);   // grants gold and gems
    class PaidEverywhere {  // while it lives: each of the player's computers pays the same by itself, so that isn't playing
    public:
        PaidEverywhere() = default;
        PaidEverywhere(const PaidEverywhere&) = delete;
        ~PaidEverywhere() { Data().PlayedTick = played_; }

    private:
        const int64_t played_ = Data().PlayedTick;
    };

    static int CurrentLevel() { return ExperienceDatabase::LevelForXP(XP()); }  // from 0
    static std::string CurrentLevelString() { return std::to_string(CurrentLevel() + 1); }

    // ---- plays
    static std::shared_ptr<CompletedLevelHistory> StartNewLevel();  // of the selected level
    static std::shared_ptr<CompletedLevelHistory> StartNewLevel(LevelSettingTypeEnum setting, int level, LevelDifficulty difficulty);
    static std::shared_ptr<CompletedLevelHistory> StartNewSurvivalLevel();
    // The level books its rewards first: they depend on the stars that it had until now.
    template <class Level>
    static void LevelCompleted(const Level& level, int starCount, CompletedLevelHistory& play) {
        level.CalculateRewards(Data(), starCount, play);
        play.StarCount = starCount;
        Data().IsSelectedLevelWon = starCount > 0;
        Data().Played();
        EventQueue::NotifyOnLevelCompleted(&play);
        Save();  // while the result is shown, the game may be killed
    }
    static void EndlessModeCompleted(CompletedLevelHistory& play) { EventQueue::NotifyOnLevelCompleted(&play); }  // in survival

    // ---- what is selected
    static inline Event<> OnSelectedSettingChanged;
    static LevelSettingTypeEnum SelectedSetting() { return LevelSettingTypeEnum(Data().SelectedSetting); }
    static void SetSelectedSetting(LevelSettingTypeEnum setting);
    static int SelectedLevel() { return Data().SelectedLevel; }
    static void SetSelectedLevel(int level) {
        Data().SelectedLevel = level;
        Data().IsSelectedLevelWon = Data().IsLeagueSelected = false;
    }
    static LevelDifficulty SelectedDifficulty() { return Data().SelectedDifficulty; }
    static void SetSelectedDifficulty(LevelDifficulty difficulty);
    static MapSetting& SelectedMapSetting() { return Data().Map(SelectedSetting()); }
    static bool IsLevelOpen(int level) { return Data().IsLevelOpen(level, SelectedSetting(), SelectedDifficulty()); }
    static void SelectOpenLevel();  // a locked one gives way to the map's first one without a star
    static void SelectLastLevel();  // the furthest one of the selected difficulty that can be played
    static void SelectPlayableLevel();  // the first of these two, or where all of the map is locked, the second
    static int SceneIndex();        // of the selected map

    static inline bool IsSurvivalMode = false;  // the next level is a survival play; not saved, as the league
    static inline int LeagueIndex = 0;
    static void SelectLeague(int index, LevelSettingTypeEnum map);  // for a survival play on its map

    // ---- how far the player is
    static bool IsLevelFinished(int level, LevelSettingTypeEnum setting);
    static LevelSettingTypeEnum MaxSetting() { return Data().MaxSettingForDifficulty(LevelDifficulty::Normal); }
    static int NextLevelIndexInMaxSetting();
    static std::string LastSeenSettingName();       // of the furthest map, in the player's language
    static bool IsMainStoryFinished() { return Data().Map(LevelSettingTypeEnum::Elf).IsNormalStoryFinished(); }
    static bool EligibleForHardMode() { return IsMainStoryFinished(); }
    static bool IsFirstTutorialCompleted() { return !Data().MapSettings[0]->GetLevelsForDifficulty(LevelDifficulty::Normal).empty(); }
    static int TotalEnemiesKilled() { return total(Data().EnemiesKilledCount, &CompletedLevelHistory::EnemiesKilled); }
    static int TotalArrowShot() { return total(Data().ArrowsShot, &CompletedLevelHistory::ArrowShot); }
    static int TotalArrowHit() { return total(Data().ArrowsHit, &CompletedLevelHistory::ArrowHit); }
    static int64_t& SurvivalEndTime() { return Data().SurvivalEndTick; }  // of the rest between two survival plays
    static void SetNewSurvivalEndTime();
    static std::vector<int32_t>& SurvivalLeagueScores() { return Data().GetSurvivalLeagueScoresSafe(); }

    // ---- options
    static bool InvertControl() { return Data().InvertControl; }
    static bool InvertCamera() { return Data().InvertCamera; }
    static float Sensitivity() { return Data().Sensitivity; }
    static bool Parallax() { return Data().Parallax; }
    static bool BloodMode() { return Data().BloodMode; }
    static float Sound() { return Data().Sound; }  // volumes: 0 to 1
    static float Music() { return Data().Music; }
    static void SetInvertControl(bool on) { change(Data().InvertControl, on, EventQueue::NotifyOnInvertControlChanged); }
    static void SetInvertCamera(bool on) { change(Data().InvertCamera, on, EventQueue::NotifyOnInvertCameraChanged); }
    static void SetSensitivity(float value) { change(Data().Sensitivity, value, EventQueue::NotifyOnSensitivityChanged); }
    static void SetParallax(bool on) { change(Data().Parallax, on, EventQueue::NotifyOnParallaxChanged); }
    static void SetBloodMode(bool on) { change(Data().BloodMode, on, EventQueue::NotifyOnBloodModeChanged); }
    static void SetSound(float volume) { change(Data().Sound, volume, EventQueue::NotifyOnSoundVolumeChanged); }
    static void SetMusic(float volume) { change(Data().Music, volume, EventQueue::NotifyOnMusicVolumeChanged); }
    static std::string SensitivityFormatted();     // as the options show it
    static std::string SoundFormatted();
    static std::string MusicFormatted();

    // ---- smith, arrows, traps, bows
    static int SmithLevel() { return Data().SmithLevel; }
    static void IncreaseSmithLevel(int amount);
    static Records<SpecialArrow>& SmithJobs() { return Data().SmithJobs; }
    static Records<TrapJob>& TrapJobs() { return Data().TrapJobs; }
    static Records<SpecialArrow>& Arrows() { return Data().Arrows; }              // by kind
    static Records<TrapUpgradeData>& TrapUpgrades() { return Data().TrapUpgrades; }
    static std::vector<int32_t>& ArrowToSlotMap() { return *Data().ArrowToSlotMap; }  // kind in each slot, -1 for none
    static bool IsSentryPlacable();
    static bool HasNonSentryPlacableTraps();
    static bool HasPlacableTraps() { return IsSentryPlacable() || HasNonSentryPlacableTraps(); }
    static bool OnlySentryPlacable() { return IsSentryPlacable() && !HasNonSentryPlacableTraps(); }

    // ---- shop, adverts, chests
    static Set<std::string>& PurchasedItems() { return Data().PurchasedItems; }
    static Records<PurchaseItemStart>& PurchasedItemCooldowns() { return Data().PurchasedItemCooldowns; }
    static std::shared_ptr<PurchaseItem>& SpecialOffer() { return Data().SpecialOffer; }
    static bool AdDisabled() { return Data().AdDisabled; }
    static bool DisableAd();                       // after every purchase with real money. True: all of it is safe on disk
    static bool GetAdRandom();                     // whether it is time for an advert
    static void ConsumeAdCount();                  // one was shown
    static std::vector<int32_t>& ChestPriorty();   // weights of the chest rewards
    static void NotifyChestCollect(int reward, bool claimed);  // what is taken comes more often from then on, what is refused less
    static int GetPurchaseID() { return Data().PurchaseID++; }  // running numbers: each call has its own
    static int GetLevelOrderNumber() { return Data().LevelOrderNumber++; }

    // ---- missions, achievements, tutorials, difficulty
    static std::shared_ptr<Mirk::DailyMission>& DailyMission() { return Data().DailyMission; }
    static Dictionary<int32_t, int32_t>& AchievementTypeCount() { return Data().AchievementTypeCount; }
    static Set<std::string>& CompletedAchievements() { return Data().CompletedAchievements; }
    static bool IsTutorialCompleted(int id) { return HasBit(Data().TutorialsSeen, id); }
    static void MarkTutorialCompleted(int id) { Data().TutorialsSeen = AddBit(Data().TutorialsSeen, id); }
    static void RemoveTutorial(int id) { Data().TutorialsSeen = RemoveBit(Data().TutorialsSeen, id); }
    static void ResetTutorials() { Data().TutorialsSeen = 0; }
    static void CompleteAllTutorials() { Data().TutorialsSeen = -1; }
    static void ResetAchievements() { CompletedAchievements().Clear(); }
    static void AddCompensation(int id) { Data().CompensationsCollected.push_back(id); }
    static bool IsCompensationCollected(int id);
    static int BalanceModifier() { return Data().BalanceModifier; }
    static void SetBalanceModifier(int value) { Data().BalanceModifier = value; }

    static void OnInvalidate(const WexaData& old);  // the store has put another profile in its place
    // Told where a profile of the same player has given way to this one: what was paid for with real money isn't lost.
    static inline Event<const WexaData&> OnReplaced;
    void OnApplicationSceneChangeStarted(int) override { Save(); }

private:
    template <class T>
    static void change(T& value, T to, void (*tell)(T)) {
        if (value == to) return;
        value = to;
        tell(to);
    }
    static void played();
    void OnCallback(int, float) override;
    static int total(int earlier, int32_t CompletedLevelHistory::*count);
    static inline std::shared_ptr<WexaData> data_;
    static inline JobCancellationToken SaveToken;
};
using Profile = WexaDataController;  // as everybody calls it

}  // namespace Mirk
