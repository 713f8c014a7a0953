// Where a server is: "wss://cloud.example:3100/path". A plain connection is for this machine only.
#pragma once
#include <optional>
#include <string>
#include <string_view>

namespace engine {

struct NetAddress {
    bool encrypted = true;
    std::string host, port, path = "/";

    static std::optional<NetAddress> read(std::string_view url);  // nothing: it isn't one for web or WebSocket
    bool isThisMachine() const;
};

}  // namespace engine
