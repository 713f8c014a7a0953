// What the game asks of the device around it.
#include <set>
#include "app/routines/coroutinehandler.h"
#include "content/texts/languagemanager.h"
#include "economy/services/buildinformation.h"
#include "economy/services/componentsettings.h"
#include "economy/services/pictureshare.h"
#include "economy/services/pluginsettings.h"
#include "economy/services/promohelper.h"
#include "economy/services/pushmanager.h"
#include "economy/smith/smith.h"
#include "engine/device/notices.h"
#include "game/economy/customer.h"
#include "screens/menu/returnreminders.h"

namespace Mirk {
namespace {

// What the desktop shows to a player who turns to another window for so long; later he is back, and hears nothing more.
class Reminders : public Customer {
protected:
    Reminders() {
        // The notices expected below are compared word for word, so the language must be settled
        // before they are written.
        LanguageManager::SetLanguage(10);
        PushManager::Init();
        Smith::RegisterLocalNotification();
        RegisterReturnReminders();
    }
    // The list of those who register notices outlives a test. Left uncleared, it would still hold
    // this test's entries when the next one adds its own.
    ~Reminders() override { PushManager::OnRegisterNotifications.clear(); }
    // Returns all that was shown, both while he was away and in the thirty days after his return.
    // A notice not withdrawn when he comes back would therefore appear in the text. The clock
    // stays moved on, so arrows queued before one call are long finished at the next.
    static std::string away(int64_t seconds) {
        Logged log;
        CoroutineHandler::OnApplicationPauseEvent(true);
        wait(seconds);
        notices().showDue();
        CoroutineHandler::OnApplicationPauseEvent(false);
        wait(30 * day);
        notices().showDue();
        return log.text;
    }
    static constexpr int64_t day = 86'400;
    static constexpr int fire = 3;
};

TEST_F(Reminders, ComeWhenTheyAreDueAndOnlyToWhoIsAway) {
    const std::string smith = "notice: The fire goes down The smith is done with your arrows.\n";
    // Three arrows at 75 s make 225 s, the moment around which the two short absences below are
    // set.
    Smith::Arrows::AddToQueue(fire, 3);  // 75 s each
    EXPECT_EQ(away(day), "") << "he hasn't registered";
    PushManager::Initialize();
    saveAndRestart();
    // One second short of a day, so the evening notice isn't due yet either.
    EXPECT_EQ(away(day - 1), "") << "his arrows were done before he went";
    Smith::Arrows::AddToQueue(fire, 3);
    // One second before the arrows are done nothing may come, and one second after it the smith's
    // notice must. The queue is filled again in between, because the month inside away has emptied
    // it.
    EXPECT_EQ(away(224), "");
    Smith::Arrows::AddToQueue(fire, 3);
    EXPECT_EQ(away(226), smith);
    // Three days bring both reminders, in the order in which they fall due. The smith is silent,
    // as his queue is empty.
    EXPECT_EQ(away(3 * day), "notice: Evening comes Somebody is scratching at the gate.\n"
                             "notice: The goblins miss you They have begun to sing. Please come.\n");
}

struct BuildInformation : Customer {};
TEST_F(BuildInformation, BeginsTheLog) {
    Logged log;
    AndroiBuildInformationDataLogger::Start();
    const std::string version(ComponentSettings::AppVersion);
    // The whole log is compared, so a further line or a further field would fail the test too.
    EXPECT_EQ(log.text, "[AndroiBuildInformationData] Build data: {\"VersionNumber\":\"" + version + "\"}\n");
    EXPECT_EQ(AndroiBuildInformationDataLogger::Data->VersionNumber, version);
}

// Whoever builds a version with one of these services keeps its key out of the source.
TEST(PluginSettings, HoldNoKeys) {
    using Ads = AdNetworkProxySettings;
    for (auto key : {BackendProxySettings::ApplicationID, BackendProxySettings::DotNetKey, GiftAdProxySettings::ApiKey, Ads::AndroidApplicationKey, Ads::iOSApplicationKey})
        EXPECT_EQ(key, "");
}

struct OtherGames : Customer {};
TEST_F(OtherGames, ThatStandFastAreTwo) {
    // Only one game is given a page, so the other shows up as an empty one.
    URLNamespace::Instance().Entries = {{"promo_b", "https://example.org/b"}};
    std::set<std::string> pages{PromoHelper::Current().MarketID};
    // The choice is random. Fifty draws give both games ample chance to turn up, and the set folds
    // the repeats together.
    for (int i = 0; i < 50; ++i) pages.insert(PromoHelper::RequestNew().MarketID);
    // The table is shared, so it is emptied before the result is checked.
    URLNamespace::Instance().Entries.clear();
    EXPECT_EQ(pages, (std::set<std::string>{"", "https://example.org/b"}));
}

TEST(PictureShare, ReachesWhoTakesThePicture) {
    struct Client final : PictureShareFactory {
        void PictureSave(const std::string& file) override { seen += "save " + file; }
        void PictureFacebook(const std::string&) override {}
        void PictureTwitter(const std::string&) override {}
        void PictureEmail(const std::string& file) override { seen += "write " + file; }
        std::string seen;
    } client;
    // With no client of the test's own in place yet, sharing must simply pass, and this picture
    // must not reach the one set afterwards.
    PictureShare::Share("nobody.png");
    auto* before = std::exchange(PictureShare::factory, &client);
    PictureShare::Share("a.png");
    // The client lives only in this test, so the earlier pointer must be put back before it goes.
    PictureShare::factory = before;
    // Sharing ends in PictureEmail alone. A call to PictureSave would have left its own word in
    // the text.
    EXPECT_EQ(client.seen, "write a.png");
}

}  // namespace
}  // namespace Mirk
