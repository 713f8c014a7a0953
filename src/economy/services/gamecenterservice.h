// GameCenterService: where players are signed in, and where it is told what they have reached. Who really does that is an
// IGameCenterService; without one nobody is signed in, and nothing is reported.
#pragma once
#include <string>
#include <string_view>
#include "app/answer.h"

namespace Mirk {

class IGameCenterService {
public:
    virtual ~IGameCenterService() = default;
    virtual void Login(Answer<bool> signedIn) = 0;
    virtual bool IsAuthenticated() const = 0;
    virtual std::string UserID() const = 0;  // empty unless he is signed in
    virtual void ReportProgress(std::string_view achievement, float percentage) = 0;
};

class GameCenterService {
public:
    static inline IGameCenterService* ServiceObject = nullptr;

    static void Login(Answer<bool> signedIn) { ServiceObject ? ServiceObject->Login(std::move(signedIn)) : signedIn(false); }
    static bool IsAuthenticated() { return ServiceObject && ServiceObject->IsAuthenticated(); }
    static std::string UserID() { return ServiceObject ? ServiceObject->UserID() : ""; }
    static void ReportProgress(std::string_view achievement, float percentage) {
        if (ServiceObject) ServiceObject->ReportProgress(achievement, percentage);
    }
};

}  // namespace Mirk
