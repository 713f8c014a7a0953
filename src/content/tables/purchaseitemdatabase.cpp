/*
 * Looks up what the shop sells and turns the player's purchases into effects for a level. Effects
 * go through one helper, which needs the item both among the purchases and in the shop's table and
 * otherwise counts as 0. Listing the power-ups can also write to the profile, since the player's
 * own offer is made there on first sight.
 */
#include "content/tables/purchaseitemdatabase.h"
#include "foundation/lists/search.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {
namespace {
float bought(std::string_view id) {  // 0: the player hasn't, or the shop no longer knows it
    auto* item = WexaDataController::PurchasedItems().Contains(id) ? PurchaseItemDatabase::Find(id) : nullptr;
    return item ? item->Reward : 0;
}
}  // namespace

const PurchaseItem* PurchaseItemDatabase::Find(std::string_view id) {
    auto& items = Instance().Items;
    int index = FindIndex(items, [&](auto& item) { return item->ID == id; });
    return index < 0 ? nullptr : items[size_t(index)].get();
}
const PurchaseCategory* PurchaseItemDatabase::GetCategory(PurchaseCategoryType type) {
    auto& categories = Instance().Categories;
    int index = FindIndex(categories, [&](auto& category) { return category.Type == type; });
    return index < 0 ? nullptr : &categories[size_t(index)];
}

namespace {
// The offer is kept in the profile through the reference, so later calls return the same one until
// it is missing or its bundle is empty. FillOffer works on a deep copy, because the model belongs
// to the shared table.
std::shared_ptr<PurchaseItem> playersOffer(const PurchaseItem& model) {
    auto& offer = WexaDataController::SpecialOffer();
    if (!offer || offer->BundleContentItems.empty()) {
        offer = DeepCopy(model);
        PurchaseItemDatabase::FillOffer(*offer);
    }
    return offer;
}
}  // namespace

Records<PurchaseItem> PurchaseItemDatabase::GetAvailableItems(PurchaseCategoryType type) {
    Records<PurchaseItem> items;
    for (auto& item : Instance().Items) {
        if (item->Type != type || !IsSoldHere(*item)) continue;
        // Availability is asked for power-ups only; other categories list whatever is sold here.
        if (type != PurchaseCategoryType::PowerUps) items.push_back(item);
        else if (item->IsAvailable()) items.push_back(item->RewardType == CurrencyType::SpecialOffer ? playersOffer(*item) : item);
    }
    return items;
}

// Packs don't add up: the search runs from pack 3 down and the first one owned decides, even if
// the shop no longer knows it and the result is 0.
float PurchaseItemDatabase::HPRegen() {
    for (auto* pack : {"health_pack_3", "health_pack_2", "health_pack_1"})
        if (WexaDataController::PurchasedItems().Contains(std::string_view(pack))) return bought(pack);
    return 0;
}
float PurchaseItemDatabase::AdditionalCooldownReduction(LevelSettingTypeEnum map, bool isTowerAbility) {
    std::string id = std::string(mapKeys[int(map)]) + (isTowerAbility ? "_tower_cd_reduction" : "_non_tower_cd_reduction");
    // Rewards are percentages and are added before the division: 10 for the map and 5 for the
    // global item give 0.15. The map must be a real one, since it indexes mapKeys.
    return (bought(id) + bought("global_cd_reduction")) / 100;
}

void PurchaseItemDatabase::describe(Types& types) {
    auto d = types.add<PurchaseItemDatabase>("PurchaseItemDatabase");
    STORED(d, 1, Items);
    STORED(d, 2, Categories);
}

}  // namespace Mirk
