/*
 * Checks the special offer that SpecialDealController puts among the power-ups of the shop, and
 * the buying of bows. The offer depends on the player's played days and XP, so the tests raise
 * those first, let Update make the offer and then read it from the shop's list. Prices and
 * contents are weighed in gold, and the clock is moved to see when an offer ends.
 */
#include "content/tables/arrowdatabase.h"
#include "content/tables/purchaseitemdatabase.h"
#include "content/tables/trapdatabase.h"
#include "economy/shop/bundles.h"
#include "economy/shop/specialdealcontroller.h"
#include "economy/shop/specialoffer.h"
#include "game/economy/customer.h"

namespace Mirk {
namespace {

class Offers : public Customer {
protected:
    Offers() { SpecialDealController::Init(); }
    // Null while the shop has no special offer, so callers must have made sure of one before they
    // dereference it.
    static std::shared_ptr<PurchaseItem> bargain() {
        for (auto& item : PurchaseItemDatabase::GetAvailableItems(PurchaseCategoryType::PowerUps))
            if (item->ID == PurchaseItem::SpecialOfferID) return item;
        return nullptr;
    }
    // Only starts the day's play, without reporting an end; eight such starts are enough for the
    // first offer.
    static void win(int day) { Profile::StartNewLevel(LevelSettingTypeEnum::Man, day, LevelDifficulty::Normal); }
};

TEST_F(Offers, AreMadeForThePlayer) {
    EXPECT_FALSE(bargain());  // who begins gets none
    const int gems = Profile::Premium();
    EXPECT_GE(gems, SpecialDealController::RefreshPrice);
    // The player could pay, as the line above shows, but there is no offer to replace, so the
    // refresh is refused before gems are taken.
    EXPECT_FALSE(SpecialDealController::TryRefreshOffer());
    EXPECT_EQ(Profile::Premium(), gems) << "paid for nothing";
    for (int day = 0; day < 8; ++day) win(day);
    // Checks that the items found are those the offer names, in the same order, and returns how
    // many. EXPECT is used since ASSERT can't stand in a lambda that returns a value.
    auto kinds = [](const PurchaseItem& offer) {
        std::vector<std::string> ids;
        for (auto& item : offer.BundleContentItems) ids.push_back(item->ID);
        EXPECT_EQ(ids, offer.BundleContent);
        return ids.size();
    };
    EXPECT_EQ(kinds(*bargain()), 2u);  // arrows and gold: he knows nothing else
    Profile::AddXP(1'000'000);
    // Plain Update keeps a running offer; with true the one of two kinds gives way to one that
    // fits the new XP.
    SpecialDealController::Update(true);
    auto offer = bargain();
    EXPECT_EQ(kinds(*offer), 6u);
    // The offer's value is in gems, its contents are compared in gold.
    const int gold = int(offer->Value) * SpecialOffer::GemToGold;
    int worth = 0;
    for (auto& item : offer->BundleContentItems) {
        // Budget starts as a number of pieces and becomes gold once multiplied by the piece's
        // price. With a value of 10,000 gold, traps have a share of 20 percent, 2,000, and may lie
        // between 1,900 and 2,600.
        int budget = item->RewardInt(), share = 35;
        if (item->RewardType == CurrencyType::Arrow) budget *= ArrowDatabase::Instance().Get(int(item->Value)).PriceInt(), share = item->Value ? 10 : 5;
        if (item->RewardType == CurrencyType::Trap) budget *= TrapDatabase::Instance().Traps[size_t(item->Value)].PriceInt(), share = 20;
        EXPECT_GE(budget, gold * share / 100 - 100) << item->ID;
        EXPECT_LE(budget, gold * share / 100 + 600) << item->ID;
        worth += budget;
    }
    // A single item may fall 100 short of its share, the whole may not fall short at all.
    EXPECT_GE(worth, gold);
}

TEST_F(Offers, GiveAllThatTheyShowAndEnd) {
    for (int day = 0; day < 8; ++day) win(day);
    Profile::AddXP(1'000'000);
    SpecialDealController::Update();
    auto offer = bargain();
    // Read after Update and before the purchase; the loop then adds what the offer shows, so the
    // comparison doesn't depend on the offer's random contents.
    int expected = Profile::Gold(), had = arrows(0), gems = Profile::Premium();
    for (auto& item : BundleItems(*offer)) {
        if (item->RewardType == CurrencyType::Gold) expected += item->RewardInt();
        if (item->RewardType == CurrencyType::Arrow && !item->Value) had += item->RewardInt();
    }
    TryPurchaseBundle(offer);
    EXPECT_EQ(std::tuple(Profile::Gold(), arrows(0), Profile::Premium()), std::tuple(expected, had, gems - int(offer->Price)));
    SpecialDealController::Update();
    EXPECT_EQ(bargain(), offer);  // bought, and still there
    EXPECT_TRUE(SpecialDealController::TryRefreshOffer());
    // Compares pointers, which is sound because offer still holds the old item and its address
    // can't be given to a new one.
    EXPECT_NE(bargain(), offer);
    EXPECT_EQ(SpecialDealController::LowestTimeItem()->ItemID, PurchaseItem::SpecialOfferID);

    offer = bargain();
    // The offer's end must move back with the clock. 23 hours later it still stands; 3601 seconds
    // more make a day and one second, and it is replaced instead of staying for another month.
    wait(-3600 * 24 * 30);  // the clock was a month ahead
    SpecialDealController::Update();
    wait(3600 * 23);
    SpecialDealController::Update();
    EXPECT_EQ(bargain(), offer);
    wait(3601);
    SpecialDealController::Update();
    EXPECT_NE(bargain(), offer);

    Profile::AddPremium(-Profile::Premium());
    int gold = Profile::Gold();
    TryPurchaseBundle(bargain());
    EXPECT_EQ(Profile::Gold(), gold);
}

TEST_F(Offers, BowsAreSoldOnceAndInTime) {
    auto& bows = Equipment::Instance();
    EXPECT_FALSE(bows.TryPurchaseEquipment(1));  // he is too young for it
    Profile::AddXP(1'000'000);
    int gold = Profile::Gold(), price = EquipmentDatabase::Equipments()[1].PriceInt();
    EXPECT_TRUE(bows.TryPurchaseEquipment(1));
    EXPECT_FALSE(bows.TryPurchaseEquipment(1));
    // The price is taken once for two tries, and the bought bow is at once the one used for Man.
    EXPECT_EQ(std::tuple(Profile::Gold(), EquipmentDatabase::EquipmentIndexBySetting(LevelSettingTypeEnum::Man)), std::tuple(gold - price, 1));
}

}  // namespace
}  // namespace Mirk
