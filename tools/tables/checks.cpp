/*
 * Compares the values of finished tables with each other and hands Source the place of whatever
 * doesn't hold. The overloads for whole tables pair elements of the source with entries of the
 * table by index, so both have to keep the same order, with nothing sorted, dropped or added
 * between reading and checking. They run from make in main.cpp, after the derived values are
 * filled in and before the table is written. The overload for a Level runs from Map::day instead,
 * since a day is calculated and has no row of its own to point at.
 */
#include "tables/checks.h"
#include <algorithm>
#include <numeric>
#include "foundation/lists/aggregate.h"

namespace tools {
namespace {
template <class... T> bool all(size_t size, const T&... lists) { return ((lists.size() == size) && ...); }
}  // namespace

void check(const EnemyDatabase& table, const Source& source) {
    auto rows = source.rows("Enemies");
    for (size_t i = 0; i < rows.size(); ++i) {
        const EnemyData& enemy = table.Enemies[i];
        source.must(enemy.HP > 0 && enemy.RunSpeed > 0 && enemy.WalkSpeed > 0, rows[i], "needs health and speed");
        source.must(enemy.RunSpeed < 15 && enemy.FlySpeed < 15, rows[i], "is so fast that it jumps over traps");
        source.must(enemy.OverridePath != 0 && enemy.MaxNumberOnScreen != 0, rows[i], "0 reads as -1");
        // Only a thrower's pause has to be above 0: TimeLow 0 with TimeHigh 2 passes for the
        // others and fails for him. Equal times pass too, as a pause of fixed length.
        source.must(enemy.TimeLow <= enemy.TimeHigh && (!enemy.Throwing || enemy.TimeLow > 0), rows[i], "needs a pause from TimeLow to TimeHigh");
        source.must(enemy.TutorialID >= 0 && enemy.TutorialID < 64, rows[i], "has a lesson that no profile can remember: there are 0 to 63");
        source.must(enemy.PortraitObject || !enemy.Reward, rows[i], "needs a portrait, for the tasks of survival");
    }
}

void check(const ArrowDatabase& table, const Source& source) {
    source.must(table.Arrows.size() == arrowTypes && table.ArrowGroups.size() == 3, source.root(), "needs seven arrows and three groups");
    auto rows = source.rows("Arrows");
    for (size_t i = 0; i < rows.size(); ++i) {
        const ArrowData& arrow = table.Arrows[i];
        source.must(!arrow.ArrowPaths.empty(), rows[i], "needs a template");
        source.must(!arrow.ParticlePath || (arrow.EffectDuration > 0 && arrow.ParticleDamageTick > 0), rows[i], "its field needs a duration and a tick");
        // With a ProductionQuantity of 0 an arrow passes only by AlwaysStartWithMaximum. One that
        // is produced needs a price of at least 1.
        source.must((arrow.ProductionQuantity > 0 && arrow.Price >= 1) || arrow.AlwaysStartWithMaximum, rows[i], "comes from nowhere, or for nothing");
    }
}

void check(const TrapDatabase& table, const Source& source) {
    // traps() in rows.cpp takes the last row for the sentry, so SENTRY has to stay the highest
    // index of a trap.
    source.must(table.Traps.size() == TrapDatabase::SENTRY + 1 && table.PropertyColors.size() == 4, source.root(), "needs six traps and four colours");
    auto rows = source.rows("Traps");
    for (size_t i = 0; i < rows.size(); ++i) {
        const TrapData& trap = table.Traps[i];
        source.must(all(4, trap.PropertyValue1, trap.PropertyValue2, trap.PropertyPrice1, trap.PropertyPrice2), rows[i], "needs four levels of each property");
        source.must(trap.QueueRequirement > 0 && trap.Price >= 1, rows[i], "takes room at the smith's, and gold");
    }
}

void check(const SurvivalDatabase& table, const Source& source) {
    source.must(table.Seconds > 0, source.root(), "needs the time between two plays");
    auto rows = source.rows("Entries");
    source.must(rows.size() == 6, source.root(), "needs six leagues");
    // RequiredDay counts from 1, so LevelPerSetting itself still passes and 0 doesn't.
    for (size_t i = 0; i < rows.size(); ++i)
        source.must(table.Entries[i].RequiredDay >= 1 && table.Entries[i].RequiredDay <= WexaLevelSettings::LevelPerSetting, rows[i], "there is no such day");
}

void check(const PurchaseItemDatabase& table, const Source& source) {
    auto rows = source.rows("Items");
    // The count serves twice: above 0 it says that the ID exists, and exactly 1 that no other item
    // has it. Two items with the same ID both count 2, so neither passes.
    auto known = [&](const std::string& id) { return std::ranges::count(table.Items, id, [](auto& item) { return item->ID; }); };
    int onPage[3]{};
    for (size_t i = 0; i < rows.size(); ++i) {
        const PurchaseItem& item = *table.Items[i];
        source.must(rows[i].attribute("ID") && known(item.ID) == 1, rows[i], "needs an ID of its own");
        for (auto& id : item.BundleContent) source.must(known(id), rows[i], "holds " + id + ", which isn't there");
        // This holds only while the hero bundles lie side by side in CurrencyType. A new one has
        // to go between the two ends, or its six things aren't checked.
        bool isHeroBundle = item.RewardType >= CurrencyType::BundleAdam && item.RewardType <= CurrencyType::BundleBen;
        source.must(!isHeroBundle || item.BundleContent.size() == 6, rows[i], "shows six things");
        // The count grows row by row, so seven items of a page pass and the eighth doesn't. An
        // item with a dependency takes no place. The type is the index into onPage: None is kept
        // away from it by both tests, and a fourth page would need a longer array.
        if (item.Type != PurchaseCategoryType::None && !item.ItemDependency) ++onPage[int(item.Type)];
        source.must(item.Type == PurchaseCategoryType::None || onPage[int(item.Type)] <= 7, rows[i], "finds no room on its page");
    }
    source.must(known("store_upgrade"), source.root(), "the smith sells store_upgrade");
}

void check(const WexaSettings& table, const Source& source) {
    auto& chests = table.RewardItems;
    source.must(chests.size() > 1 && chests[1].RewardType == CurrencyType::Gem, source.root(), "the second chest reward has to be gems");
    source.must(std::ranges::count(chests, "smith_random_arrow", &RewardItem::ID) == 1, source.root(), "survival needs smith_random_arrow");
    for (size_t i = 0; i < chests.size(); ++i)  // others would shrink with every chest
        source.must(!chests[i].Reward, source.rows("RewardItems")[i], "says how much by BaseAmount and AmountPerLevel");
}

void check(const Level& level, const Source& source, pugi::xml_node map, const std::string& day) {
    auto& pattern = level.Pattern;
    auto must = [&](bool holds, const char* what) { source.must(holds, map, day + " " + what); };
    must(pattern.FirstEnemy != 0 && pattern.LastEnemy != 0, "begins or ends with enemy 0, which reads as none");
    must(pattern.MinDelay > 0 && pattern.MaxDelay >= pattern.MinDelay, "needs pauses, from a short one to a longer one");
    must(pattern.PathDistribution.size() == 5 && Sum(pattern.PathDistribution) > 0, "needs five weights of lanes, not all 0");
    // The first and the last enemy aren't in this sum, because Map::day keeps them apart from the
    // distribution. A day of just those two doesn't pass.
    must(Sum(pattern.EnemiesDistribution) > 0, "has no enemies");
    must(level.StarRewards.size() == 3, "needs three rewards for stars");
}

}  // namespace tools
