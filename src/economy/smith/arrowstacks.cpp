/*
 * Compares the profile's stacks with what the current bow can hold, and sells the difference.
 * missing is the common measure: RefillPrice charges for it and RefillArrows adds it, so the price
 * has to be worked out before the stacks are filled. For special arrows the limit comes from the
 * slots of Equipment, which must be built first.
 */
#include "economy/smith/arrowstacks.h"
#include <algorithm>
#include "content/tables/arrowdatabase.h"
#include "economy/payments/store.h"
#include "economy/shop/equipment.h"
#include "foundation/lists/aggregate.h"
#include "foundation/lists/search.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {
namespace {
const ArrowData& info(const SpecialArrow& stack) { return ArrowDatabase::Instance().Get(stack.InternalType); }
int missing(const SpecialArrow& stack) { return info(stack).AlwaysStartWithMaximum ? 0 : MaxQuantityByCurrentBowSubtractQuantity(stack); }
}  // namespace

bool IsEnabled(const SpecialArrow& stack) { return info(stack).HasEnoughXP(); }
// A locked kind stops before the exchange and so stays unseen until it can be had.
bool Select(SpecialArrow& stack) { return IsEnabled(stack) && !std::exchange(stack.Seen, true); }
bool HasUnseenArrows() {
    return Any(WexaDataController::Arrows(), [](auto& stack) { return IsEnabled(*stack) && !stack->Seen; });
}

int MaxQuantityByCurrentBow(const SpecialArrow& stack) {
    // Kind 0 takes its limit from the visible weapon. Another kind gets 0 when no slot is loaded
    // with it, so nothing of it is missing.
    if (stack.InternalType) return Equipment::Instance().MaxQuantityByWeapon(stack.InternalType);
    return EquipmentDatabase::CurrentSettingEquipment().VisibleWeapon().NormalGroupQuantity();
}
int MaxQuantityByCurrentBowSubtractQuantity(const SpecialArrow& stack) {
    return std::max(0, MaxQuantityByCurrentBow(stack) - stack.Quantity());
}
int RemainingQuantityAfterEquip(const SpecialArrow& stack) {
    return stack.Quantity() - Equipment::Instance().SumEquippedQuantityByWeapon(stack.InternalType);
}
// clamp needs an upper bound that isn't below the lower one, hence the inner max.
int GetArrows(const SpecialArrow& stack, int amount) { return std::clamp(amount, 0, std::max(0, stack.Quantity())); }


// ---- all at once

bool CanRefill() { return RefillPrice() > 0; }
int RefillPrice() {
    // Rounded up for each stack: 7 missing at 3 gold make 21, so 3 gems; two such stacks cost 6,
    // not 5.
    return Sum(WexaDataController::Arrows(), [](auto& stack) { return PriceForQuantity(info(*stack).PriceInt(), missing(*stack)); });
}
void RefillArrows() {
    for (auto& stack : WexaDataController::Arrows()) stack->SetQuantity(stack->Quantity() + missing(*stack));
}
bool TryPurchaseArrowRefill() {
    bool paid = false;
    Store::TryPurchase(Price{RefillPrice(), CurrencyType::Gem}, [&] {
        RefillArrows();
        paid = true;
    });
    return paid;
}

}  // namespace Mirk
