// What those who run the server can choose: lines of "name = value" in a file, or --name value. See settings.cpp for the names.
#pragma once
#include <cstdint>
#include <stdexcept>
#include <string>
#include <vector>
#include "persistence/cloud/protocol.h"

namespace cloud {

struct Settings {
    std::string data = "cloud-data";         // the folder with all copies; only its owner may open it
    std::string address;                     // to listen on; empty: every one with a certificate, else only this machine
    uint16_t port = 3100;                    // 0: any free one; it is told on the standard output
    std::string certificate, privateKey;     // files in PEM; a renewed one counts for the next connection
    std::string proxies;                     // addresses of load balancers, with spaces between: they name the client's in X-Forwarded-For
    uint32_t threads = 0;                    // 0: one for each core

    // What the game asks before it starts.
    bool appFiltering = false;               // older versions than appVersion don't start any more
    std::string appVersion;
    std::string newestVersion;               // told to players who have an older one

    // Limits. Times are in seconds.
    uint32_t largestProfile = Mirk::Cloud::LargestProfile;  // in bytes; the game takes no larger one back
    uint32_t connections = 50, newProfiles = 20;  // of one address: at once, and in an hour
    uint32_t handshakeTime = 10, requestTime = 30, idleTime = 60;
    uint32_t waitingCopies = 2000;           // before the disk; who comes after them is sent away

    static const char* help();
};

struct WrongSetting : std::runtime_error {
    using std::runtime_error::runtime_error;
};
Settings readSettings(const std::vector<std::string>& words);

}  // namespace cloud
