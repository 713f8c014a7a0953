// Store: each payment of the game, whatever it is for. Gold and gems are paid and the goods granted in one step, so a save holds
// both or neither; real money and adverts answer later.
//
//   Store::TryPurchase(Price{20, CurrencyType::Gem}, [&] { slot.Refill(); });
//
// The order is always the same: the purse, the caller's action, the item's own step, the profile's grant, the event.
#pragma once
#include <functional>
#include "persistence/records/item.h"

namespace Mirk {

class Store {
public:
    using Action = std::function<void()>;  // may be missing

    static bool Takes(CurrencyType type);               // false: there is nobody here who could be paid with it
    static bool HasEnoughCurrency(const Price& price);  // what isn't paid out of the purse is always enough
    static void TryPurchase(const Price& price, Action onSuccess, Action onFail = {});
    static void TryPurchase(Item& item, Action onSuccess = {}, Action onFail = {});  // it stays where it is until the answer
    static void Give(Item& item);                       // it is paid for

    // ---- what a price or a reward looks like
    static MirkBundleObject GetImage(CurrencyType type);  // empty: it has none
    static std::string PriceString(const Item& item);
    static std::string RewardString(const Item& item);
    static MirkBundleObject PriceSprite(const Item& item) { return GetImage(item.PriceType); }
    static MirkBundleObject RewardSprite(const Item& item) { return item.DefaultRewardSprite.value_or(GetImage(item.RewardType)); }
};

}  // namespace Mirk
