/*
 * Hands each request to a connection that carries its key, from one pool shared by the whole
 * program. The Send of the interface goes the same way with an empty key and cuts the reply down
 * to its first part.
 */
#include "persistence/cloud/websocketproxy.h"
#include "persistence/cloud/websocketproxysettings.h"

namespace Mirk {

// Without an address Instance stays null, which is how callers see that there is no server.
void WebSocketProxy::AssignInstance() {
    if (!WebSocketProxySettings::HasValidSetting()) return;
    log::message("[WEBSOCKET] " + WebSocketProxySettings::WSUrl());
    static WebSocketProxy proxy;
    NetworkHandler::Instance = &proxy;
}

std::vector<std::unique_ptr<WSClient>>& WebSocketProxy::pool() {
    static auto* clients = new std::vector<std::unique_ptr<WSClient>>;  // connections end with the program, not with its statics
    return *clients;
}

// The one with the fewest waiting requests, the first of equals; a new one where even that has some.
WSClient& WebSocketProxy::chooseClient(const std::string& key) {
    auto& all = pool();
    // Requests without a key count as a key of their own: they too close idle connections of the
    // player.
    std::erase_if(all, [&](auto& client) { return client->Key != key && client->IsIdle(); });
    WSClient* chosen = nullptr;
    for (auto& client : all)
        if (client->Key == key && (!chosen || client->RemainingMessageCount() < chosen->RemainingMessageCount())) chosen = client.get();
    // The threshold counts connections of all keys. Once it is reached, requests queue on the
    // least busy one, but a key that has none still gets its own.
    if (!chosen || (chosen->RemainingMessageCount() > 0 && all.size() < PoolThreshold)) chosen = all.emplace_back(std::make_unique<WSClient>(key)).get();
    return *chosen;
}

void WebSocketProxy::Send(Answer<WSCallback> answer, const std::string& key, Cloud::Method method, std::vector<std::string> parameters) {
    if (!WebSocketProxySettings::HasValidSetting()) return answer({});
    chooseClient(key).Enqueue({std::move(answer), method, std::move(parameters)});
}
void WebSocketProxy::Send(Answer<NetworkResponse> answer, Cloud::Method method, std::vector<std::string> parameters) {
    Send([answer](WSCallback reply) { answer({reply.Success(), reply.args.empty() ? "" : std::move(reply.args[0])}); }, "", method, std::move(parameters));
}

}  // namespace Mirk
