// SpecialDealController: the offers that end. Each one's time begins when the player could first see it; the personal offer is then
// made anew, the others are gone once they were bought.
#pragma once
#include "persistence/records/shop.h"

namespace Mirk {

class SpecialDealController {
public:
    static constexpr int RefreshPrice = 10;                    // gems, for another personal offer

    static void Init();                                        // from now on personal offers are filled, and the shop shows what can be paid here
    static void Update(bool forceRemoveSpecialOffer = false);  // before the power-ups are shown
    static bool TryRefreshOffer();                             // false: not paid, or there is none

    static bool HasSpecialDeal();
    static const PurchaseItemStart* LowestTimeItem();          // the one that ends next; null: none
    static const PurchaseItemStart* GetItemStart(std::string_view id);
};

}  // namespace Mirk
