/*
 * Finds what a bundle holds and hands it out. For other currencies this happens when Store reports
 * success; for real money IAPStoreProxy calls GiveBundle once the receipt is there.
 */
#include "economy/shop/bundles.h"
#include "content/tables/purchaseitemdatabase.h"
#include "foundation/lists/search.h"

namespace Mirk {

Records<PurchaseItem> BundleItems(const PurchaseItem& bundle) {
    Records<PurchaseItem> items = bundle.BundleContentItems;
    if (items.empty())
        for (auto& item : PurchaseItemDatabase::Instance().Items)
            if (Contains(bundle.BundleContent, item->ID)) items.push_back(item);
    // Stable, so goods with the same place in the shop keep their former order.
    std::ranges::stable_sort(items, {}, [](auto& item) { return item->OrderInShop; });
    return items;
}

void GiveBundle(PurchaseItem bundle) {
    for (auto& item : BundleItems(bundle)) item->OnPurchaseSuccess();
    Store::Give(bundle);
}
void TryPurchaseBundle(std::shared_ptr<PurchaseItem> bundle, Store::Action onSuccess, Store::Action onFail) {
    auto& paid = *bundle;
    if (paid.PriceType == CurrencyType::RealMoney) return Store::TryPurchase(paid, std::move(onSuccess), std::move(onFail));  // it comes by receipt
    // The contents are settled before paying. Moving the pointer leaves paid valid, since the
    // lambda now owns the same bundle.
    Store::TryPurchase(paid, [bundle = std::move(bundle), items = BundleItems(paid), onSuccess = std::move(onSuccess)] {
        for (auto& item : items) item->OnPurchaseSuccess();
        if (onSuccess) onSuccess();
    }, std::move(onFail));
}

}  // namespace Mirk
