// WebSocketProxy: the way to the cloud server. Requests are spread over a few connections, each with the key of the player for whom they
// ask; connections of a key that is no longer in use close when they have nothing more to do.
//
//   WebSocketProxy::Send([](WSCallback reply) { ... }, key, Cloud::Method::CheckIfGCIDExists, {Cloud::playerID(key)});
#pragma once
#include <memory>
#include "persistence/cloud/networkhandler.h"
#include "persistence/cloud/wsclient.h"

namespace Mirk {

class WebSocketProxy final : public INetworkHandler {
public:
    static constexpr size_t PoolThreshold = 10;  // connections

    static void AssignInstance();                // where a server is set
    // Without a server the answer is there at once.
    static void Send(Answer<WSCallback> answer, const std::string& key, Cloud::Method method, std::vector<std::string> parameters);
    void Send(Answer<NetworkResponse> answer, Cloud::Method method, std::vector<std::string> parameters) override;

private:
    static WSClient& chooseClient(const std::string& key);
    static std::vector<std::unique_ptr<WSClient>>& pool();
};

}  // namespace Mirk
