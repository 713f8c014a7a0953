// What the player's stacks of arrows mean for the bow in hand, and what it costs to fill them up.
#pragma once
#include "persistence/records/smithjobs.h"

namespace Mirk {

bool IsEnabled(const SpecialArrow& stack);                               // the player's level allows this kind
bool Select(SpecialArrow& stack);                                        // he sees it for the first time
bool HasUnseenArrows();                                                  // of any kind that he could have
int MaxQuantityByCurrentBow(const SpecialArrow& stack);
int MaxQuantityByCurrentBowSubtractQuantity(const SpecialArrow& stack);  // what is missing
int RemainingQuantityAfterEquip(const SpecialArrow& stack);              // what stays at home
int GetArrows(const SpecialArrow& stack, int amount);                    // at most as many as there are

// In gems, for arrows that cost so much gold each: a tenth of the gold, and more in the middle of a level.
constexpr int PriceForQuantity(int goldEach, int quantity) { return (goldEach * quantity + 9) / 10; }
constexpr int IngameRefillPriceForQuantity(bool normalArrows, int goldEach, int quantity) {
    int gems = PriceForQuantity(goldEach, quantity);
    return normalArrows ? gems * 2 : (gems * 3 + 1) / 2;
}

// All stacks at once, for gems. Spades belong to the bow and are never missing.
bool CanRefill();
int RefillPrice();
void RefillArrows();
bool TryPurchaseArrowRefill();                                           // false: not paid

}  // namespace Mirk
