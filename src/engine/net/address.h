// Where a server is: "wss://cloud.example:3100/path". A plain connection is for this machine only.
#pragma once
#include <optional>
#include <string>
#include <string_view>

namespace engine {

struct NetAddress {
    bool encrypted = true;
    std::string host, port, path = "/";

    // Nothing: it isn't one for web or WebSocket. The port may be missing: then it is the usual one.
    static std::optional<NetAddress> read(std::string_view url, std::string_view usualPort = "");
    std::string place() const;  // host and port, as they stand in a link
    bool isThisMachine() const;
};

}  // namespace engine
