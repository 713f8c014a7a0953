// What the shop sells, when it is offered, and for how long.
#pragma once
#include <functional>
#include "engine/core/clock.h"
#include "persistence/records/item.h"
#include "persistence/records/maps.h"
#include "persistence/storage/serializer.h"

namespace Mirk {

enum class PurchaseCategoryType : int32_t { None = -1, Gold, Gem, PowerUps };

class ItemDependency {  // met once that item was bought
public:
    MaybeText ItemID;
};
class LevelDependency {  // met once that level was started
public:
    LevelSettingTypeEnum Setting{};
    int32_t Level = 0;
};

class DownloadDependency {  // met once the checker says so
public:
    static inline std::function<bool()> InterfaceInstance;
    static bool Met() { return InterfaceInstance && InterfaceInstance(); }
};

class PurchaseItemStart;

class PurchaseItem : public Item {
public:
    static constexpr std::string_view SpecialOfferID = "special_offer";
    bool IsAvailable() const;  // what it depends on is met, and the player hasn't bought it yet
    bool LimitedTimeOnly() const { return Duration > 0; }
    std::shared_ptr<PurchaseItemStart> CreateCooldown() const;  // its time begins now
    void OnPurchaseSuccess() override;                          // what lies in a bundle goes to the player here

    PurchaseCategoryType Type{};
    std::optional<MirkBundleObject> BackgroundImage;
    int64_t Duration = 0;  // seconds; above 0 it is offered for a limited time
    std::optional<Mirk::LevelDependency> LevelDependency;
    std::optional<Mirk::ItemDependency> ItemDependency;
    std::vector<std::string> BundleContent;  // ids of the items that a bundle grants
    int32_t OrderInShop = 0;
    float ImageScale = 1;
    bool AdditionalBonusFlag = false;
    float Value = 0;                         // kind of arrow or trap; the personal offer's price in gems
    bool DynamicContent = false;
    bool OneTimeOnly = false;
    MaybeText CustomFlagText;
    Records<PurchaseItem> BundleContentItems;
};

class PurchaseCategory {
public:
    PurchaseCategoryType Type{};
    Mirk::Color Color;
    LanguageKey FlagText;
};

class PurchaseItemStart {  // the time in which an item is offered; UTC ticks
public:
    bool HasEnded() const { return EndDate < utcNow(); }

    MaybeText ItemID;
    int64_t StartDate = 0;
    int64_t EndDate = 0;
};

class Receipt {            // of what was paid for with real money
public:
    std::string ID;        // the store's, never the same twice
    std::string ProductID; // the game's own
    std::string Payload;   // which offer, where the product alone doesn't tell what was bought
};

// The offer for a limited time that stands on the menu, and those that came before it.
class DynamicIAPPresentedItem {
public:
    MaybeText Id;
    int64_t Timestamp = 0;  // UTC ticks of the day it was first shown
    bool Purchased = false;
};
class DynamicIAPUserData : public IEngineJsonSerializable {
public:
    Records<DynamicIAPPresentedItem> PresentedIapItems;
    std::shared_ptr<DynamicIAPPresentedItem> CurrentItem;
};

}  // namespace Mirk
