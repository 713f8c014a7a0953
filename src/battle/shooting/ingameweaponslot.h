// One kind of arrow as the player carries it through a level: how many are at hand, how many fit, and the stock at home from
// which they come. Refills take from the stock; what is bought or given goes into the stock first.
#pragma once
#include <memory>
#include "battle/states.h"

namespace Mirk {

class ArrowData;
class EquipmentSlot;
class Weapon;

class IngameWeaponSlot {
public:
    IngameWeaponSlot(int index, std::shared_ptr<EquipmentSlot> slot, int count);  // count: places of this kind on the bow

    const int Index;                        // of its first place
    ArrowType InternalType() const;
    const ArrowData& Arrow() const;
    Mirk::Weapon& Weapon() const;
    int CurrentQuantity() const { return currentQuantity_; }
    void SetCurrentQuantity(int quantity);  // tells of it
    int MaxQuantity() const { return maxQuantity_; }
    int TotalQuantity() const;              // at home

    bool CanBePurchased() const;
    bool IsInDangerZone() const;            // of normal arrows less than 15 % are left
    bool CanShowRewardToRefill() const { return IsInDangerZone() || currentQuantity_ < 2; }
    int RefillQuantity() const { return maxQuantity_ - currentQuantity_; }
    int PriceForRefillToMaxQuantity() const;        // gems: after a level,
    int PriceForIngameRefillToMaxQuantity() const;  // and in the middle of it

    void OnArrowShoot();
    void Refill();                          // from the stock
    void RefillFromVideo() { add(RefillQuantity()); }  // given; also when spades are brought back
    void AddPurchasedQuantity() { add(maxQuantity_); }
    void AddPurchasedRefillQuantity() { add(RefillQuantity()); }
    void AddReward(int amount) { add(amount); }
    void AddRewardUnchecked(int amount);    // at hand at once, even beyond what fits

private:
    void add(int amount);
    void setTotal(int quantity);
    std::shared_ptr<EquipmentSlot> originalSlot_;
    int currentQuantity_ = 0, maxQuantity_ = 0;
};

}  // namespace Mirk
