/*
 * Checks the smith, who makes arrows and traps in two queues that share one limit of room, and the
 * purchases around him. Orders take gold at once, Settle hands over what is finished by the clock,
 * and removing gives the gold back. The tests move the clock both ways with wait and compare
 * stocks, gold and gems before and after. The last one mixes all these steps at random and holds
 * them to a single sum.
 */
#include "economy/smith/smith.h"
#include "content/tables/arrowdatabase.h"
#include "content/tables/purchaseitemdatabase.h"
#include "content/tables/trapdatabase.h"
#include "economy/lessons.h"
#include "economy/payments/store.h"
#include "economy/services/wexaanalytics.h"
#include "economy/smith/arrowstacks.h"
#include "engine/core/random.h"
#include "game/economy/customer.h"

namespace Mirk {
namespace {

using enum SmithAnswer;
// Indexes into two separate tables, which is why normal arrows and bear traps can both be 0.
constexpr int normal = 0, explosive = 1, fire = 3, bear = 0, cannon = 4;

class Forge : public Customer {
protected:
    // Rounds up, so a started second counts as a whole one and a few ticks passed since the order
    // don't turn 450 into 449.
    static int64_t secondsLeft() { return (Smith::Arrows::TimeLeft() + ticksPerSecond - 1) / ticksPerSecond; }
};

TEST_F(Forge, MakesOneKindAfterTheOther) {
    const int gold = Profile::Gold(), before = arrows(fire);
    EXPECT_EQ(Smith::Arrows::TryAddToQueue(fire), Ordered);  // three, of 75 s each
    EXPECT_EQ(Smith::Arrows::TryAddToQueue(explosive), AnotherKindFirst);
    EXPECT_EQ(Smith::Arrows::TryAddToQueue(fire), Ordered);
    EXPECT_EQ(std::tuple(Profile::Gold(), Smith::Arrows::Quantity()), std::tuple(gold - 6 * 20, 6));
    EXPECT_EQ(secondsLeft(), 450);
    wait(74);
    Smith::Settle();
    EXPECT_EQ(arrows(fire), before);
    // 74 + 81 = 155 s: two arrows of 75 s are done and the third is 5 s along, which leaves 4 * 75
    // - 5 = 295 s.
    wait(81);
    Smith::Settle();
    EXPECT_EQ(std::tuple(arrows(fire), Smith::Arrows::Quantity()), std::tuple(before + 2, 4));
    EXPECT_EQ(Smith::Arrows::SpeedUpGemCost(), 5);  // 295 s
    wait(-3600 * 24 * 30);                          // the clock was a month ahead
    // A clock turned back costs the 5 s already worked on the current arrow, 4 * 75 = 300, and not
    // a month of waiting.
    EXPECT_EQ(secondsLeft(), 300);

    // A kind that isn't in the queue gives back nothing; the right kind comes out one by one, each
    // for its 20 gold.
    EXPECT_EQ(Smith::Arrows::RemoveFromQueue(explosive).Quantity, 0);
    EXPECT_EQ(Smith::Arrows::RemoveFromQueue(fire).Quantity, 1);
    EXPECT_EQ(Profile::Gold(), gold - 5 * 20);
    int gems = Profile::Premium();
    EXPECT_TRUE(Smith::Arrows::SpeedUp());
    // Two arrows were handed over before and three are sped up, hence five. An empty queue has the
    // kind -1 and costs nothing to speed up.
    EXPECT_EQ(std::tuple(arrows(fire), Profile::Premium(), Smith::Arrows::Kind()), std::tuple(before + 5, gems - 4, -1));
    EXPECT_EQ(Smith::Arrows::SpeedUpGemCost(), 0);
}

TEST_F(Forge, HasRoomForSoMuch) {
    EXPECT_EQ(Smith::MaxQuantityBasedOnLevel(), 100);
    // Each order brings ten: 90, and with the cannon 93. The next order is cut to the 7 that still
    // fit, and only a full smith answers NoRoom.
    for (int i = 0; i < 9; ++i) Smith::Arrows::TryAddToQueue(normal);
    EXPECT_EQ(Smith::Traps::TryAddToQueue(cannon), Ordered);  // takes the room of three
    EXPECT_EQ(Smith::Arrows::MaxQuantityThatCanBeProduced(normal), 7);
    EXPECT_EQ(Smith::Arrows::TryAddToQueue(normal), Ordered);
    EXPECT_EQ(Smith::Arrows::TryAddToQueue(normal), NoRoom);
    EXPECT_EQ(Smith::Traps::TryAddToQueue(cannon), NoRoom);
    // Twenty more places, so that the missing gold is the only reason left to refuse; the queue
    // must stay at 100.
    Profile::IncreaseSmithLevel(1);
    EXPECT_EQ(std::tuple(Smith::MaxQuantityBasedOnLevel(), Smith::MaxQuantityBasedOnNextLevel()), std::tuple(120, 140));
    Profile::AddGold(-Profile::Gold());
    EXPECT_EQ(Smith::Arrows::TryAddToQueue(normal), NotPaid);
    EXPECT_EQ(Smith::CurrentJobItems(), 100);
}

TEST_F(Forge, WaitsForThePlayerInALesson) {
    struct Lesson final : ILessons {
        bool IsStep(LessonStep asked) const override { return asked == step; }
        LessonStep step = LessonStep::SmithProduction;
    } lesson;
    // The lesson is a local, so the former pointer is put back before the test ends.
    auto* before = std::exchange(Lessons::Instance, &lesson);
    Smith::Arrows::TryAddToQueue(normal);
    wait(3600);
    Smith::Settle();
    // An hour would be more than enough for ten arrows, but in this lesson step nothing is handed
    // over.
    EXPECT_EQ(Smith::Arrows::Quantity(), 10);
    lesson.step = LessonStep::TrapManufacture;
    int gold = Profile::Gold();
    Smith::Traps::TryAddToQueue(bear);
    // In the trap lesson an order is a single trap and takes no gold.
    EXPECT_EQ(std::tuple(Smith::Traps::Quantity(), Profile::Gold()), std::tuple(1, gold));
    Lessons::Instance = before;

    // Together with the trap of the lesson 98 are queued and no gems are left: preparing the bow
    // lesson has to make room for five, and fill up to 50 arrows and 10 gems.
    Smith::Traps::AddToQueue(bear, 97);
    Profile::AddPremium(-Profile::Premium());
    Smith::GetReadyForBowTutorial();
    EXPECT_LE(Smith::CurrentJobItems() + 5, Smith::MaxQuantityBasedOnLevel());
    EXPECT_EQ(std::tuple(arrows(normal), Profile::Premium()), std::tuple(50, 10));
}

TEST_F(Forge, FillsAllStacksForGems) {
    Profile::AddPremium(10'000);
    Equipment::Instance().UseEquipment(4);
    Equipment::Instance().Equip(*Equipment::Instance().Slots()[1], fire);
    int gems = Profile::Premium();
    // The first number is the price of one arrow in gold, the second how many are missing: 80
    // normal ones and all 20 fire arrows, 48 gems together.
    EXPECT_EQ(RefillPrice(), PriceForQuantity(1, 120 - 40) + PriceForQuantity(20, 20));
    EXPECT_TRUE(TryPurchaseArrowRefill());
    EXPECT_EQ(std::tuple(arrows(normal), arrows(fire), Profile::Premium()), std::tuple(120, 20, gems - 48));
    EXPECT_FALSE(CanRefill());
    Profile::SetSelectedSetting(LevelSettingTypeEnum::Graveyard);
    EXPECT_FALSE(CanRefill());  // its spades are no goods
}

TEST_F(Forge, PaysInOneOrder) {
    struct Told final : Object, IPurchaseFinishedListener {
        std::string what;
        void OnPurchaseFinished(bool paid, Price*) override { what += paid ? "told " : "refused "; }
    } told;
    EventQueue::PurchaseFinishedListeners.Add(&told);
    struct Sword final : Item {
        explicit Sword(std::string& what) : what(what) { PriceType = CurrencyType::Gold; }
        void OnPurchaseSuccess() override { what += "item "; }
        std::string& what;
    } sword(told.what);
    // Compares addresses, so only this very item passes as counted and a copy would show up as
    // another.
    auto counts = WexaAnalytics::TrackPurchase.add([&](auto& item) { told.what += &item == &sword ? "counted " : "another "; });
    sword.Price = 4.5f;  // rounds to the even neighbour
    int gold = Profile::Gold();
    // Called when the gold is already gone: 4.5 was rounded to 4.
    Store::TryPurchase(sword, [&] { told.what += Profile::Gold() == gold - 4 ? "paid " : "unpaid "; });
    // More than the purse holds. This and the three currencies below make the four refusals, and
    // none of them may run the item's own success or be counted.
    sword.Price = 1e9f;
    Store::TryPurchase(sword);
    for (auto currency : {CurrencyType::Storage, CurrencyType::RealMoney, CurrencyType::Advert}) {
        sword.PriceType = currency;
        Store::TryPurchase(sword);
    }
    EXPECT_EQ(told.what, "paid item counted told refused refused refused refused ");
    EXPECT_EQ(Profile::Gold(), gold - 4);
    // The listener is a local, so the queue must forget it before it is destroyed.
    EventQueue::PurchaseFinishedListeners.Remove(&told);
}

// Whatever the player does, and whatever his clock does: what he has is what he had, with what he got and without what he paid.
TEST_F(Forge, LosesNothingAndGivesNothingAway) {
    // Pieces in the queue count at full price, since that is what taking them out gives back. Gems
    // are left out and checked on their own.
    auto worth = [] {  // in gold: what lies in the purse, in the stock and at the smith's
        int sum = Profile::Gold();
        for (int kind = 0; kind < 6; ++kind) {
            int made = arrows(kind) + (Smith::Arrows::Kind() == kind ? Smith::Arrows::Quantity() : 0);
            sum += made * ArrowDatabase::Instance().Get(kind).PriceInt();
            made = traps(kind) + (Smith::Traps::Kind() == kind ? Smith::Traps::Quantity() : 0);
            sum += made * TrapDatabase::Instance().Traps[size_t(kind)].PriceInt();
        }
        return sum;
    };
    const int all = worth();
    for (int step = 0; step < 4000; ++step) {
        int kind = random.range(0, 6), gems = Profile::Premium();
        switch (random.range(0, 9)) {
        case 0: case 1: Smith::Arrows::TryAddToQueue(kind); break;
        case 2: case 3: Smith::Traps::TryAddToQueue(kind); break;
        case 4: Smith::Arrows::RemoveFromQueue(kind); break;
        case 5: Smith::Traps::RemoveFromQueue(kind); break;
        // Goes backwards as often as forwards, by more than a day at most.
        case 6: wait(random.range(-100'000, 100'000)); break;
        case 7: {
            // Asked before speeding up, since an emptied queue costs 0.
            int price = Smith::Arrows::SpeedUpGemCost();
            bool paid = Smith::Arrows::SpeedUp();
            EXPECT_EQ(Profile::Premium(), paid ? gems - price : gems);
            break;
        }
        // Usually settles; when the step is a multiple of 20 the game is saved and started again,
        // with jobs still in the queues.
        case 8: step % 20 ? Smith::Settle() : saveAndRestart(); break;
        }
        // ASSERT stops at the first step that breaks the sum, and the seed of the trouble is then
        // the step just made.
        ASSERT_EQ(worth(), all) << "step " << step;
        // 100 places by the 75 s of a fire arrow: a clock turned back must not stretch the work
        // beyond that.
        ASSERT_TRUE(Profile::Gold() >= 0 && Profile::Premium() >= 0 && secondsLeft() <= 100 * 75);
        ASSERT_LE(Smith::CurrentJobItems(), Smith::MaxQuantityBasedOnLevel());
    }
}

}  // namespace
}  // namespace Mirk
