// Process-wide values that several layers read.
#pragma once
#include <string>

namespace Mirk {

struct Global {
    static inline std::string UserName, UserId, AppVersionString;
    static inline int AppVersion = 0;
#ifdef DEVELOPMENT_BUILD
    static inline bool IsDebugBuild = true;   // the game reports jobs and listeners that outlive what they belong to
#else
    static inline bool IsDebugBuild = false;
#endif
};

}  // namespace Mirk
