// Socket: a WebSocket, over which whole messages go to a server and back. It is used on the main thread only, and calls back there; a
// thread of its own does the work, and counts limits in real seconds, whatever the game's time does.
//
//   Socket socket("wss://cloud.example:3100", {{"Authorization", key}});
//   socket.received = [&](std::string message) { ... };
//   socket.closed = [&](const std::string& why) { ... };  // once, at last; also when it never opened
//   socket.send("hello");                                 // leaves as soon as the socket is open
//
// An encrypted one opens only to a server whose certificate is good for just that host.
#pragma once
#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace engine {

class SocketLink;
using WebHeaders = std::vector<std::pair<std::string, std::string>>;

class Socket {
public:
    static constexpr size_t LargestMessage = 1 << 20;  // a server that sends more is left

    explicit Socket(const std::string& url, const WebHeaders& headers = {});
    ~Socket();  // closes it, without a call
    Socket(const Socket&) = delete;

    std::function<void(std::string message)> received;
    std::function<void(const std::string& why)> closed;

    void send(std::string message);
    void closeIn(double seconds);  // unless it is told otherwise meanwhile; 0: never

private:
    std::shared_ptr<SocketLink> link_;
};

}  // namespace engine
