/*
 * Looks up the picture of a currency or reward, and takes a price in gold or gems out of the purse
 * behind WexaDataController. Nothing is kept here; the buyer hands in what shall happen on success
 * and on failure.
 */
#include "economy/store.h"
#include "content/pictures/images.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

MirkBundleObject Store::GetImage(CurrencyType type) {
    const Images& images = Images::Instance();
    switch (type) {
    case CurrencyType::Gold: return images.UIGoldBundleObject;
    case CurrencyType::Gem: return images.UIGemBundleObject;
    case CurrencyType::XP: return images.UIXPBundleObject;
    case CurrencyType::SpeedUp: return images.UISpeedUpBundleObject;
    case CurrencyType::Storage: return images.UIStorageBundleObject;
    case CurrencyType::RandomArrow: return images.UIRandomArrowBundleObject;
    case CurrencyType::HPRefill: return images.UIHPRefillBundleObject;
    case CurrencyType::TowerCDRefill: return Images::UITowerCDRefillBundleObject();
    case CurrencyType::NonTowerCDRefill: return Images::UINonTowerCDRefillBundleObject();
    case CurrencyType::IngameArrowRefill: return images.UIIngameArrowRefillBundleObject;
    case CurrencyType::TrapRefill: return images.UITrapRefillBundleObject;
    default: return {};
    }
}

void Store::TryPurchase(CurrencyType currency, int price, const std::function<void()>& onSuccess, const std::function<void()>& onFail) {
    using Profile = WexaDataController;
    bool gold = currency == CurrencyType::Gold, gems = currency == CurrencyType::Gem;
    // Whatever is neither gold nor gems counts as a balance of -1, so even a price of 0 fails
    // there. With 50 gold a price of 50 passes and leaves 0; 51 calls onFail and takes nothing. A
    // negative price is refused, since taking it away would add money.
    if (price < 0 || (gold ? Profile::Gold() : gems ? Profile::Premium() : -1) < price) return onFail();
    gold ? Profile::AddGold(-price) : Profile::AddPremium(-price);
    onSuccess();
}

}  // namespace Mirk
