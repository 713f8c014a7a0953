// SpecialOffer: fills today's bargain, a bundle made for this player: arrows for his bow, traps that he is short of, and gold, worth
// more than the gems that it costs. The ids that the offer comes with say what it may hold.
#pragma once
#include "persistence/records/shop.h"

namespace Mirk::SpecialOffer {

constexpr int GemToGold = 13;  // what a gem is worth here

void Calculate(PurchaseItem& offer);

}  // namespace Mirk::SpecialOffer
