/*
 * Brings a stored profile into the shape the game expects. Upgrade carries old contents over step
 * by step, by version number; RestoreShapes ignores the version and fills gaps, clamps choices and
 * sorts lists. Upgrade has to run first, as RestoreShapes tests the tutorial bits that old
 * profiles get only there. Both take counts from profileRules, which must be set before: with its
 * default of 0 TrapKinds, every trap job would be erased.
 */
#include "persistence/profile/upgrade.h"
#include "engine/core/clock.h"
#include "foundation/lists/search.h"
#include "foundation/numbers/bits.h"
#include "foundation/text/guid.h"
#include "persistence/profile/profilerules.h"

namespace Mirk {
namespace {

constexpr int arrowKinds = 6;  // that are owned; the spade comes with its bow

// Only adds new records at the end; a list that is already long enough stays as it is.
template <class T>
void grow(Records<T>& list, int count) {
    while (std::ssize(list) < count) list.push_back(std::make_shared<T>());
}

void foldTutorials(WexaData& p) {
    p.BalanceModifier = 100;
    for (int id : p.TutorialSeen) p.TutorialsSeen = AddBit(p.TutorialsSeen, id);
    p.TutorialSeen.clear();
}
void makeTraps(WexaData& p) {
    p.TrapUpgrades.clear();
    grow(p.TrapUpgrades, profileRules.TrapKinds);
}
// Levels and bows once stood in one list for all maps.
void divideIntoMaps(WexaData& p) {
    // If even one map is missing, all are made anew, so the old lists are spread over fresh maps.
    if (std::ssize(p.MapSettings) < mapCount) {
        p.MapSettings.clear();
        for (int i = 0; i < mapCount; ++i) p.MapSettings.push_back(MapSetting::CreateNew());
    }
    constexpr size_t levels = LevelsPerMap(LevelDifficulty::Normal);
    for (size_t i = 0; i < std::min(p.OldCompletedLevels.size(), 3 * levels); ++i) {
        // Whole division finds the map: the first run of levels goes to map 0, the next to map 1.
        // Only levels with stars are taken over, and they close up, so a level's place in the new
        // list can be lower than in the old one.
        auto& map = *p.MapSettings[i / levels];
        if (!map.Normal) map.Normal.emplace();
        if (p.OldCompletedLevels[i]->StarCount() > 0) map.Normal->push_back(p.OldCompletedLevels[i]);
    }
    if (!p.BowList) return;
    for (size_t i = 0; i < std::min<size_t>(p.BowList->size(), mapCount * bowsPerMap); ++i) {
        auto& bows = p.MapSettings[i / bowsPerMap]->Equipments;
        if (!bows) bows.emplace();
        // Gives every place of the map a record first, so that the index below is valid even if
        // the old list ends in the middle of a map.
        grow(*bows, bowsPerMap);
        (*bows)[i % bowsPerMap] = (*p.BowList)[i];
    }
}

void joinLastPlay(CompletedLevel& level) {
    if (level.History && !level.History->empty()) level.MostRecentHistoryRecord = level.History->back();
}

}  // namespace

// A case runs on the way from its version to the next, so a profile at 7 skips the step of 6 but
// still gets those of 9 and 11, as far as VERSION_NUMBER lies above them. Versions without a case
// just count up, and a profile already at VERSION_NUMBER isn't touched.
void Upgrade(WexaData& p) {
    for (p.Version = std::max(p.Version, 0); p.Version < WexaData::VERSION_NUMBER; ++p.Version) {
        switch (p.Version) {
            case 1: foldTutorials(p); break;
            case 2: p.ChestPriorty.assign(size_t(profileRules.ChestRewards), 10); break;
            case 6: makeTraps(p); break;
            case 9: divideIntoMaps(p); break;
            case 11: p.SelectedSetting = p.SelectedLevel = 0; break;
        }
    }
}

void RestoreShapes(WexaData& p) {
    if (!p.UserID || p.UserID->empty()) p.UserID = NewGuid();
    if (!p.PlayedTick) p.PlayedTick = parseDate(p.TimeStamp.value_or(""), "yyyyMMddHHmmss").value_or(0);
    if (!p.DailyMission) p.DailyMission = std::make_shared<DailyMission>();
    if (!p.DailyMission->Missions) p.DailyMission->Missions.emplace();
    grow(*p.DailyMission->Missions, 3);

    // The order matters: the map decides whether Hard is allowed, and the difficulty decides how
    // many levels there are to clamp to.
    p.SelectedSetting = std::clamp(p.SelectedSetting, 0, mapCount - 1);
    if (p.SelectedDifficulty != LevelDifficulty::Hard || !HasHardDays(LevelSettingTypeEnum(p.SelectedSetting))) p.SelectedDifficulty = LevelDifficulty::Normal;
    p.SelectedLevel = std::clamp(p.SelectedLevel, 0, LevelsPerMap(p.SelectedDifficulty) - 1);
    while (std::ssize(p.MapSettings) < mapCount) p.MapSettings.push_back(MapSetting::CreateNew());
    for (auto& map : p.MapSettings) {
        if (!map->Equipments || map->Equipments->empty()) map->Equipments = MapSetting::CreateNew()->Equipments;
        grow(*map->Equipments, bowsPerMap);
        for (auto difficulty : {LevelDifficulty::Normal, LevelDifficulty::Hard})
            for (auto& level : map->GetLevelsForDifficulty(difficulty)) joinLastPlay(*level);
    }
    if (p.SurvivalMode) joinLastPlay(*p.SurvivalMode);
    // Who has won the first day without the first lesson played before there were any, and needs none.
    constexpr int firstBattle = 1;
    auto& days = p.MapSettings[0]->GetLevelsForDifficulty(LevelDifficulty::Normal);
    // -1 sets all bits, so every tutorial counts as seen.
    if (!HasBit(p.TutorialsSeen, firstBattle) && !days.empty() && days[0]->StarCount() > 0) p.TutorialsSeen = -1;

    grow(p.TrapUpgrades, profileRules.TrapKinds);
    // Puts the stack of each kind at the place of its number. From kinds 2, 0 the first round
    // makes 0, 2, the second inserts a new 1 between them, and the later ones find 2 and add 3 to
    // 5. The place is worked out anew each round because an insertion makes old iterators invalid.
    for (int kind = 0; kind < arrowKinds; ++kind) {
        auto place = p.Arrows.begin() + kind;
        auto found = std::find_if(place, p.Arrows.end(), [&](auto& stack) { return stack->InternalType == kind; });
        if (found != p.Arrows.end()) {
            std::rotate(place, found, found + 1);
            continue;
        }
        auto stack = *p.Arrows.insert(place, std::make_shared<SpecialArrow>());
        stack->InternalType = kind;
        if (kind == 0) stack->m_Quantity = profileRules.StartArrows, stack->Seen = true;
    }
    // At least arrowKinds stacks stand here by now, so this only cuts: doubles and unknown kinds
    // were pushed behind the sorted ones.
    p.Arrows.resize(arrowKinds);
    std::erase_if(p.SmithJobs, [](auto& job) { return job->InternalType < 0 || job->InternalType >= arrowKinds; });  // nobody could ever finish them
    std::erase_if(p.TrapJobs, [](auto& job) { return job->InternalType < 0 || job->InternalType >= profileRules.TrapKinds; });
    if (!p.ArrowToSlotMap) p.ArrowToSlotMap.emplace();
}

}  // namespace Mirk
