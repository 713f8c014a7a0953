/*
 * Joins the store's receipts to the profile. Purchase only asks the service; the goods come
 * through the service's paid event, which runs take, and take gives and then confirms. The
 * profile's receipt list is what both take and the carrying over in Initialize check, so that a
 * known receipt isn't given again.
 */
#include "economy/services/iapstoreproxy.h"
#include "content/tables/purchaseitemdatabase.h"
#include "economy/shop/bundles.h"
#include "economy/shop/dynamiciapcontroller.h"
#include "foundation/lists/search.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void IAPStoreProxy::Initialize() {
    replaced_ = Profile::OnReplaced.add([](const WexaData& old) {
        for (auto& receipt : old.Receipts)
            if (!isGiven(*receipt)) give(*receipt);
        Profile::Save();
    });
}
void IAPStoreProxy::SetService(IStoreService* service) {
    service_ = service;
    paid_ = service ? service->paid.add(take) : Subscription();
}

const StoreProduct* IAPStoreProxy::GetProduct(std::string_view id) { return service_ ? service_->product(id) : nullptr; }
void IAPStoreProxy::Purchase(std::string_view id, std::string_view payload, Answer<bool> paid) {
    if (!GetProduct(id)) return paid(false);
    // The id is copied, as the answer may come when the caller's text is gone.
    service_->buy(id, payload, [id = std::string(id), paid = std::move(paid)](StoreResult result) {
        if (result != StoreResult::Paid) log::message("Purchase of " + id + (result == StoreResult::Failed ? " failed" : " cancelled"));
        paid(result == StoreResult::Paid);
    });
}

bool IAPStoreProxy::isGiven(const Receipt& receipt) {
    return Contains(Profile::Data().Receipts, [&](auto& given) { return given->ID == receipt.ID; });
}
bool IAPStoreProxy::give(const Receipt& receipt) {
    const PurchaseItem* item = PurchaseItemDatabase::Find(receipt.ProductID);
    // No table entry has this product, so the payload is tried as an offer's id, which
    // DynamicIAPController::TryPurchase sends along.
    const auto* offer = item ? nullptr : DynamicIAPController::Find(receipt.Payload);
    if (!item && !offer) return false;
    Profile::Data().Receipts.push_back(std::make_shared<Receipt>(receipt));  // first: some gifts save the profile
    if (item) GiveBundle(*item);
    else DynamicIAPController::Give(*offer);
    return true;
}
void IAPStoreProxy::take(const Receipt& receipt) {
    const bool isNew = !isGiven(receipt);
    // Neither recorded nor confirmed, so the store tells it again at the next start.
    if (isNew && !give(receipt)) return log::error("Paid, but this game doesn't know it: " + receipt.ProductID + " " + receipt.Payload);
    // Runs for a known receipt too: if a run ended between giving and confirming, it is confirmed
    // here without a second gift.
    if (Profile::DisableAd()) service_->confirm(receipt);
    if (isNew) OnGoodsArrived();
}

}  // namespace Mirk
