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

std::shared_ptr<PurchaseItemStart> PurchaseItem::CreateCooldown() const {
    int64_t now = utcNow();
    return std::make_shared<PurchaseItemStart>(PurchaseItemStart{ID, now, now + Duration * ticksPerSecond});
}
void PurchaseItem::OnPurchaseSuccess() {
    if (ID.empty()) return;
    Profile::PurchasedItems().Add(ID);
    if (RewardType != CurrencyType::SpecialOffer)  // whose time goes on
        std::erase_if(Profile::PurchasedItemCooldowns(), [&](auto& time) { return time->ItemID == ID; });

    if (Type != PurchaseCategoryType::None) return;  // what stands on a page is granted by the profile
    Profile::Give(RewardType, int(Value), RewardInt());
}

}  // namespace Mirk
