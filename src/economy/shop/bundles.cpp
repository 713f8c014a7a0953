#include "economy/shop/bundles.h"
#include "content/tables/purchaseitemdatabase.h"
#include "foundation/lists/search.h"

namespace Mirk {

Records<PurchaseItem> BundleItems(const PurchaseItem& bundle) {
    Records<PurchaseItem> items = bundle.BundleContentItems;
    if (items.empty())
        for (auto& item : PurchaseItemDatabase::Instance().Items)
            if (Contains(bundle.BundleContent, item->ID)) items.push_back(item);
    std::ranges::stable_sort(items, {}, [](auto& item) { return item->OrderInShop; });
    return items;
}

void TryPurchaseBundle(std::shared_ptr<PurchaseItem> bundle, Store::Action onSuccess, Store::Action onFail) {
    auto& paid = *bundle;
    Store::TryPurchase(paid, [bundle = std::move(bundle), items = BundleItems(paid), onSuccess = std::move(onSuccess)] {
        for (auto& item : items) item->OnPurchaseSuccess();
        if (onSuccess) onSuccess();
    }, std::move(onFail));
}

}  // namespace Mirk
