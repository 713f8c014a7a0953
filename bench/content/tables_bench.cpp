/*
 * Measures how long it takes to drop and read again the game's content tables and its texts. The
 * types and both folders are set up first, outside the timed loop, because the tables are read
 * from there.
 */
#include <benchmark/benchmark.h>
#include "content/tables/arrowdatabase.h"
#include "content/tables/enemydatabase.h"
#include "content/tables/pathdatabase.h"
#include "content/tables/purchaseitemdatabase.h"
#include "content/tables/survivaldatabase.h"
#include "content/tables/trapdatabase.h"
#include "content/tables/types.h"
#include "content/tables/wexalevelsettings.h"
#include "content/tables/wexasettings.h"
#include "content/texts/languagemanager.h"
#include "engine/core/values.h"
#include "engine/device/folders.h"
#include "persistence/records/types.h"

namespace Mirk {
namespace {

// The fold over the comma runs from left to right and finishes one table, recache and then
// Instance, before it starts the next.
template <class... Table>
void readAnew() { ((Table::RecacheInstance(), Table::Instance()), ...); }

// All nine tables at once, as at the start of the game: at most 20 ms.
void Tables(benchmark::State& state) {
    Types types;
    // The library may call this function several times; a filled slot for vec3 shows that the
    // types are described already. The commas keep all three calls under the one condition.
    if (!typeSlot<vec3>) engine::describeValues(types), describeRecords(types), describeTables(types);
    Resources::setFolder(engine::assetsFolder());
    engine::setDataFolder("wexholt", "bench-data");
    for (auto _ : state)
        readAnew<ArrowDatabase, EnemyDatabase, PathDatabase, PurchaseItemDatabase, SurvivalDatabase, TrapDatabase, WexaLevelSettings, WexaSettings, LanguageManager>();
}
BENCHMARK(Tables)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Mirk
