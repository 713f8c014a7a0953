/*
 * Offers two make-believe advert networks to the AdService and plays their adverts as a card with
 * a running bar. Initialize registers them with a logger and adds a button that steps through the
 * manners. That manner is shared by both networks; it decides whether an advert is offered and
 * whether show opens the card, which answers through close.
 */
#include "devtools/services/testads.h"
#include "devtools/overlay/debuguilayout.h"
#include "economy/services/adservice.h"
#include "engine/device/input.h"

namespace Mirk {
namespace {

// In the order of the enum Manner, whose value is the index.
constexpr std::string_view manners[] = {"ready", "none", "break", "no answer"};

struct Log final : IRewardedVideoLogger {
    void OnAdStart(std::string_view place, std::string_view network) override { tell("begins", place, network); }
    void OnAdSkipped(std::string_view place, std::string_view network) override { tell("wasn't watched", place, network); }
    void OnAdComplete(std::string_view place, std::string_view network) override { tell("was watched", place, network); }
    static void tell(std::string_view what, std::string_view place, std::string_view network) {
        log::message("Video " + std::string(place) + " of " + std::string(network) + " " + std::string(what));
    }
};

}  // namespace

void TestAds::Initialize() {
    // Static, because AdService is given their addresses and they must outlive this call.
    static TestAds crows(1, "Crow Post"), crier(2, "Town Crier");
    static Log log;
    AdService::SetServices({&crier, &crows});
    AdService::RewardedVideoLogger = &log;
    static Object column;
    static Ref<ButtonInfo> button;
    auto label = [] { return "Adverts: " + std::string(manners[how_]); };
    // A second call registers the services again but adds no second button.
    if (button) return;
    button = DebugUILayout::Button(&column, 240, 64, label(), [label] {
        // Wraps around: after "no answer", 3, comes (3 + 1) % 4, "ready" again.
        Become(Manner((how_ + 1) % std::ssize(manners)));
        button->Text->setText(label());
    });
}
void TestAds::Become(Manner how) {
    how_ = how;
    kept_ = {};
}
void TestAds::show(std::string_view place, Answer<AdResult> end) {
    // The answer is kept without being called, until Become or another advert replaces it. With
    // Breaks it isn't kept either, and no card opens.
    if (how_ == NeverAnswers) kept_ = std::move(end);
    else if (how_ != Breaks) TestAdGUI::Instance()->Show(std::string(name_) + ": " + std::string(place), std::move(end));
}

// ---- the card

void TestAdGUI::Show(std::string_view title, Answer<AdResult> end) {
    input().letGo();  // a finger that draws a bow or scrolls a list
    end_ = std::move(end);
    Title->setText(title);
    object().setActive(true);
    running_ = CallbackManager::PeriodicCallback(this, 0, Seconds, RealTime, Persistent);
    // Sets the bar and buttons at once, so that the card doesn't show the end of the last advert
    // until the first callback.
    OnCallback(0, 0);
}
void TestAdGUI::OnCallback(int, float share) {
    Progress->setFillAmount(share);
    Running->setActive(share < 1);
    Over->setActive(share >= 1);
}
void TestAdGUI::close(AdResult result) {
    running_.Cancel();
    object().setActive(false);
    // Comes last, and empties end_ before the call: the answer may show the next advert, whose own
    // end_ and visible card then stay untouched.
    std::exchange(end_, {})(result);
}

void TestAdGUI::describe(Types& types) {
    auto d = types.add<TestAdGUI, MirkSingletonBehaviour, ISingleton>("TestAdGUI");
    FIELD(d, Title);
    FIELD(d, Progress);
    FIELD(d, Running);
    FIELD(d, Over);
    ACTION(d, OnSkip);
    ACTION(d, OnBreak);
    ACTION(d, OnDone);
}

}  // namespace Mirk
