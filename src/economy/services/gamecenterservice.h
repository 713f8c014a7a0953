// GameCenterService: where players are signed in, and where it is told what they have reached. Who really does that is an
// IGameCenterService; without one nobody is signed in, and nothing is reported.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include "app/answer.h"

namespace Mirk {

class IGameCenterService {
public:
    virtual ~IGameCenterService() = default;
    virtual void Login(Answer<bool> signedIn) = 0;
    virtual void ShowAchievements() = 0;     // the platform's own pages
    virtual void ShowLeaderboards() = 0;
    virtual bool HasLeaderboards() const { return false; }  // else no button leads there
    virtual void ReportProgress(std::string_view achievement, float percentage, Answer<bool> reported) = 0;
    virtual void ReportScore(int64_t score, std::string_view leaderboard) = 0;
    virtual bool IsAuthenticated() const = 0;
    virtual bool Underage() const = 0;
    virtual std::string UserName() const = 0;  // empty unless he is signed in, as his id
    virtual std::string UserID() const = 0;
};

class GameCenterService {
public:
    static inline IGameCenterService* ServiceObject = nullptr;

    static void Login(Answer<bool> signedIn) { ServiceObject ? ServiceObject->Login(std::move(signedIn)) : signedIn(false); }
    static void ShowAchievements() {
        if (ServiceObject) ServiceObject->ShowAchievements();
    }
    static void ShowLeaderboards() {
        if (ServiceObject) ServiceObject->ShowLeaderboards();
    }
    static bool HasLeaderboards() { return ServiceObject && ServiceObject->HasLeaderboards(); }
    static void ReportProgress(std::string_view achievement, float percentage, Answer<bool> reported = {}) {
        if (ServiceObject) ServiceObject->ReportProgress(achievement, percentage, std::move(reported));
    }
    static void ReportScore(int64_t /*score*/, std::string_view /*leaderboard*/) {}  // scores are nobody else's business so far
    static bool IsAuthenticated() { return ServiceObject && ServiceObject->IsAuthenticated(); }
    static bool Underage() { return ServiceObject && ServiceObject->Underage(); }
    static std::string UserName() { return ServiceObject ? ServiceObject->UserName() : ""; }
    static std::string UserID() { return ServiceObject ? ServiceObject->UserID() : ""; }
};

}  // namespace Mirk
