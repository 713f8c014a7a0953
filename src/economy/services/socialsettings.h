// SocialSettings: how platforms name the game's leaderboards, from settings/SocialSettings.xml. The service for a platform asks for its own:
//
//   SocialSettings::GetLeaderboardId("league_0", &SocialEntry::GoogleID)
#pragma once
#include "app/singletons/settingsasset.h"
#include "persistence/records/records.h"

namespace Mirk {

struct SocialEntry {
    MaybeText Name, IPhoneID, GoogleID, AmazonID, FacebookObjectURL;
};

class SocialSettings final : public ScriptableObjectBase<SocialSettings> {
public:
    std::vector<SocialEntry> LeaderBoards;
    static MaybeText GetLeaderboardId(std::string_view name, MaybeText SocialEntry::*platform) {  // null: it has none there
        for (auto& entry : Instance().LeaderBoards)
            if (entry.Name == name) return entry.*platform;
        return {};
    }
    static void describe(Types& types) {
        {
            auto d = types.add<SocialEntry>("SocialEntry");
            FIELD(d, Name);
            FIELD(d, IPhoneID);
            FIELD(d, GoogleID);
            FIELD(d, AmazonID);
            FIELD(d, FacebookObjectURL);
        }
        auto d = types.add<SocialSettings>("SocialSettings");
        FIELD(d, LeaderBoards);
    }
};

}  // namespace Mirk
