// What is paid with real money is given once, whatever happens between the payment and the player.
#include "content/tables/arrowdatabase.h"
#include "content/tables/purchaseitemdatabase.h"
#include "content/tables/trapdatabase.h"
#include "economy/payments/store.h"
#include "economy/services/iapproducts.h"
#include "economy/services/iapstoreproxy.h"
#include "economy/shop/bundles.h"
#include "economy/shop/dynamiciapcontroller.h"
#include "foundation/lists/search.h"
#include "game/economy/customer.h"

namespace Mirk {
namespace {

using Offers = DynamicIAPController;

// Keeps each purchase with its callback, so a test can pay, cancel or drop it later and in its own
// order.
struct Merchant final : IStoreService {  // answers when the test says so
    struct Sale {
        Receipt receipt;
        Answer<StoreResult> answer;
    };
    StoreProduct everything{"", "1 €"};
    bool open = true;
    std::vector<Sale> sales;
    std::vector<std::string> confirmed;

    // One product stands for all IDs; null means that nothing is sold at the moment.
    const StoreProduct* product(std::string_view) const override { return open ? &everything : nullptr; }
    void buy(std::string_view id, std::string_view payload, Answer<StoreResult> answer) override {
        // The receipt is numbered by the length of the list, so the first is "receipt 0". If a
        // sale is taken off the end, the next one would get the same ID.
        sales.push_back({{"receipt " + std::to_string(sales.size()), std::string(id), std::string(payload)}, std::move(answer)});
    }
    void confirm(const Receipt& receipt) override { confirmed.push_back(receipt.ID); }
    // The receipt comes first and brings the goods; the answer then only tells the buyer how it
    // went. A test that calls paid alone plays a game that ended in between.
    void pay(size_t sale) {
        paid(sales.at(sale).receipt);
        sales[sale].answer(StoreResult::Paid);
    }
};

class RealMoney : public Customer {
protected:
    RealMoney() {
        IAPStoreProxy::Initialize();
        IAPStoreProxy::SetService(&merchant);
    }
    // Runs before the members are destroyed, so the proxy lets go of the merchant while it still
    // exists.
    ~RealMoney() override { IAPStoreProxy::SetService(nullptr); }
    void buy(std::string_view id) {
        // The purchase works on its own copy of the database item. The callbacks hold id as a view
        // and may run much later, so it must point to text that lasts, as the literals in the
        // tests do.
        TryPurchaseBundle(std::make_shared<PurchaseItem>(*PurchaseItemDatabase::Find(id)), [=, this] { told += std::string(id) + " paid; "; },
                          [=, this] { told += std::string(id) + " not paid; "; });
    }
    // Must stand before merchant: members are destroyed in reverse order, and the merchant's last
    // answers still write here.
    std::string told;
    Merchant merchant;  // answers what is still open as it goes
};

TEST_F(RealMoney, EachPurchaseGivesItsOwnGoodsInWhateverOrderTheAnswersCome) {
    const int gems = Profile::Premium(), gold = Profile::Gold(), piercing = arrows(4);
    // The sales get the indexes 0 to 3 in this order, and nothing is given before one of them is
    // paid.
    for (auto* id : {"gem_pack_3", "bundle_adam", "gem_pack_1", "gem_pack_2"}) buy(id);
    EXPECT_EQ(Profile::Premium(), gems);
    merchant.pay(1);
    // Sale 1 is bundle_adam, though it was asked for second: its goods come, and not those of
    // gem_pack_3 before it.
    EXPECT_EQ(std::tuple(Profile::Premium(), Profile::Gold(), arrows(4)), std::tuple(gems + 80, gold + 2000, piercing + 15));
    EXPECT_TRUE(Profile::PurchasedItems().Contains("bundle_adam") && Profile::AdDisabled());
    merchant.pay(0);
    merchant.sales[2].answer(StoreResult::Cancelled);
    // Dropping the sale destroys its callback, and that alone is reported as not paid, so a buyer
    // never waits forever.
    merchant.sales.pop_back();  // never answered
    EXPECT_EQ(Profile::Premium(), gems + 80 + 500);
    EXPECT_EQ(told, "bundle_adam paid; gem_pack_3 paid; gem_pack_1 not paid; gem_pack_2 not paid; ");
    merchant.open = false;
    buy("gem_pack_4");
    // With nothing sold the purchase doesn't reach the merchant: still three sales, and the
    // refusal comes at once.
    EXPECT_EQ(merchant.sales.size(), 3u);
    EXPECT_TRUE(told.ends_with("gem_pack_4 not paid; "));
}

TEST_F(RealMoney, TheGameMayEndAnywhereMeanwhile) {
    const int gems = Profile::Premium();
    // The state that restart goes back to; it knows nothing of the purchase that follows.
    Profile::Save();
    buy("gem_pack_3");
    restart();                        // after the payment, before anybody has heard of it
    // The same receipt is reported in three runs of the game. The 500 gems come once, since the
    // receipt is kept with the profile, but it is confirmed each time, as the store may have
    // missed the last confirmation.
    for (int start = 0; start < 3; ++start, restart()) {  // given and saved, but perhaps not confirmed
        merchant.paid(merchant.sales[0].receipt);
        EXPECT_EQ(Profile::Premium(), gems + 500);
        EXPECT_EQ(merchant.confirmed.size(), size_t(start + 1));
    }
    merchant.confirmed.clear();
    // No product of this name is known, so nothing is given, no receipt is kept and, above all,
    // nothing is confirmed.
    merchant.paid({"of a newer game", "moon", ""});  // that game shall be told again
    EXPECT_TRUE(merchant.confirmed.empty());
    EXPECT_EQ(Profile::Data().Receipts.size(), 1u);
}

TEST_F(RealMoney, AnotherProfileInItsPlaceGetsWhatItLacks) {
    // Taken before both purchases, so it has neither their gems nor their receipts.
    auto copy = DeepCopy(Profile::Data());
    const int gems = Profile::Premium();
    buy("gem_pack_1");
    merchant.pay(0);
    // Only the receipt is copied, not the gems that came with it. That shows what decides: the
    // first purchase isn't given again, the second one, whose receipt is missing, is.
    copy->Receipts = Profile::Data().Receipts;  // it knows of the first one
    buy("gem_pack_3");
    merchant.pay(1);
    // Holds the replaced profile, which OnReplaced compares with the new one.
    const auto old = StorageManager::Data<WexaData>();
    StorageManager::Set<WexaData>(copy, true);
    // The second call finds the receipt already there and must add nothing: 500 gems and two
    // receipts, also after a restart.
    for (int time = 0; time < 2; ++time) Profile::OnReplaced(*old);
    restart();
    EXPECT_EQ(std::tuple(Profile::Premium(), Profile::Data().Receipts.size()), std::tuple(gems + 500, 2u));
}

TEST_F(RealMoney, OffersComeOneByOneAndOnlyWhereTheyAreSold) {
    merchant.open = false;
    EXPECT_EQ(Offers::RequestItem(), nullptr);
    merchant.open = true;
    const auto* first = Offers::RequestItem();
    ASSERT_TRUE(first);               // the only one for who begins
    EXPECT_EQ(first->Id, "beginning");
    wait(3600);
    // Asking again gives the running offer and doesn't start its time anew: of 24 hours one has
    // passed, and 5 seconds are allowed for the test itself.
    EXPECT_EQ(Offers::RequestItem(), first);
    EXPECT_NEAR(double(Offers::TimeLeft(*first) / ticksPerSecond), 23 * 3600, 5);

    std::string told;
    const int gems = Profile::Premium(), normal = arrows(0);
    Offers::TryPurchase(*first, [&](bool paid) { told += paid ? "paid; " : "no; "; });
    // 25 hours after its start the offer is over, while its purchase is still unanswered.
    wait(24 * 3600);
    EXPECT_EQ(Offers::RequestItem(), nullptr);
    Offers::TryPurchase(*first, [&](bool paid) { told += paid ? "paid; " : "no; "; });  // it is over
    // Opens further offers, so that the late payment arrives while another one is running.
    Profile::AddXP(1'000'000);
    const auto* second = Offers::RequestItem();
    ASSERT_TRUE(second && second != first);
    merchant.pay(0);                  // late, and still what was shown for it
    // The try after the end is refused at once, so its "no" stands before the "paid" of the
    // earlier purchase.
    EXPECT_EQ(told, "no; paid; ");
    EXPECT_EQ(std::tuple(Profile::Premium(), arrows(0)), std::tuple(gems + 120, normal + 100));
    // Payment for the first offer leaves the running one alone; only its own purchase, below,
    // makes room for the third.
    EXPECT_EQ(Offers::RequestItem(), second);

    Offers::TryPurchase(*second, [](bool) {});
    merchant.pay(1);
    const auto* third = Offers::RequestItem();
    EXPECT_TRUE(third && third != second && third != first);
    // The third has run out by then, and no other follows.
    wait(48 * 3600);
    EXPECT_EQ(Offers::RequestItem(), nullptr);
}

// What the panel says of them: more than twice their price, and nothing that the player doesn't know yet.
TEST_F(RealMoney, OffersKeepWhatTheyPromise) {
    const PurchaseItem& gemPack = *PurchaseItemDatabase::Find("gem_pack_3");
    const PurchaseItem& goldPack = *PurchaseItemDatabase::Find("gold_pack_4");
    const std::map<std::string_view, float> prices{{"beginning", 0.99f}, {"smith", 2.99f}, {"goblins", 4.99f}};
    for (auto& [id, price] : prices) {
        const auto* offer = Offers::Find(id);
        ASSERT_TRUE(offer) << id;
        // The offer's product must be among those that are registered with the store, or it
        // couldn't be bought.
        EXPECT_TRUE(Any(iapProducts, [&](auto& product) { return product.ID == offer->IAPItem; })) << id;
        // Adds the difference, so the XP is exactly one above the offer's demand, whatever the
        // offer before it had set. Arrows and traps are thus judged for the earliest player who
        // can see it.
        Profile::AddXP(offer->XPRequired + 1 - Profile::XP());
        float gems = 0, gold = 0;
        for (auto& content : offer->Contents) {
            if (content.Type == CurrencyType::Gem) gems += float(content.Amount);
            if (content.Type == CurrencyType::Gold) gold += float(content.Amount);
            if (content.Type == CurrencyType::Arrow) {
                const ArrowData& arrow = ArrowDatabase::Instance().Get(content.Index);
                EXPECT_TRUE(arrow.HasEnoughXP()) << id << " " << content.Index;
                gold += arrow.Price * float(content.Amount);
            }
            if (content.Type == CurrencyType::Trap) {
                const TrapData& trap = TrapDatabase::Instance().Traps.at(size_t(content.Index));
                EXPECT_TRUE(trap.IsUnlocked()) << id << " " << content.Index;
                gold += trap.Price * float(content.Amount);
            }
        }
        // Gold becomes gems at the rate of gold_pack_4; the line below turns gems into money at
        // the rate of gem_pack_3. For "beginning", at 0.99, the result must be above 1.98.
        gems += gold * goldPack.Price / goldPack.Reward;
        EXPECT_GT(gems * gemPack.Price / gemPack.Reward, 2 * price) << id;
    }
}

}  // namespace
}  // namespace Mirk
