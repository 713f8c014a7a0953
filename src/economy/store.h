// Store: the picture of each currency and reward; it takes what something costs out of the player's purse. Real money and adverts come with the shop.
#pragma once
#include <functional>
#include "persistence/records/item.h"

namespace Mirk {

class Store {
public:
    static MirkBundleObject GetImage(CurrencyType type);  // empty: it has none
    // One of the two is called, before this returns.
    static void TryPurchase(CurrencyType currency, int price, const std::function<void()>& onSuccess, const std::function<void()>& onFail);
};

}  // namespace Mirk
