// Item is everything that the player can buy or be given: shop items, chest rewards, arrows, traps, bows, abilities.
#pragma once
#include "foundation/text/guid.h"
#include "persistence/records/bundle.h"
#include "persistence/records/languagekey.h"

namespace Mirk {

// What is paid, and what is given.
enum class CurrencyType : int32_t {
    RealMoney, Gold, Gem, Advert, Quantity, Refill, Unlock, XP, SpeedUp, Storage, RandomArrow, HPRefill, TowerCDRefill,
    NonTowerCDRefill, IngameArrowRefill, TrapRefill, BundleAdam, BundleNarin, BundleLilly, BundleBen, HPRegen, SpecialOffer,
    Arrow, Trap, SpecialAbility, Deferred, GlobalCDReduction
};

// What one payment costs; made afresh for each.
class Price {
public:
    int Amount = 0;
    CurrencyType Type{};
    MaybeText AdvertText;
    std::string ID;       // of the store's product
    std::string Payload;  // which offer, where the product alone doesn't tell
};

class Item {
public:
    virtual ~Item() = default;
    virtual void OnPurchaseSuccess() {}  // it was paid for

    int PriceInt() const;                // rounded, halves to the even neighbour
    int RewardInt() const;
    Mirk::Price price() const { return {PriceInt(), PriceType, AdvertText, ID}; }

    std::string ID = NewGuid();
    LanguageKey Name{""}, Description{""};
    std::optional<MirkBundleObject> Image;
    CurrencyType PriceType{};
    float Price = 0;
    CurrencyType RewardType{};
    float Reward = 0;
    std::optional<MirkBundleObject> DefaultRewardSprite;  // set at run time only
    MaybeText AdvertText;                                 // the advert's place, where an advert is the price
};

// What a chest may hold.
class RewardItem : public Item {
public:
    LanguageKey TopText, MiddleText, BottomText;
    bool RewardBasedOnLevel = false;
    int32_t BaseAmount = 0;
    int32_t AmountPerLevel = 0;
    int32_t AdditionalField = 0;  // the drawn kind of arrow; not stored
};

}  // namespace Mirk
