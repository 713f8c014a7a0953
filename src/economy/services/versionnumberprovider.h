// VersionNumberProvider: versions as numbers that can be compared. "1.41" is 10041, and newer than "1.5".
#pragma once
#include <cstdint>
#include <string_view>

namespace Mirk {

class VersionNumberProvider {
public:
    static constexpr std::string_view AppVersion = "1.41";  // the game's own

    static int64_t BuildVersionNumber() { return VersionNumberFromString(AppVersion); }
    static int64_t VersionNumberFromString(std::string_view text);  // 0: it isn't one
    static bool IsVersionAboveLimit(std::string_view least) { return BuildVersionNumber() >= VersionNumberFromString(least); }
};

}  // namespace Mirk
