/*
 * Settles payments and words prices and rewards. Both forms of TryPurchase meet in the one that
 * takes a price: it checks the purse, takes gold or gems or asks a service, then runs the caller's
 * action and announces the outcome. The form for an item puts Give behind the caller's action,
 * unless the item costs real money.
 */
#include "economy/payments/store.h"
#include "content/pictures/images.h"
#include "content/texts/languagemanagergenerated.h"
#include "economy/services/iapstoreproxy.h"
#include "economy/services/wexaads.h"
#include "economy/services/wexaanalytics.h"
#include "engine/core/format.h"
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

std::string Store::PriceString(const Item& item) {
    // Gold is written as a plain whole number, while the default case follows the number format of
    // the device's culture.
    switch (item.PriceType) {
    case CurrencyType::RealMoney: {
        auto* product = IAPStoreProxy::GetProduct(item.ID);
        return product ? product->PriceText : std::string(LanguageManagerGenerated::get_store_not_available());
    }
    case CurrencyType::Gold: return std::to_string(item.PriceInt());
    case CurrencyType::Advert: return std::string(LanguageManagerGenerated::get_inapp_advert());
    default: return format(Culture::device(), "{0}", item.Price);
    }
}
std::string Store::RewardString(const Item& item) {
    // Made before the switch, because three of the cases need it: two put it into a translated
    // text, the default shows it bare.
    std::string amount = format(Culture::device(), "{0}", item.Reward);
    switch (item.RewardType) {
    case CurrencyType::Gold: return std::to_string(item.RewardInt());
    case CurrencyType::Advert: return std::string(LanguageManagerGenerated::get_inapp_advert());
    case CurrencyType::HPRegen: return LanguageManager::GetFormat(LanguageManagerGenerated::hpps, amount);
    case CurrencyType::GlobalCDReduction: return LanguageManager::GetFormat(LanguageManagerGenerated::cd_reduction, amount);
    default: return amount;
    }
}

// ---- payments

bool Store::Takes(CurrencyType type) {
    // Real money needs a service and an advert needs videos; other types are taken without a
    // question.
    if (type == CurrencyType::RealMoney) return IAPStoreProxy::HasService();
    return type != CurrencyType::Advert || WexaAds::HasVideos();
}
bool Store::HasEnoughCurrency(const Price& price) {
    switch (price.Type) {
    // A negative price is refused, or paying it would fill the purse: -20 would pass the
    // comparison, and AddGold would then add 20. A purse of 50 is enough for a price of 50.
    case CurrencyType::Gold: return price.Amount >= 0 && Profile::Gold() >= price.Amount;
    case CurrencyType::Gem: return price.Amount >= 0 && Profile::Premium() >= price.Amount;
    default: return true;
    }
}

void Store::TryPurchase(const Price& price, Action onSuccess, Action onFail) {
    // The price is captured by value, since an answer may come after the caller's reference has
    // ended. Inside the lambda that capture is const, so the event gets a pointer to a local copy,
    // which lives just as long as the call.
    auto finish = [price](bool paid, const Action& action) {
        if (action) action();
        Price told = price;
        EventQueue::NotifyOnPurchaseFinished(paid, &told);
    };
    auto fail = [=] { finish(false, onFail); };
    auto succeed = [=] { finish(true, onSuccess); };
    // Tested before the switch, so a refused payment leaves the purse as it was and still reports
    // its failure.
    if (!HasEnoughCurrency(price)) return fail();
    switch (price.Type) {
    // The purse is charged before the action runs, so the action already sees the new balance.
    case CurrencyType::Gold: Profile::AddGold(-price.Amount); return succeed();
    case CurrencyType::Gem: Profile::AddPremium(-price.Amount); return succeed();
    case CurrencyType::RealMoney:
        return IAPStoreProxy::Purchase(price.ID, price.Payload, [=](bool paid) { paid ? succeed() : fail(); });
    case CurrencyType::Advert:
        return WexaAds::ShowRewardedAds(price.AdvertText.value_or(""), [=](bool watched) { watched ? succeed() : fail(); });
    default: return fail();  // nobody can pay with that
    }
}
void Store::TryPurchase(Item& item, Action onSuccess, Action onFail) {
    // On this path the caller's action runs, but Give isn't called from here.
    if (item.PriceType == CurrencyType::RealMoney) return TryPurchase(item.price(), std::move(onSuccess), std::move(onFail));  // it comes by receipt
    // Give is part of the success action and so comes before the event. The item is held by
    // reference and must outlive a late answer.
    TryPurchase(item.price(), [&item, onSuccess = std::move(onSuccess)] {
        if (onSuccess) onSuccess();
        Give(item);
    }, std::move(onFail));
}
// Doesn't touch the purse, so it must be called after the payment, once for each.
void Store::Give(Item& item) {
    item.OnPurchaseSuccess();
    WexaAnalytics::TrackPurchase(item);
    Profile::OnItemPurchased(item);
}

}  // namespace Mirk
