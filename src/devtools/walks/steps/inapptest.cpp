/*
 * Buys through the purchase panel: presses what sells the thing, confirms if the panel asks, and
 * tells by the receipts whether it was paid.
 */
#include "devtools/walks/steps/inapptest.h"
#include "persistence/profile/wexadatacontroller.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {

Routine InAppTest::Test() {
    // The count is copied before the first press, so only a receipt that comes later means paid.
    auto given = [before = WexaDataController::Data().Receipts.size()] { return WexaDataController::Data().Receipts.size() > before; };
    co_await Press(Path);
    const bool asks = PurchaseGUIPool::GetLatestActive() && PurchaseGUIPool::GetLatestActive()->BuyAction;  // offers don't
    if (asks) co_await Press("Buttons/Buy");
    if (!Waits) {
        co_await Press("Buttons/Cancel");
        co_await WaitFor<BoolCondition>("it has come", given);
    }
    co_await WaitFor<BoolCondition>("the store has answered", [] { return !PurchaseGUIPool::GetLatestActive(); });
    Result = given() ? "OnPaid" : "OnNotPaid";
}

}  // namespace Mirk
