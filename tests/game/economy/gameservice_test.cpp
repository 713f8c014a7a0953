/*
 * Drives the static calls of GameCenterService in three states of its ServiceObject: null, a
 * standalone service and a test service. One helper makes the same calls each time and joins the
 * callbacks' answers, the log, the user's name and the ID into one string, so an expectation
 * covers the whole outcome at once. A second test looks up leaderboard IDs by name and platform in
 * the shared SocialSettings.
 */
#include "devtools/services/testgamecenterservice.h"
#include "economy/services/socialsettings.h"
#include "game/economy/customer.h"

namespace Mirk {
namespace {

struct GameService : Customer {
    // The services are locals of the test body and already gone here; without the reset the next
    // test would call through a dead pointer.
    ~GameService() override { GameCenterService::ServiceObject = nullptr; }
    static std::string use() {  // what comes of it
        Logged log;
        std::string said;
        // The inner lambda writes to said by reference, so an answer must come before use()
        // returns.
        auto tell = [&](const char* what) { return [&said, what](bool yes) { said += what + std::string(yes ? ": yes\n" : ": no\n"); }; };
        GameCenterService::Login(tell("signed in"));
        GameCenterService::ReportProgress("first_blood", 100, tell("reported"));
        GameCenterService::ReportScore(7, "league");  // reaches nobody
        GameCenterService::ShowAchievements();
        return said + log.text + GameCenterService::UserName() + " " + GameCenterService::UserID();
    }
};

TEST_F(GameService, IsAskedThroughOneFront) {
    // Without a service both callbacks still hear no, and name and ID are empty around the space.
    EXPECT_EQ(use(), "signed in: no\nreported: no\n ");
    StandaloneGameCenterService player;
    GameCenterService::ServiceObject = &player;
    EXPECT_EQ(use(), "signed in: no\nreported: no\n[StandaloneGameCenterService] ShowAchievements\n ");
    // With a key, signing in succeeds and the ID is filled; the progress is logged, yet still
    // answered with no.
    player.KeepKey("3f2504e0-4f89-41d3-9a0c-0305e82c3301");
    EXPECT_EQ(use(), "signed in: yes\nreported: no\n[StandaloneGameCenterService] ReportProgress first_blood\n"
                     "[StandaloneGameCenterService] ShowAchievements\n w16362f566387b3cf5a6e92fb0a986c76");
    TestGameCenterService test;
    test.CanAuthenticate = false;
    GameCenterService::ServiceObject = &test;
    EXPECT_EQ(use(), "signed in: no\nreported: yes\n[TestGameCenterService] Reporting progress: first_blood: 100\n"
                     "[TestGameCenterService] ShowAchievements\nAnn w-test");
}

TEST_F(GameService, EachPlatformHasItsNamesForLeaderboards) {
    auto& boards = SocialSettings::Instance().LeaderBoards;
    boards = {{.Name = "league_0", .GoogleID = "g0"}, {.Name = "league_1", .IPhoneID = "i1", .GoogleID = "g1"}};
    EXPECT_EQ(SocialSettings::GetLeaderboardId("league_1", &SocialEntry::GoogleID), "g1");
    // An entry without an ID for the platform and a name that isn't listed both give a false
    // result.
    EXPECT_FALSE(SocialSettings::GetLeaderboardId("league_0", &SocialEntry::IPhoneID) || SocialSettings::GetLeaderboardId("league_2", &SocialEntry::GoogleID));
    // The list belongs to a shared instance and would stay for later tests.
    boards.clear();
}

}  // namespace
}  // namespace Mirk
