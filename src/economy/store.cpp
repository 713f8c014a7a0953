#include "economy/store.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void Store::TryPurchase(CurrencyType currency, int price, const std::function<void()>& onSuccess, const std::function<void()>& onFail) {
    using Profile = WexaDataController;
    bool gold = currency == CurrencyType::Gold, gems = currency == CurrencyType::Gem;
    if (price < 0 || (gold ? Profile::Gold() : gems ? Profile::Premium() : -1) < price) return onFail();
    gold ? Profile::AddGold(-price) : Profile::AddPremium(-price);
    onSuccess();
}

}  // namespace Mirk
