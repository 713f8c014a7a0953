// StandaloneGameCenterService: the player on a desktop, where no platform signs him in. He is who has the key to his own copy on the
// cloud server, and has no name; what he reaches is only noted in the log.
#pragma once
#include "economy/services/gamecenterservice.h"
#include "engine/core/log.h"
#include "persistence/cloud/cloudplayer.h"
#include "persistence/cloud/protocol.h"
#include "persistence/records/device.h"

namespace Mirk {

class StandaloneGameCenterService : public IGameCenterService, public ICloudPlayer {
public:
    void Login(Answer<bool> signedIn) override { signedIn(IsAuthenticated()); }
    void ShowAchievements() override { Log("ShowAchievements"); }
    void ShowLeaderboards() override { Log("ShowLeaderboards"); }
    void ReportProgress(std::string_view achievement, float, Answer<bool>) override {
        if (IsAuthenticated()) Log("ReportProgress " + std::string(achievement));
    }
    void ReportScore(int64_t, std::string_view) override { Log("ReportScore"); }
    bool IsAuthenticated() const override { return !Key().empty(); }
    bool Underage() const override { return false; }
    std::string UserName() const override { return ""; }
    std::string UserID() const override { return IsAuthenticated() ? Cloud::playerID(Key()) : ""; }

    std::string Key() const override { return DeviceData::Instance()->CloudKey.value_or(""); }
    void KeepKey(const std::string& key) override {
        DeviceData::Instance()->CloudKey = key;
        DeviceData::Save();
    }

protected:
    virtual void Log(const std::string& text) const { log::message("[StandaloneGameCenterService] " + text); }
};

}  // namespace Mirk
