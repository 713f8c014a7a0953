/*
 * Tells whether a trap is open to the player and registers the fields of the trap table. The test
 * uses experience alone; LevelRequired serves the text that the player reads, so the two values
 * have to agree in the data.
 */
#include "content/tables/trapdatabase.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

bool TrapData::IsUnlocked() const { return WexaDataController::XP() >= XPRequired; }

void TrapDatabase::describe(Types& types) {
    {
        // Item is named as the base, so only the trap's own fields are listed. Number 6 isn't
        // used.
        auto d = types.add<TrapData, Item>("TrapData");
        STORED(d, 1, XPRequired); STORED(d, 2, PropertyValue1); STORED(d, 3, PropertyPrice1); STORED(d, 4, PropertyValue2);
        STORED(d, 5, PropertyPrice2); STORED(d, 7, PropertyName1); STORED(d, 8, PropertyName2); STORED(d, 9, ProductionDuration);
        STORED(d, 10, LevelRequired); STORED(d, 11, FlagColor); STORED(d, 12, QueueRequirement); STORED(d, 13, PropertyValueName1);
        STORED(d, 14, PropertyValueName2); STORED(d, 15, TrapObject); STORED(d, 16, MinimapImage); STORED(d, 17, ResourcePath);
        STORED(d, 18, PropertyUpgradeText1); STORED(d, 19, PropertyUpgradeText2);
    }
    auto d = types.add<TrapDatabase>("TrapDatabase");
    STORED(d, 1, Traps); STORED(d, 2, PropertyColors);
}

}  // namespace Mirk
