/*
 * Compares the arrows in a stack with what the bow can hold, what is equipped and what is asked
 * for.
 */
#include "economy/arrowstacks.h"
#include <algorithm>
#include "economy/equipment.h"

namespace Mirk {

int MaxQuantityByCurrentBow(const SpecialArrow& stack) {
    if (stack.InternalType) return Equipment::Instance().MaxQuantityByWeapon(stack.InternalType);
    return EquipmentDatabase::CurrentSettingEquipment().VisibleWeapon().NormalGroupQuantity();
}
int MaxQuantityByCurrentBowSubtractQuantity(const SpecialArrow& stack) {
    // A stack of 60 with a limit of 50 has room for 0, not -10.
    return std::max(0, MaxQuantityByCurrentBow(stack) - stack.Quantity());
}
int RemainingQuantityAfterEquip(const SpecialArrow& stack) {
    return stack.Quantity() - Equipment::Instance().SumEquippedQuantityByWeapon(stack.InternalType);
}
// std::clamp needs an upper bound that isn't below the lower one, hence the inner max.
int GetArrows(const SpecialArrow& stack, int amount) { return std::clamp(amount, 0, std::max(0, stack.Quantity())); }

}  // namespace Mirk
