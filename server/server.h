// Server: listens, and lets each connection talk to the storage. One port serves WebSockets, for players, and plain web requests:
//
//   GET /settings     what the game asks before it starts, as JSON
//   GET /health       200 as long as copies reach the disk
//
// Everything that a client can do slowly, often or at length has a limit.
#pragma once
#include <cstdint>
#include <memory>
#include "settings.h"
#include "storage.h"

namespace cloud {

class Server {
public:
    Server(const Settings& settings, Storage& storage);  // throws when the port or the certificate is no good
    ~Server();
    uint16_t port() const;
    void run();                                  // until a signal, or stop
    void stop();                                 // from any thread

private:
    struct Net;
    std::unique_ptr<Net> net_;
};

}  // namespace cloud
