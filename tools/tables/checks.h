// What must hold between the values of the tables, told with the place in the source. A number that is 0 isn't stored, and reads
// as what the game starts it with: where that is another number, 0 is a mistake.
#pragma once
#include "content/tables/survivaldatabase.h"
#include "content/tables/wexalevelsettings.h"
#include "content/tables/wexasettings.h"
#include "tables/rows.h"

namespace tools {

void check(const EnemyDatabase&, const Source&);
void check(const ArrowDatabase&, const Source&);
void check(const TrapDatabase&, const Source&);
void check(const SurvivalDatabase&, const Source&);
void check(const PurchaseItemDatabase&, const Source&);
void check(const WexaSettings&, const Source&);
void check(const Level&, const Source&, pugi::xml_node map, const std::string& day);

}  // namespace tools
