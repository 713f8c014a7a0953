// Tables whose sources hold one element for each row. What follows from a row's other values isn't written there:
//   texts are named after the ID: trap_bear_name, trap_bear_description;
//   the experience that a level takes, the order in the shop, template names, how fast the wounded are.
#pragma once
#include "content/tables/arrowdatabase.h"
#include "content/tables/enemydatabase.h"
#include "content/tables/purchaseitemdatabase.h"
#include "content/tables/trapdatabase.h"
#include "tables/source.h"

namespace tools {

EnemyDatabase enemies(Source& source);
ArrowDatabase arrows(Source& source, size_t laneSets);
TrapDatabase traps(Source& source);
PurchaseItemDatabase shop(Source& source);

}  // namespace tools
