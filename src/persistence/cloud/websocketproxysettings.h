// Where the cloud server is: settings/WebSocketProxySettings.xml, or the environment's WEXHOLT_CLOUD, which goes first. Without an
// address the game opens no connection at all.
//
//   WEXHOLT_CLOUD=localhost ./play
#pragma once
#include "app/singletons/settingsasset.h"

namespace Mirk {

class WebSocketProxySettings final : public ScriptableObjectBase<WebSocketProxySettings> {
public:
    std::string Address;               // "cloud.example" or "cloud.example:3100"; empty: there is none

    static bool HasValidSetting() { return !WSUrl().empty(); }
    static std::string WSUrl();        // plain on this machine, unless "wss://" stands before the address; encrypted everywhere else
    static std::string WebUrl(std::string_view path);
    static void describe(Types&);
};

}  // namespace Mirk
