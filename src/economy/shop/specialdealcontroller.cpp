/*
 * Runs the clocks of the limited offers, kept in the profile as cooldown records. Update sets them
 * right, drops the personal offer when its time is up and starts a clock for each limited power-up
 * on sale that has none; a paid refresh forces the same path. Init gives PurchaseItemDatabase the
 * two hooks that fill the offer and filter by payment.
 */
#include "economy/shop/specialdealcontroller.h"
#include "content/tables/purchaseitemdatabase.h"
#include "economy/payments/store.h"
#include "economy/shop/specialoffer.h"
#include "engine/core/clock.h"
#include "foundation/lists/search.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void SpecialDealController::Init() {
    PurchaseItemDatabase::FillOffer = SpecialOffer::Calculate;
    PurchaseItemDatabase::IsSoldHere = [](const PurchaseItem& item) { return Store::Takes(item.PriceType); };
}

void SpecialDealController::Update(bool forceRemoveSpecialOffer) {
    auto& times = Profile::PurchasedItemCooldowns();
    // Both ends move by the same amount, so the length stays: from 2 to 26 hours ahead becomes
    // from now to 24 hours ahead.
    for (auto& time : times)  // begun while the clock was ahead: it begins now
        if (int64_t early = time->StartDate - utcNow(); early > 0) time->StartDate -= early, time->EndDate -= early;
    auto* offer = GetItemStart(PurchaseItem::SpecialOfferID);
    // Offer, purchase mark and clock go together; with the old clock left, the loop below wouldn't
    // start a new one. offer points at a record in times, so it mustn't be used after the erase.
    if (forceRemoveSpecialOffer || (offer && offer->HasEnded())) {
        Profile::SpecialOffer().reset();
        Profile::PurchasedItems().Remove(std::string(PurchaseItem::SpecialOfferID));
        std::erase_if(times, [](auto& time) { return time->ItemID == PurchaseItem::SpecialOfferID; });
    }
    for (auto& item : PurchaseItemDatabase::GetAvailableItems(PurchaseCategoryType::PowerUps))
        if (item->LimitedTimeOnly() && !GetItemStart(item->ID)) times.push_back(item->CreateCooldown());
}
bool SpecialDealController::TryRefreshOffer() {
    auto items = PurchaseItemDatabase::GetAvailableItems(PurchaseCategoryType::PowerUps);
    if (!Any(items, [](auto& item) { return item->ID == PurchaseItem::SpecialOfferID; })) return false;  // nor will there be another
    bool paid = false;
    Store::TryPurchase(Price{RefreshPrice, CurrencyType::Gem}, [&] {
        Update(true);
        paid = true;
    });
    return paid;
}

bool SpecialDealController::HasSpecialDeal() { return !PurchaseItemDatabase::GetAvailableItems(PurchaseCategoryType::PowerUps).empty(); }
const PurchaseItemStart* SpecialDealController::LowestTimeItem() {
    const PurchaseItemStart* next = nullptr;
    // Of two equal ends the earlier record stays.
    for (auto& time : Profile::PurchasedItemCooldowns())
        if (!time->HasEnded() && !Profile::PurchasedItems().Contains(time->ItemID.value_or("")) && (!next || time->EndDate < next->EndDate)) next = time.get();
    return next;
}
const PurchaseItemStart* SpecialDealController::GetItemStart(std::string_view id) {
    auto& times = Profile::PurchasedItemCooldowns();
    int index = FindIndex(times, [&](auto& time) { return time->ItemID == id; });
    return index < 0 ? nullptr : times[size_t(index)].get();
}

}  // namespace Mirk
