// IStoreService: whoever takes real money for the game. It only knows products and receipts; what a purchase brings is the game's
// own affair (IAPStoreProxy), and is given once for each receipt, in whichever run of the game it comes.
#pragma once
#include <string>
#include <string_view>
#include "app/answer.h"
#include "engine/core/event.h"
#include "persistence/records/shop.h"

namespace Mirk {

struct StoreProduct {
    std::string ID;         // the game's own
    std::string PriceText;  // in the player's own currency
};

enum class StoreResult { Failed, Cancelled, Paid };

// All of it happens on the main thread.
class IStoreService {
public:
    virtual ~IStoreService() = default;
    Event<const Receipt&> paid;                                          // also what an earlier run has left open
    virtual const StoreProduct* product(std::string_view id) const = 0;  // null: can't be bought here
    // The receipt of what was paid comes before the answer.
    virtual void buy(std::string_view id, std::string_view payload, Answer<StoreResult> answer) = 0;
    virtual void confirm(const Receipt& receipt) = 0;                    // until then it is told again at each start
};

}  // namespace Mirk
