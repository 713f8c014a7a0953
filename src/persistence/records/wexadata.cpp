/*
 * Answers questions about the player's progress and gives a new profile its first values. How far
 * the player came is read from the length of each map's list of levels for a difficulty, so the
 * furthest map and the open levels are worked out anew on each call. OnReBuild brings a loaded or
 * new profile up to date, whereas IsWhole judges a record by the version it was saved with.
 */
#include "persistence/records/wexadata.h"
#include <random>
#include "engine/core/clock.h"
#include "foundation/lists/aggregate.h"
#include "persistence/profile/profilerules.h"
#include "persistence/profile/upgrade.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void WexaData::OnCreateNew() {
    OriginalVersion = VERSION_NUMBER;
    Gold = profileRules.StartGold;
    Premium = profileRules.StartGems;
    Music = Sound = 1;
    Parallax = TargetFocus = true;
    Sensitivity = 0.05f;
}
void WexaData::OnReBuild() {
    Upgrade(*this);
    RestoreShapes(*this);
}
void WexaData::Played(int64_t laterThan) {
    static std::random_device device;  // not the game's own chance: two computers whose clocks are behind mustn't meet at one moment
    // Moves PlayedTick forward even when the clock stands behind it or behind laterThan. With a
    // last moment of 1000 and a clock at 900, the result is 1001 plus a random part of less than
    // one second.
    const int64_t last = std::max(PlayedTick, laterThan), now = utcNow();
    PlayedTick = now > last ? now : last + 1 + int64_t(device() % ticksPerSecond);
}
void WexaData::OnInvalidate() { WexaDataController::OnInvalidate(*this); }

// No saved profile is without its version, which stands at the beginning of the file; since version 10 each has its maps and
// its arrows near the end, and its slots as the very last.
bool WexaData::IsWhole() const {
    // An empty ArrowToSlotMap passes, as only its presence is tested.
    return Version > 0 && (Version < 10 || (std::ssize(MapSettings) >= mapCount && !Arrows.empty() && ArrowToSlotMap));
}

std::shared_ptr<CompletedLevel> WexaData::CompletedLevelForSetting(int index, LevelSettingTypeEnum setting,
                                                                   LevelDifficulty difficulty) const {
    return Map(setting).GetLevelForDifficulty(index, difficulty);
}
std::shared_ptr<CompletedLevel> WexaData::PreviousCompletedLevelForSetting(int index, LevelSettingTypeEnum setting,
                                                                           LevelDifficulty difficulty) const {
    int levels = LevelsPerMap(difficulty);
    // An index past the end is cut to the last level: with 30 levels, 35 gives 29. Index 0 goes on
    // to the last level of the map before.
    if (index > 0) return CompletedLevelForSetting(std::min(index, levels) - 1, setting, difficulty);
    if (setting <= LevelSettingTypeEnum::Man) return CompletedLevel::BeforeFirstLevel();
    return CompletedLevelForSetting(levels - 1, LevelSettingTypeEnum(int(setting) - 1), difficulty);
}
bool WexaData::IsLevelOpen(int index, LevelSettingTypeEnum setting, LevelDifficulty difficulty) const {
    if (index < 0 || index >= LevelsPerMap(difficulty)) return false;
    auto before = PreviousCompletedLevelForSetting(index, setting, difficulty);
    return before && before->StarCount() > 0;
}
bool WexaData::StartLevel(std::shared_ptr<CompletedLevelHistory> play) const {
    return Map(LevelSettingTypeEnum(play->SettingID)).StartLevel(play);
}
LevelSettingTypeEnum WexaData::MaxSettingForDifficulty(LevelDifficulty difficulty) const {
    auto reached = [&](int map) { return std::ssize(MapSettings[size_t(map)]->GetLevelsForDifficulty(difficulty)); };
    int map = 0;
    while (map < mapCount && reached(map) > 0) ++map;
    // The loop stops at the first map without levels. With 30 levels per map, lengths of 30, 12, 0
    // stop it at 2 and step back to 1, while 30, 30, 0 stay at 2. When all maps have levels, the
    // step back keeps the result a valid map.
    if (map == mapCount || (map > 0 && reached(map - 1) < LevelsPerMap(difficulty))) --map;
    return LevelSettingTypeEnum(map);
}
int WexaData::MaxLevelForDifficulty(LevelDifficulty difficulty) const {
    return Sum(MapSettings, [&](auto& map) { return int(map->GetLevelsForDifficulty(difficulty).size()); });
}

std::vector<int32_t>& WexaData::GetSurvivalLeagueScoresSafe() {
    if (!SurvivalLeagueScores) SurvivalLeagueScores.emplace();
    // Only grows the list: new leagues start at 0, and a longer list keeps its extra scores.
    if (std::ssize(*SurvivalLeagueScores) < profileRules.Leagues) SurvivalLeagueScores->resize(size_t(profileRules.Leagues));
    return *SurvivalLeagueScores;
}

}  // namespace Mirk
