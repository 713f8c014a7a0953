/*
 * Plays a shop for in-app purchases without money. buy notes the order and starts a timer, and
 * OnCallback ends it as How demands: by refusing, or by saving a receipt and reporting it as paid.
 * Receipts stay in the saved OpenReceipts until confirm removes them, and Initialize has the
 * leftover ones reported again on the next frame.
 */
#include "devtools/services/teststore.h"
#include "devtools/overlay/debuguilayout.h"
#include "economy/services/iapstoreproxy.h"
#include "foundation/lists/search.h"
#include "persistence/storage/storagemanager.h"

namespace Mirk {
namespace {

// Indexed by TestStore::Manner, so both need the same order.
constexpr std::string_view manners[] = {"sells", "refuses", "cancels", "sells late", "sells, no answer"};
Records<Receipt>& open() { return StorageManager::Data<OpenReceipts>()->All; }

}  // namespace

void TestStore::Initialize() {
    TestStore& store = Instance();
    IAPStoreProxy::SetService(&store);
    // A frame later, not within Initialize, receipts still open from an earlier run are reported.
    CallbackManager::CallNextFrame(&store, MID_OPEN_RECEIPTS);
    auto label = [&] { return "Store: " + std::string(manners[store.How]); };
    static Ref<ButtonInfo> button;
    button = DebugUILayout::Button(&store, 240, 64, label(), [&store, label] {
        store.How = Manner((store.How + 1) % std::ssize(manners));
        button->Text->setText(label());
    });
}

const StoreProduct* TestStore::product(std::string_view id) const {
    const int found = FindIndex(Products, [&](auto& product) { return product.ID == id; });
    return found < 0 ? nullptr : &Products[size_t(found)];
}
void TestStore::buy(std::string_view id, std::string_view payload, Answer<StoreResult> answer) {
    // The running purchase keeps its bought_ and answer_; the second buyer is refused at once.
    if (waiting_.IsRunning()) return answer(StoreResult::Failed);  // one after the other
    // The new ID tells two purchases of the same product apart when one is confirmed.
    bought_ = {NewGuid(), std::string(id), std::string(payload)};
    answer_ = std::move(answer);
    // Real time, so the answer comes even while the game stands still.
    waiting_ = CallbackManager::DelayedCallback(this, MID_ANSWER, How == SellsLate ? LateSeconds : Seconds, RealTime, Persistent);
}
void TestStore::confirm(const Receipt& receipt) {
    std::erase_if(open(), [&](auto& other) { return other->ID == receipt.ID; });
    StorageManager::Save<OpenReceipts>();
}

void TestStore::OnCallback(int methodID, float) {
    if (methodID == MID_OPEN_RECEIPTS) {
        // Runs over a copy, since paid may lead to confirm, which erases from the open list.
        for (auto& receipt : Records<Receipt>(open())) paid(*receipt);
        return;
    }
    if (How == Refuses || How == Cancels) return answer_(How == Refuses ? StoreResult::Failed : StoreResult::Cancelled);
    // Saved before paid is called: a confirm from within finds the receipt, and if the game ends
    // in between, it is reported at the next start.
    open().push_back(std::make_shared<Receipt>(bought_));
    StorageManager::Save<OpenReceipts>();
    // Neither paid nor answer_ is called, but the receipt is already saved.
    if (How == SellsWithoutAnswer) return;
    paid(bought_);
    answer_(StoreResult::Paid);
}

void TestStore::describe(Types& types) {
    { auto d = types.add<OpenReceipts, void, IEngineJsonSerializable>("OpenReceipts"); FIELD(d, All); }
    { auto d = types.add<StoreProduct>("StoreProduct"); FIELD(d, ID); FIELD(d, PriceText); }
    auto d = types.add<TestStore>("TestStore");
    FIELD(d, Products);
    FIELD(d, Seconds);
    FIELD(d, LateSeconds);
}

}  // namespace Mirk
