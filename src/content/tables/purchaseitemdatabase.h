// Everything that the shop sells, and what the things that the player bought there do in a level.
#pragma once
#include <functional>
#include "persistence/records/shop.h"
#include "persistence/storage/loader.h"

namespace Mirk {

class PurchaseItemDatabase final : public ByteLoader<PurchaseItemDatabase> {
public:
    static const PurchaseItem* Find(std::string_view id);       // null: the shop doesn't have it
    static const PurchaseCategory* GetCategory(PurchaseCategoryType type);
    // What the shop shows now. Among the power-ups stands the player's own offer; the first look makes it.
    static Records<PurchaseItem> GetAvailableItems(PurchaseCategoryType type);

    // ---- given by the economy
    static inline std::function<void(PurchaseItem& offer)> FillOffer = [](PurchaseItem&) {};
    static inline std::function<bool(const PurchaseItem& item)> IsSoldHere = [](const PurchaseItem&) { return true; };

    static float HPRegen();                                     // of the best health pack, for each second
    // How much sooner an ability is ready again, as a share.
    static float AdditionalCooldownReduction(LevelSettingTypeEnum map, bool isTowerAbility);

    Records<PurchaseItem> Items;
    std::vector<PurchaseCategory> Categories;
    static void describe(Types&);
};

}  // namespace Mirk
