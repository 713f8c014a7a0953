/*
 * Rounds an item's float price and reward to whole numbers: 2.5 gives 2, 3.5 gives 4.
 */
#include "persistence/records/item.h"
#include <cmath>

namespace Mirk {

int Item::PriceInt() const { return int(std::lrint(Price)); }
int Item::RewardInt() const { return int(std::lrint(Reward)); }

}  // namespace Mirk
