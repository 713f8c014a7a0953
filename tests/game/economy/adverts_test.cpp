// Adverts pay only who has watched them, and come unasked as seldom as they should.
#include "economy/payments/store.h"
#include "economy/services/wexaads.h"
#include "game/economy/customer.h"

namespace Mirk {
namespace {

// Showing an advert only stores its answer in ends. A test then calls that answer with a result,
// or clears the list to drop it unanswered, which the game must take as a refusal.
struct Network final : IAdService {  // answers when the test says so
    explicit Network(int id) : id(id) {}
    int ID() const override { return id; }
    std::string_view Name() const override { return "network"; }
    bool HasRewardedVideo(std::string_view) const override { return ready; }
    void ShowRewardedVideo(std::string_view, Answer<AdResult> end) override { ends.push_back(std::move(end)); }
    bool HasInterstitial() const override { return ready; }
    void ShowInterstitial(Answer<AdResult> end) override { ++interstitials, ends.push_back(std::move(end)); }
    int id, interstitials = 0;
    bool ready = true;
    std::vector<Answer<AdResult>> ends;
};

class Adverts : public Customer {
protected:
    // Handed over out of order, as 7, 0, 3, so that a list in order of ID can't come about by
    // chance.
    Adverts() { AdService::SetServices({&third, &first, &second}); }
    ~Adverts() override {
        // Answers still waiting are dropped while the networks exist. Then the service lets go of
        // its pointers, since the networks die with the fixture.
        for (auto* network : {&first, &second, &third}) network->ends.clear();
        AdService::SetServices({});
    }
    static std::vector<int> order(const AdService::Networks& networks) {
        std::vector<int> ids;
        for (auto* network : networks) ids.push_back(network->ID());
        return ids;
    }
    Network first{0}, second{3}, third{7};
};

TEST_F(Adverts, PayOnceAndOnlyWhoHasWatched) {
    std::string told;
    // The text told grows with each outcome, so one comparison checks their number and their
    // order.
    auto pay = [&] { Store::TryPurchase(Price{1, CurrencyType::Advert}, [&] { told += "paid "; }, [&] { told += "no "; }); };
    pay();
    EXPECT_FALSE(WexaAds::IsRewardVideoReadyToShow());
    pay();  // while the first one runs
    EXPECT_EQ(told, "no ");
    first.ends[0](AdResult::Watched);
    // The same answer given twice must pay once.
    first.ends[0](AdResult::Watched);
    EXPECT_EQ(told, "no paid ");
    for (auto result : {AdResult::Skipped, AdResult::Failed}) {
        pay();
        first.ends.back()(result);
    }
    pay();
    first.ends.clear();  // it was never answered
    EXPECT_EQ(told, "no paid no no no ");
    // The next network in order, 3, is asked only because 0 has nothing ready.
    first.ready = false;
    pay();
    EXPECT_EQ(second.ends.size(), 1u);
    second.ends[0](AdResult::Watched);
    AdService::SetServices({});
    pay();
    EXPECT_EQ(told, "no paid no no no paid no ");
}

TEST_F(Adverts, AreAskedForInTheOrderOfTheirNetworks) {
    AdService::ApplyConfig({.ie = {7, 5, 0}});
    // Network 5 doesn't exist and is passed over, and 3, which the list leaves out, comes last.
    EXPECT_EQ(order(AdService::InterstitialAdServices()), (std::vector{7, 0, 3}));
    AdService::ApplyConfig({.re = {3}, .id = {3}});
    // The id list takes 3 out of the interstitials only. The new config names no order for them,
    // so 7 before 0 still stands. For rewarded videos 3 moves to the front and the others follow
    // by ID.
    EXPECT_EQ(order(AdService::InterstitialAdServices()), (std::vector{7, 0}));
    EXPECT_EQ(order(AdService::RewardedAdServices()), (std::vector{3, 0, 7}));
}

TEST_F(Adverts, ComeUnaskedAfterSomeGamesUntilSomethingWasBought) {
    // Plays the given number of turns and tells how many adverts the first network showed.
    // Dropping the answers after each turn keeps one advert from still running at the next.
    auto after = [&](int games) {
        const int before = first.interstitials;
        while (games--) {
            WexaAds::ShowInterstitial();
            first.ends.clear();
        }
        return first.interstitials - before;
    };
    EXPECT_EQ(after(5), 0);                 // a new player is left alone
    Profile::MarkTutorialCompleted(5);
    EXPECT_EQ(after(1), 1);                 // it has been due for long
    EXPECT_EQ(after(2), 0);
    // All three are switched off, since another network would otherwise step in unseen by the
    // count, which looks at the first alone. Once that one is ready again, the overdue advert
    // comes at the next turn.
    first.ready = second.ready = third.ready = false;
    EXPECT_EQ(after(2), 0);
    first.ready = true;
    EXPECT_EQ(after(1), 1);
    EXPECT_TRUE(WexaAds::CanBeRemoved());
    Profile::DisableAd();
    // Nine turns are more than the five that brought the last advert, so silence here comes from
    // DisableAd and not from the wait.
    EXPECT_EQ(after(9), 0);
    EXPECT_FALSE(WexaAds::CanBeRemoved());
    EXPECT_TRUE(WexaAds::IsRewardVideoReadyToShow());  // what one chooses to watch stays
}

}  // namespace
}  // namespace Mirk
