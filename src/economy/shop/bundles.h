// Bundles: several goods for one price. Who has paid gets all that he was shown.
#pragma once
#include "economy/payments/store.h"
#include "persistence/records/shop.h"

namespace Mirk {

Records<PurchaseItem> BundleItems(const PurchaseItem& bundle);  // in the order in which they are shown
void GiveBundle(PurchaseItem bundle);                        // as if it was paid for
void TryPurchaseBundle(std::shared_ptr<PurchaseItem> bundle, Store::Action onSuccess = {}, Store::Action onFail = {});

}  // namespace Mirk
