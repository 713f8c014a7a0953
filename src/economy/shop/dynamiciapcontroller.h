// Offers for real money that stand on the menu for some hours, one at a time, and each only once in a player's life: until it ends or
// was bought. Each is a file in settings/offers. Where nobody takes real money there is none, and none is used up.
//
//   if (auto offer = DynamicIAPController::RequestItem()) DynamicIAPController::TryPurchase(*offer, [](bool paid) { ... });
#pragma once
#include "app/answer.h"
#include "engine/core/event.h"
#include "engine/scene/settings.h"
#include "persistence/records/item.h"

namespace Mirk {

class DynamicContent {
public:
    CurrencyType Type{};             // gold, gems, arrows or traps
    int32_t Index = 0;               // the kind of arrow or trap
    int32_t Amount = 0;
};

class DynamicIAPRuntimeSetting final : public Settings<DynamicIAPRuntimeSetting> {
public:
    std::string Id;                  // in the profile
    std::string HeaderLabel, SideLabel;  // keys of texts; empty: none
    MirkBundleObject Icon, Background;
    int64_t AvailableTimestamp = 0;  // ticks that it stands there
    std::vector<DynamicContent> Contents;
    int32_t XPRequired = 0;          // the player has more than that
    std::string IAPItem;             // the product
    static void describe(Types&);
};

class DynamicIAPController {
public:
    using Setting = DynamicIAPRuntimeSetting;
    static const Setting* RequestItem();      // the one that stands there now, perhaps since this call; null: none
    static int64_t TimeLeft(const Setting& offer);  // ticks; 0: it isn't there any more
    static void TryPurchase(const Setting& offer, Answer<bool> paid);
    static inline Event<> OnPurchaseSuccessful;

    static const Setting* Find(std::string_view id);  // whether or not it stands there; null: unknown
    static void Give(const Setting& offer);           // it was paid for

private:
    static const std::vector<Asset<Setting>>& AvailableSettings();
};

}  // namespace Mirk
