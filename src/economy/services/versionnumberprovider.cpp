/*
 * Turns a version text into a number that sorts as versions do, the part before the point weighing
 * 10000 times the part after it. Bad text gives 0, a limit that every build reaches.
 */
#include "economy/services/versionnumberprovider.h"
#include <algorithm>
#include <charconv>
#include "engine/core/log.h"

namespace Mirk {

int64_t VersionNumberProvider::VersionNumberFromString(std::string_view text) {
    auto number = [](std::string_view digits) -> int64_t {
        int64_t value = -1;
        // Empty digits pass this test, but from_chars then leaves -1, so "1." is refused, as is
        // "1.2.3" for its second point.
        const bool plain = digits.size() <= 9 && std::ranges::all_of(digits, [](char c) { return c >= '0' && c <= '9'; });
        if (plain) std::from_chars(digits.data(), digits.data() + digits.size(), value);
        return value;
    };
    const size_t point = text.find('.');
    const int64_t first = number(text.substr(0, point)), second = point == text.npos ? -1 : number(text.substr(point + 1));
    if (first >= 0 && second >= 0) return first * 10000 + second;
    if (!text.empty()) engine::log::error("Invalid version number! It should follow XXX.YYY pattern.");
    return 0;
}

}  // namespace Mirk
