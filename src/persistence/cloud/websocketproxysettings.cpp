/*
 * Builds the server's addresses for sockets and web pages from one setting, which is read anew on
 * each call.
 */
#include "persistence/cloud/websocketproxysettings.h"
#include <cstdlib>
#include "engine/net/address.h"

namespace Mirk {
namespace {

constexpr const char* usualPort = "3100";

std::string url(std::string_view scheme, std::string_view path) {
    // A variable that is set but empty still replaces the address in the settings.
    const char* chosen = std::getenv("WEXHOLT_CLOUD");
    std::string text = chosen ? chosen : WebSocketProxySettings::Instance().Address;
    const bool named = text.find("://") != text.npos;
    auto server = NetAddress::read(named ? text : "wss://" + text, usualPort);
    if (!server) return "";
    const bool encrypted = !server->isThisMachine() || (named && server->encrypted);
    return std::string(scheme) + (encrypted ? "s" : "") + "://" + server->place() + std::string(path);
}

}  // namespace

std::string WebSocketProxySettings::WSUrl() { return url("ws", "/"); }
std::string WebSocketProxySettings::WebUrl(std::string_view path) { return url("http", path); }

void WebSocketProxySettings::describe(Types& types) {
    auto d = types.add<WebSocketProxySettings>("WebSocketProxySettings");
    FIELD(d, Address);
}

}  // namespace Mirk
