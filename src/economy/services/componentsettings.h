// ComponentSettings: the game's name and version, and by what stores know it.
#pragma once
#include <string_view>

namespace Mirk {

struct ComponentSettings {
    static constexpr std::string_view AppName = "Wexholt";
    static constexpr std::string_view AppVersion = "1.41";
    static constexpr int AppBuild = 1;
    static constexpr std::string_view AndroidStoreID = "com.Mirk.Wexholt", iOSBundleID = "com.Mirk.Wexholt";
    static constexpr std::string_view iOSStoreID = "";  // the store gives it
};

}  // namespace Mirk
