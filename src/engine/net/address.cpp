/*
 * Takes a link apart into encryption, host, port and path, and refuses what couldn't go into a
 * request unchanged. The brackets of an IPv6 address are dropped on reading and put back when host
 * and port are written together.
 */
#include "engine/net/address.h"
#include <algorithm>

namespace engine {

std::optional<NetAddress> NetAddress::read(std::string_view url, std::string_view usualPort) {
    NetAddress address;
    size_t end = url.find("://");
    if (end == url.npos) return {};
    std::string_view scheme = url.substr(0, end);
    address.encrypted = scheme == "wss" || scheme == "https";
    if (!address.encrypted && scheme != "ws" && scheme != "http") return {};
    url.remove_prefix(end + 3);

    size_t path = std::min(url.find('/'), url.size());
    if (path < url.size()) address.path = url.substr(path);
    url = url.substr(0, path);
    size_t colon = url.rfind(':'), bracket = url.rfind(']');  // of an address such as [::1]
    // A colon counts only after the bracket: "[::1]:3100" has port 3100, while "[::1]" has none
    // and gets the usual one.
    bool named = colon != url.npos && (bracket == url.npos || colon > bracket);
    address.port = named ? url.substr(colon + 1) : !usualPort.empty() ? usualPort : address.encrypted ? "443" : "80";
    address.host = named ? url.substr(0, colon) : url;
    if (address.host.starts_with('[') && address.host.ends_with(']')) address.host = address.host.substr(1, address.host.size() - 2);

    auto odd = [](unsigned char c) { return c <= ' ' || c > '~' || c == '@'; };  // nothing that could end a line of the request
    // A colon with nothing after it leaves the port empty, and the link is refused.
    bool number = !address.port.empty() && address.port.size() <= 5 && std::ranges::all_of(address.port, [](char c) { return c >= '0' && c <= '9'; });
    if (address.host.empty() || !number || std::ranges::any_of(address.host, odd) || std::ranges::any_of(address.path, odd)) return {};
    return address;
}

// A colon within the host can only mean an IPv6 address, which needs brackets to keep its port
// apart.
std::string NetAddress::place() const { return (host.find(':') == host.npos ? host : "[" + host + "]") + ":" + port; }
bool NetAddress::isThisMachine() const { return host == "localhost" || host == "::1" || host == "127.0.0.1"; }

}  // namespace engine
