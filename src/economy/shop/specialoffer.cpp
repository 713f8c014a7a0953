/*
 * Fills an offer with a random gem price and a bundle measured by that price in gold. Calculate
 * makes a Bargain, whose constructor takes the allowed ids out of the offer and sets the budget;
 * fill then spends shares of it, and add puts back each id that is used. The shares are 5 for
 * normal arrows, 10 for each of two special kinds, 20 for each of two traps and 35 for gold,
 * together 100 percent.
 */
#include "economy/shop/specialoffer.h"
#include "content/tables/arrowdatabase.h"
#include "content/tables/purchaseitemdatabase.h"
#include "content/tables/trapdatabase.h"
#include "economy/smith/arrowstacks.h"
#include "engine/core/random.h"
#include "foundation/lists/search.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {
namespace {

// Rounds up: 325 gold at 30 a piece gives 354 / 30 = 11. The divisor is at least 1, for goods
// without a price.
int piecesFor(int budget, int price) { return (budget + price - 1) / std::max(1, price); }  // enough to be worth it

class Bargain {
public:
    explicit Bargain(PurchaseItem& offer) : offer_(offer), allowed_(std::exchange(offer.BundleContent, {})) {
        int gems = 100 * random.range(3, 7);
        offer.Price = offer.Value = float(gems);
        gold_ = gems * SpecialOffer::GemToGold;
    }
    void fill() {
        addArrows("special_offer_normal_arrow", 0, 10, 3, share(5));
        addSpecialArrows();
        int first = addTrap("special_offer_trap", -1);
        addTrap("special_offer_trap_2", first);
        // At 500 gems the budget is 6500 gold: 35 percent is 2275, cut to 2200, and the added 100
        // makes 2300, so the purse ends above its share.
        if (auto* purse = add("special_offer_gold")) purse->Reward = float(share(35) / 100 * 100 + 100);
    }

private:
    int share(int percent) const { return gold_ * percent / 100; }
    PurchaseItem* add(std::string_view id) {  // null: not in this offer
        if (!Contains(allowed_, [&](auto& allowed) { return allowed == id; })) return nullptr;
        // A copy, since become overwrites its fields and the table's own item must stay as it is.
        auto item = DeepCopy(*PurchaseItemDatabase::Find(id));
        item->OrderInShop = random.range(0, 100);
        offer_.BundleContent.emplace_back(id);
        return offer_.BundleContentItems.emplace_back(std::move(item)).get();
    }
    static void become(PurchaseItem& item, const Item& goods, int kind, int quantity) {
        item.Name = goods.Name;
        item.Image = goods.Image;
        item.Value = float(kind);
        item.Reward = float(quantity);
    }

    bool addArrows(std::string_view id, int kind, int step, int steps, int budget) {
        auto* item = add(id);
        if (!item) return false;
        auto& arrow = ArrowDatabase::Instance().Get(kind);
        become(*item, arrow, kind, step * std::max(steps, piecesFor(budget, step * arrow.PriceInt())));
        return true;
    }
    // What the bow is loaded with comes first, then what the player knows.
    void addSpecialArrows() {
        std::vector<int> kinds;
        auto next = [&](int kind) {
            if (kinds.size() == 2 || kind <= int(ArrowType::Normal) || kind >= int(ArrowType::Spade) || Contains(kinds, kind)) return false;
            if (!addArrows(kinds.empty() ? "special_offer_spec_arrow" : "special_offer_spec_arrow_2", kind, 5, 2, share(10))) return false;
            kinds.push_back(kind);
            return true;
        };
        // At most one kind comes from the bow; the stacks then fill up to two. If the first id
        // isn't allowed, kinds stays empty and no special arrows are added.
        for (int kind : Profile::ArrowToSlotMap())
            if (next(kind)) break;
        for (auto& stack : Profile::Arrows())
            if (IsEnabled(*stack)) next(stack->InternalType);
    }
    int addTrap(std::string_view id, int except) {  // of the known kinds the one that he has least of; -1: none
        auto& traps = TrapDatabase::Instance().Traps;
        auto quantity = [](int kind) { return Profile::TrapUpgrades().at(size_t(kind))->Quantity; };
        // The search ends at the first locked trap, and a tie goes to the lower kind. With
        // quantities 4, 1 and 1 the first call takes kind 1, and the second, told to leave that
        // out, kind 2.
        int rarest = -1;
        for (int kind = 0; kind < std::ssize(traps) && traps[size_t(kind)].IsUnlocked(); ++kind)
            if (kind != except && (rarest < 0 || quantity(kind) < quantity(rarest))) rarest = kind;
        auto* item = rarest < 0 ? nullptr : add(id);
        if (!item) return -1;
        auto& trap = traps[size_t(rarest)];
        become(*item, trap, rarest, std::max(1, piecesFor(share(20), trap.PriceInt())));
        return rarest;
    }

    PurchaseItem& offer_;
    const std::vector<std::string> allowed_;
    int gold_;
};

}  // namespace

void SpecialOffer::Calculate(PurchaseItem& offer) { Bargain(offer).fill(); }

}  // namespace Mirk
