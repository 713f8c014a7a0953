// WexaRemoteSettings: two values that those who run the server can change without a new game: whether old versions are kept out, and
// which one is asked for. They are fetched once, at the start; where that fails, those of the last time hold.
#pragma once
#include <string>
#include "persistence/cloud/mirkwebclient.h"

namespace Mirk {

class WexaRemoteSettings {
public:
    static inline bool IsSettingsUpdated = false;  // whatever holds in this run is known

    static void Initialize();
    static bool AppFilteringEnabled() { return filtering_; }
    static const std::string& MinAppVersion() { return version_; }

    static void UseLastOnes();                     // nobody waits for the server any longer
    static bool Read(std::string_view json);       // false: these aren't settings, and nothing changes

private:
    static void settle(const char* origin);
    static inline bool filtering_ = false;
    static inline std::string version_;
};

}  // namespace Mirk
