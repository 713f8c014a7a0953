// Process-wide values that several layers read.
#pragma once
#include <string>

namespace Mirk {

struct Global {
    static inline std::string UserName, UserId, AppVersionString;
    static inline int AppVersion = 0;
    static inline bool IsDebugBuild = false;  // set once at start-up
};

}  // namespace Mirk
