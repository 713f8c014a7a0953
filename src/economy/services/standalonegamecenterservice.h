// StandaloneGameCenterService: the player on a desktop, where no platform signs him in. He is who has the key to his own copy on the
// cloud server; achievements are only noted in the log.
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
    bool IsAuthenticated() const override { return !Key().empty(); }
    std::string UserID() const override { return IsAuthenticated() ? Cloud::playerID(Key()) : ""; }
    void ReportProgress(std::string_view achievement, float) override {
        if (IsAuthenticated()) log::message("[StandaloneGameCenterService] ReportProgress " + std::string(achievement));
    }

    std::string Key() const override { return DeviceData::Instance()->CloudKey.value_or(""); }
    void KeepKey(const std::string& key) override {
        DeviceData::Instance()->CloudKey = key;
        DeviceData::Save();
    }
};

}  // namespace Mirk
