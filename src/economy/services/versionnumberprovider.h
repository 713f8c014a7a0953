// VersionNumberProvider: versions as numbers that can be compared. "1.41" is 10041, and newer than "1.5".
#pragma once
#include <cstdint>
#include "economy/services/componentsettings.h"

namespace Mirk {

class VersionNumberProvider {
public:
    static int64_t BuildVersionNumber() { return VersionNumberFromString(ComponentSettings::AppVersion); }  // the game's own
    static int64_t VersionNumberFromString(std::string_view text);  // 0: it isn't one
    static bool IsVersionAboveLimit(std::string_view least) { return BuildVersionNumber() >= VersionNumberFromString(least); }
};

}  // namespace Mirk
