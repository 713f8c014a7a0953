/*
 * Registers the data tables with the type system in one call. Each table describes the classes it
 * contains before itself, so a new table needs only its own line here. The record types they build
 * on, such as Item, aren't registered by this function.
 */
#include "content/tables/types.h"
#include "content/tables/arrowdatabase.h"
#include "content/tables/enemydatabase.h"
#include "content/tables/pathdatabase.h"
#include "content/tables/purchaseitemdatabase.h"
#include "content/tables/survivaldatabase.h"
#include "content/tables/trapdatabase.h"
#include "content/tables/wexalevelsettings.h"
#include "content/tables/wexasettings.h"
#include "content/texts/languagemanager.h"
#include "content/texts/legacylanguages.h"

namespace Mirk {

void describeTables(Types& types) {
    LanguageManager::describe(types);
    V2::LanguageManager::describe(types);
    ArrowDatabase::describe(types);
    EnemyDatabase::describe(types);
    PathDatabase::describe(types);
    WexaLevelSettings::describe(types);
    PurchaseItemDatabase::describe(types);
    SurvivalDatabase::describe(types);
    TrapDatabase::describe(types);
    WexaSettings::describe(types);
}

}  // namespace Mirk
