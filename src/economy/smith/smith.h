// Smith: turns gold into arrows and traps, while the player fights or sleeps. Each of his two queues makes one kind at a time, one
// piece after the other; both share his store. Nothing runs here: what is finished is known by the clock, and whoever shows the
// smith asks him to deliver.
//
//   if (Smith::Arrows::TryAddToQueue(kind) == SmithAnswer::NoRoom) ...
//   Smith::Arrows::Claim();                    // the finished ones go to the player's stock
#pragma once
#include "persistence/records/shop.h"
#include "persistence/records/smithjobs.h"

namespace Mirk {

enum class SmithAnswer { Ordered, AnotherKindFirst, NoRoom, NotPaid };

template <class Goods>
class SmithQueue {
public:
    static SmithAnswer CanAddToQueue(int kind);         // whatever it costs
    static int MaxQuantityThatCanBeProduced(int kind);  // in one order; 0: see CanAddToQueue
    static SmithAnswer TryAddToQueue(int kind);         // one order, for gold
    static void AddToQueue(int kind, int quantity);     // was paid, or is a gift
    static FinishedJob RemoveFromQueue(int kind);       // the last piece; the player gets back what it costs

    static FinishedJob Claim(bool all = false);         // what is finished, or all of it, goes to the player
    static void JobDone();                              // claims, unless a lesson lets the player do it himself

    static int SpeedUpGemCost();                        // a gem for each begun minute
    static bool SpeedUp();                              // false: not paid

    // ---- what he works on
    static int Kind();                                  // -1: on nothing
    static int Quantity();
    static int64_t TimeLeft();                          // until all is done, in ticks
    static int64_t TimeLeftForNext();                   // until the next piece is
};

struct ArrowGoods;
struct TrapGoods;

class Smith {
public:
    using Arrows = SmithQueue<ArrowGoods>;
    using Traps = SmithQueue<TrapGoods>;
    static void Settle() { Arrows::JobDone(), Traps::JobDone(); }

    // ---- the store: room for what is in the making, not for what the player owns
    static constexpr int DefaultStoreLimit = 100;
    static const PurchaseItem& StoreUpgradeItem();
    static int QuantityBasedOnLevel(int level);  // what so many upgrades add
    static int MaxQuantityBasedOnLevel();
    static int MaxQuantityBasedOnNextLevel();
    static int CurrentJobItems();

    static void RegisterLocalNotification();     // from now on he tells a player who is away that his arrows are done

    // ---- gifts
    static constexpr int ArrowsForWhoHasNothing = 10;
    static void ArmWhoHasNothing();        // only battles pay, so nobody may be kept from them for ever
    static void ForceSpeedUp();            // all arrows are ready
    static void GetReadyForBowTutorial();  // room for five more arrows, and ten gems
};

}  // namespace Mirk
