/*
 * Reads the tables that have a row for each thing and fills in what follows from other values.
 * Enemies are read row by row, since their order carries their number; the other three are read
 * whole by Source and completed in a loop afterwards. The checks in checks.cpp expect these
 * derived values to be there.
 */
#include "tables/rows.h"
#include "content/texts/languagemanagergenerated.h"
#include "persistence/profile/experiencedatabase.h"

namespace tools {
namespace {

void nameTexts(Item& item) {
    item.Name = item.ID + "_name";
    item.Description = item.ID + "_description";
}
// An item opens with the experience that completes the level before: for LevelRequired 5 that is
// the total for level 4.
template <class Row>
void unlock(Row& row) { row.XPRequired = ExperienceDatabase::TotalXPForLevel(row.LevelRequired - 1); }

}  // namespace

EnemyDatabase enemies(Source& source) {
    const Type& type = *engine::typeSlot<EnemyData>;
    auto rows = source.rows("Enemies");
    source.must(rows.size() == EnemyDatabase::kinds, source.root(), "needs one row for each of the " + std::to_string(EnemyDatabase::kinds) + " kinds: content/tables/enemydatabase.h numbers them, enemydatabase.cpp names them");
    EnemyDatabase table;
    for (pugi::xml_node row : rows) {
        // The size before the new entry is added is the number of this row. The count of rows was
        // checked above, so it stays within the names.
        auto name = EnemyDatabase::ENEMY_TYPE_NAMES[table.Enemies.size()];
        source.must(name == row.name(), row, "here comes " + std::string(name));
        EnemyData& enemy = table.Enemies.emplace_back();
        // What all have in common is filled in first, so that the row can override it.
        source.fill(type, &enemy, source.root().child("usual"));
        source.fill(type, &enemy, row);
        // Only the row itself is asked, so a value from "usual" doesn't count as given for these
        // four speeds. A RunSpeed of 6 gives 6 for walking, 11 for flying instead of 12, 4.2 for
        // the injured and 1.8 for ElectricSpeed.
        auto unlessGiven = [&](const char* field, float& value, float usual) { if (!row.attribute(field)) value = usual; };
        unlessGiven("WalkSpeed", enemy.WalkSpeed, enemy.RunSpeed);
        unlessGiven("FlySpeed", enemy.FlySpeed, std::min(2 * enemy.RunSpeed, 11.f));  // over a gap; nobody floats there
        unlessGiven("InjuredSpeed", enemy.InjuredSpeed, enemy.RunSpeed * 0.7f);
        unlessGiven("ElectricSpeed", enemy.ElectricSpeed, enemy.RunSpeed * 0.3f);
        if (!enemy.ResourcePath) enemy.ResourcePath = "Enemies/" + std::string(name);
    }
    return table;
}

ArrowDatabase arrows(Source& source, size_t laneSets) {
    auto table = source.table<ArrowDatabase>();
    for (ArrowData& arrow : table.Arrows) {
        nameTexts(arrow);
        unlock(arrow);
        if (!arrow.AlwaysStartWithMaximum) arrow.TutorialMessage = arrow.ID + "_tutorial";  // that one explains itself
        // A single template serves all lane sets, while a longer list stays as written. The string
        // is copied first, because assign must not be given an element of the list that it
        // replaces.
        if (arrow.ArrowPaths.size() == 1) arrow.ArrowPaths.assign(laneSets, std::string(arrow.ArrowPaths[0]));
    }
    return table;
}

TrapDatabase traps(Source& source) {
    auto table = source.table<TrapDatabase>();
    for (TrapData& trap : table.Traps) {
        nameTexts(trap);
        unlock(trap);
        // This compares addresses, so trap has to remain a reference into the table. The sentry is
        // known only by being the last row.
        bool isSentry = &trap == &table.Traps.back();
        using Words = LanguageManagerGenerated;
        std::string first(isSentry ? Words::trap_health : Words::trap_recharge), second(isSentry ? Words::trap_fuel : Words::trap_uses);
        trap.PropertyName1 = first, trap.PropertyName2 = second;
        trap.PropertyValueName1 = std::string(isSentry ? Words::trap_count : Words::trap_seconds), trap.PropertyValueName2 = std::string(Words::trap_count);
        trap.PropertyUpgradeText1 = first + "_upgrade", trap.PropertyUpgradeText2 = second + "_upgrade";
    }
    return table;
}

PurchaseItemDatabase shop(Source& source) {
    auto table = source.table<PurchaseItemDatabase>();
    for (int place = 0; auto& item : table.Items) {
        if (item->Name.IsEmpty()) item->Name = item->ID + "_name";
        // The order in the shop is that of the rows, from 0, so moving a row moves the item.
        item->OrderInShop = place++;
    }
    return table;
}

}  // namespace tools
