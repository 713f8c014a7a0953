#include "persistence/records/shop.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

bool PurchaseItem::IsAvailable() const {
    auto& bought = WexaDataController::PurchasedItems();
    if (LevelDependency &&
        !WexaDataController::Data().CompletedLevelForSetting(LevelDependency->Level, LevelDependency->Setting, LevelDifficulty::Normal))
        return false;
    if (ItemDependency && !(ItemDependency->ItemID && bought.Contains(*ItemDependency->ItemID))) return false;
    return ID == SpecialOfferID || !bought.Contains(ID);  // the player's own offer is made anew again and again
}

}  // namespace Mirk
