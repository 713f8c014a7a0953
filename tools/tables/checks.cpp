#include "tables/checks.h"
#include <numeric>
#include <set>
#include <stdexcept>

namespace tools {
namespace {
void must(bool holds, const std::string& where, const char* what) {
    if (!holds) throw std::runtime_error(where + ": " + what);
}
std::string at(const char* what, size_t place) { return std::string(what) + " " + std::to_string(place); }
}  // namespace

void check(const EnemyDatabase& table) {
    must(table.Enemies.size() == EnemyDatabase::kinds, "EnemyDatabase", "needs one row for each kind");
    for (size_t kind = 0; kind < table.Enemies.size(); ++kind) {
        auto& enemy = table.Enemies[kind];
        std::string name(EnemyDatabase::ENEMY_TYPE_NAMES[kind]);
        must(enemy.HP > 0 && enemy.RunSpeed > 0 && enemy.WalkSpeed > 0, name, "needs health and both speeds");
        must(enemy.OverridePath != 0 && enemy.MaxNumberOnScreen != 0, name, "0 reads as -1");
        must(enemy.TimeLow <= enemy.TimeHigh, name, "TimeLow is above TimeHigh");
        must(!enemy.Throwing || enemy.TimeLow > 0, name, "throws without a pause");
    }
}

void check(const ArrowDatabase& table, const PathDatabase& lanes) {
    must(table.Arrows.size() == ArrowDatabase::kinds && table.ArrowGroups.size() == 3, "ArrowDatabase", "needs seven arrows and three groups");
    for (auto& arrow : table.Arrows)
        must(arrow.ArrowPaths.size() == lanes.LevelPathwayses.size(), arrow.ID, "needs a template for each set of lanes");
}

void check(const TrapDatabase& table) {
    must(table.Traps.size() == TrapDatabase::SENTRY + 1 && table.PropertyColors.size() == 4, "TrapDatabase", "needs six traps and four colours");
    for (auto& trap : table.Traps)
        must(trap.PropertyValue1.size() == 4 && trap.PropertyValue2.size() == 4 && trap.PropertyPrice1.size() == 4 && trap.PropertyPrice2.size() == 4,
             trap.ID, "needs four levels for each property");
}

void check(const PathDatabase& table) {
    must(!table.LevelPathwayses.empty(), "PathDatabase", "is empty");
}

void check(const WexaLevelSettings& table) {
    size_t all = size_t(WexaLevelSettings::MaxSetting * WexaLevelSettings::LevelPerSetting);
    must(table.NormalLevels.size() == all, "WexaLevelSettings", "needs four maps");
    auto checkAll = [](const std::vector<Level>& levels, int played, const char* what) {
        for (size_t i = 0; i < levels.size(); ++i) {
            if (int(i) % WexaLevelSettings::LevelPerSetting >= played) continue;
            auto& pattern = levels[i].Pattern;
            std::string where = at(what, i);
            must(pattern.FirstEnemy != 0 && pattern.LastEnemy != 0, where, "a first or last enemy of 0 reads as none");
            must(pattern.MinDelay > 0 && pattern.MaxDelay >= pattern.MinDelay, where, "needs a shortest pause, and a longest one that is no shorter");
            must(pattern.PathDistribution.size() == 5 && std::accumulate(pattern.PathDistribution.begin(), pattern.PathDistribution.end(), 0) > 0,
                 where, "needs five weights of lanes, not all 0");
            must(std::accumulate(pattern.EnemiesDistribution.begin(), pattern.EnemiesDistribution.end(), 0) > 0, where, "has no enemies");
            must(levels[i].StarRewards.size() == 3, where, "needs three rewards for stars");
        }
    };
    checkAll(table.NormalLevels, WexaLevelSettings::LevelPerSetting, "normal day");
    checkAll(table.HardLevels, WexaLevelSettings::LevelsForHardMode, "hard day");
}

void check(const SurvivalDatabase& table) {
    must(table.Seconds > 0, "SurvivalDatabase", "needs the length of a period");
    for (size_t league = 0; league < table.Entries.size(); ++league)
        must(!SurvivalDatabase::GetDistribution(int(league)).empty(), at("league", league), "has no enemies");
}

void check(const PurchaseItemDatabase& table) {
    std::set<std::string> ids;
    for (auto& item : table.Items) must(!item.ID.empty() && ids.insert(item.ID).second, "shop item \"" + item.ID + "\"", "needs an ID of its own");
}

}  // namespace tools
