/*
 * Runs offers that last a limited time, one after another. RequestItem keeps the current offer or
 * picks a new one, TryPurchase sends its id along as payload, and IAPStoreProxy finds the offer by
 * that id and calls Give when the receipt comes. They share the stored DynamicIAPUserData, whose
 * current item decides how much time is left and whose list of past items keeps an offer from
 * being picked twice.
 */
#include "economy/shop/dynamiciapcontroller.h"
#include <filesystem>
#include "economy/payments/store.h"
#include "economy/services/iapstoreproxy.h"
#include "foundation/files/directoryhelper.h"
#include "foundation/lists/pick.h"
#include "persistence/profile/wexadatacontroller.h"
#include "persistence/storage/storagemanager.h"

namespace Mirk {
namespace {

DynamicIAPUserData& shown() { return *StorageManager::Data<DynamicIAPUserData>(); }
void saveOffer() { StorageManager::Save<DynamicIAPUserData>(); }
// Needs a current item: a null in the list would be dereferenced when RequestItem looks for new
// offers.
void retire() {
    auto& data = shown();
    data.PresentedIapItems.push_back(std::exchange(data.CurrentItem, nullptr));
    saveOffer();
}

}  // namespace

const std::vector<Asset<DynamicIAPRuntimeSetting>>& DynamicIAPController::AvailableSettings() {
    // Loaded at first use and kept until the program ends, so the pointers that Find and
    // RequestItem return stay valid.
    static const auto* all = [] {
        auto* found = new std::vector<Asset<Setting>>;
        auto files = DirectoryHelper::GetFiles(Resources::folder() + "/settings/offers", "*.xml");
        std::ranges::sort(files);
        for (auto& file : files) found->push_back(Resources::load<Setting>("offers/" + file.stem().string()));
        return found;
    }();
    return *all;
}
const DynamicIAPRuntimeSetting* DynamicIAPController::Find(std::string_view id) {
    for (auto& offer : AvailableSettings())
        if (offer->Id == id) return offer.get();
    return nullptr;
}

int64_t DynamicIAPController::TimeLeft(const Setting& offer) {
    auto& item = shown().CurrentItem;
    if (!item || item->Id != offer.Id || item->Purchased) return 0;
    // Shown at 1000 for 3600, an offer has 3000 left at 1600 and 0 from 4600 on. The upper bound
    // holds when the clock was set back.
    return std::clamp<int64_t>(item->Timestamp + offer.AvailableTimestamp - utcNow(), 0, offer.AvailableTimestamp);
}

const DynamicIAPRuntimeSetting* DynamicIAPController::RequestItem() {
    auto& data = shown();
    auto isSold = [](const Setting& offer) { return IAPStoreProxy::GetProduct(offer.IAPItem) != nullptr; };
    if (data.CurrentItem) {
        data.CurrentItem->Timestamp = std::min(data.CurrentItem->Timestamp, utcNow());  // begun while the clock was ahead
        const Setting* offer = Find(data.CurrentItem->Id.value_or(""));
        // An offer still running that the store doesn't sell yields null but stays current, so no
        // other takes its place before its time is over.
        if (offer && TimeLeft(*offer) > 0) return isSold(*offer) ? offer : nullptr;
        // Its time is over, it was bought, or the settings no longer have it.
        retire();
    }
    auto isNew = [&](const Asset<Setting>& offer) {
        // XP must be above the limit: with XPRequired 100, exactly 100 isn't enough.
        return offer->XPRequired < Profile::XP() && isSold(*offer) && !Contains(data.PresentedIapItems, [&](auto& old) { return old->Id == offer->Id; });
    };
    int next = RandomIndexWhere(AvailableSettings(), isNew);
    if (next < 0) return nullptr;
    const Setting* offer = AvailableSettings()[size_t(next)].get();
    data.CurrentItem = std::make_shared<DynamicIAPPresentedItem>(DynamicIAPPresentedItem{offer->Id, utcNow()});
    // Saved at once, so that a restart doesn't begin its time anew.
    saveOffer();
    return offer;
}

void DynamicIAPController::TryPurchase(const Setting& offer, Answer<bool> paid) {
    // Also refuses an offer that was bought already or isn't the current one.
    if (!TimeLeft(offer)) return paid(false);
    Price price{.Type = CurrencyType::RealMoney, .ID = offer.IAPItem, .Payload = offer.Id};
    Store::TryPurchase(price, [=] { paid(true); }, [=] { paid(false); });
}
void DynamicIAPController::Give(const Setting& offer) {
    for (auto& content : offer.Contents) Profile::Give(content.Type, content.Index, content.Amount);
    auto& current = shown().CurrentItem;
    // A receipt can come late, when another offer is current: the contents are given all the same,
    // but only a matching item is marked. The mark makes TimeLeft 0, so the next RequestItem
    // retires it.
    if (current && current->Id == offer.Id) {
        current->Purchased = true;
        saveOffer();
    }
    OnPurchaseSuccessful();
}

void DynamicIAPRuntimeSetting::describe(Types& types) {
    {
        auto d = types.add<DynamicContent>("DynamicContent");
        FIELD(d, Type);
        FIELD(d, Index);
        FIELD(d, Amount);
    }
    auto d = types.add<DynamicIAPRuntimeSetting>("DynamicIAPRuntimeSetting");
    FIELD(d, Id);
    FIELD(d, HeaderLabel);
    FIELD(d, SideLabel);
    FIELD(d, Icon);
    FIELD(d, Background);
    FIELD(d, AvailableTimestamp);
    FIELD(d, Contents);
    FIELD(d, XPRequired);
    FIELD(d, IAPItem);
}

}  // namespace Mirk
