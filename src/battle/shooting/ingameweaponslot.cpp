/*
 * Keeps two numbers in step, the arrows at hand and the stock. Those at hand still count as stock:
 * Refill leaves the stock as it is, and OnArrowShoot lowers both. Every change at hand goes
 * through SetCurrentQuantity, which tells the listeners, already from within the constructor.
 */
#include "battle/shooting/ingameweaponslot.h"
#include "app/events/eventqueue.h"
#include "battle/tables.h"
#include "economy/smith/arrowstacks.h"

namespace Mirk {

IngameWeaponSlot::IngameWeaponSlot(int index, std::shared_ptr<EquipmentSlot> slot, int count)
    : Index(index), originalSlot_(std::move(slot)) {
    maxQuantity_ = count * originalSlot_->Slot.MaxQuantity;
    Refill();
}
ArrowType IngameWeaponSlot::InternalType() const { return ArrowType(originalSlot_->SerializedArrow->InternalType); }
const ArrowData& IngameWeaponSlot::Arrow() const { return ArrowDatabase::Instance().Arrows.at(size_t(InternalType())); }
Weapon& IngameWeaponSlot::Weapon() const { return originalSlot_->Weapon; }
int IngameWeaponSlot::TotalQuantity() const { return originalSlot_->SerializedArrow->Quantity(); }

bool IngameWeaponSlot::CanBePurchased() const { return originalSlot_->Refillable && InternalType() != ArrowType::Spade; }
bool IngameWeaponSlot::IsInDangerZone() const {
    // With room for 30 the limit is 4.5, so 4 arrows are in danger and 5 aren't.
    return originalSlot_->Refillable && InternalType() == ArrowType::Normal && float(maxQuantity_) * 0.15f > float(currentQuantity_);
}

int IngameWeaponSlot::PriceForRefillToMaxQuantity() const { return PriceForQuantity(Arrow().PriceInt(), RefillQuantity()); }
int IngameWeaponSlot::PriceForIngameRefillToMaxQuantity() const {
    return IngameRefillPriceForQuantity(InternalType() == ArrowType::Normal, Arrow().PriceInt(), RefillQuantity());
}

void IngameWeaponSlot::SetCurrentQuantity(int quantity) {
    currentQuantity_ = quantity;
    EventQueue::NotifyOnSlotQuantityChanged(this, quantity);
}
// AlwaysStartWithMaximum hands out arrows that the stock may not have, so shots could otherwise
// push it below 0.
void IngameWeaponSlot::setTotal(int quantity) { originalSlot_->SerializedArrow->SetQuantity(std::max(quantity, 0)); }
void IngameWeaponSlot::add(int amount) {
    setTotal(TotalQuantity() + amount);
    Refill();
}

void IngameWeaponSlot::OnArrowShoot() {
    SetCurrentQuantity(currentQuantity_ - 1);
    setTotal(TotalQuantity() - 1);
}
void IngameWeaponSlot::Refill() {
    SetCurrentQuantity(Arrow().AlwaysStartWithMaximum ? maxQuantity_ : std::min(maxQuantity_, TotalQuantity()));
}
void IngameWeaponSlot::AddRewardUnchecked(int amount) {
    setTotal(TotalQuantity() + amount);
    // With 18 of 20 at hand, a gift of 5 makes it 23 of 23; the limit grows first, so that
    // listeners find both numbers up to date.
    maxQuantity_ = std::max(maxQuantity_, currentQuantity_ + amount);
    SetCurrentQuantity(currentQuantity_ + amount);
}

}  // namespace Mirk
