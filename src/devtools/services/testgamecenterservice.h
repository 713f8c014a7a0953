// TestGameCenterService: a player who is signed in or can't be, as it is told, and a log of all that is reported about him.
//
//   TestGameCenterService::Instance().CanAuthenticate = false;
//   GameCenterService::ServiceObject = &TestGameCenterService::Instance();
#pragma once
#include "app/singletons/settingsasset.h"
#include "economy/services/standalonegamecenterservice.h"
#include "engine/core/format.h"

namespace Mirk {

// Answers at once, before the call returns, so callers must be ready for their answer to run
// inside their own call.
class TestGameCenterService final : public ScriptableObjectBase<TestGameCenterService>, public StandaloneGameCenterService {
public:
    std::string TestUserId = "w-test", TestUserName = "Ann";
    // Decides both Login and IsAuthenticated. A change counts immediately: set to false, the
    // player is signed out without another Login.
    bool CanAuthenticate = true;

    void Login(Answer<bool> signedIn) override { signedIn(CanAuthenticate); }
    bool HasLeaderboards() const override { return true; }
    void ReportProgress(std::string_view achievement, float progress, Answer<bool> reported) override {
        Log(format("Reporting progress: {0}: {1}", achievement, progress));
        // Success is reported whatever CanAuthenticate says; that switch concerns signing in
        // alone.
        reported(true);
    }
    // Scores have no answer to wait for, so the log line is the whole result.
    void ReportScore(int64_t score, std::string_view leaderboard) override { Log(format("Reporting score: {0}: {1}", score, leaderboard)); }
    bool IsAuthenticated() const override { return CanAuthenticate; }
    std::string UserName() const override { return TestUserName; }
    std::string UserID() const override { return TestUserId; }

    static void describe(Types& types) {
        auto d = types.add<TestGameCenterService>("TestGameCenterService");
        FIELD(d, TestUserId);
        FIELD(d, TestUserName);
        FIELD(d, CanAuthenticate);
    }

private:
    // Overrides the base's Log, and the prefix tells these lines from others in the log.
    void Log(const std::string& text) const override { log::message("[TestGameCenterService] " + text); }
};

}  // namespace Mirk
