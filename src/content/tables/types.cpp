#include "content/tables/types.h"
#include "content/tables/purchaseitemdatabase.h"
#include "content/tables/survivaldatabase.h"
#include "content/tables/trapdatabase.h"
#include "content/tables/wexasettings.h"

namespace Mirk {

void describeTables(Types& types) {
    PurchaseItemDatabase::describe(types);
    SurvivalDatabase::describe(types);
    TrapDatabase::describe(types);
    WexaSettings::describe(types);
}

}  // namespace Mirk
