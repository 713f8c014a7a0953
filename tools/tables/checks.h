// What must hold between the values of the tables. A number that is 0 isn't stored, and reads as what the game starts it with:
// where that is another number, 0 is a mistake.
#pragma once
#include "content/tables/arrowdatabase.h"
#include "content/tables/enemydatabase.h"
#include "content/tables/pathdatabase.h"
#include "content/tables/purchaseitemdatabase.h"
#include "content/tables/survivaldatabase.h"
#include "content/tables/trapdatabase.h"
#include "content/tables/wexalevelsettings.h"

namespace tools {
using namespace Mirk;

// Each throws with what is wrong, and where.
void check(const EnemyDatabase&);
void check(const ArrowDatabase&, const PathDatabase&);
void check(const TrapDatabase&);
void check(const PathDatabase&);
void check(const WexaLevelSettings&);
void check(const SurvivalDatabase&);
void check(const PurchaseItemDatabase&);

}  // namespace tools
