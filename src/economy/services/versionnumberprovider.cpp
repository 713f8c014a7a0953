#include "economy/services/versionnumberprovider.h"
#include <algorithm>
#include <charconv>

namespace Mirk {

int64_t VersionNumberProvider::VersionNumberFromString(std::string_view text) {
    auto number = [](std::string_view digits) -> int64_t {
        int64_t value = -1;
        const bool plain = digits.size() <= 9 && std::ranges::all_of(digits, [](char c) { return c >= '0' && c <= '9'; });
        if (plain) std::from_chars(digits.data(), digits.data() + digits.size(), value);
        return value;
    };
    const size_t point = text.find('.');
    if (point == text.npos) return 0;
    const int64_t first = number(text.substr(0, point)), second = number(text.substr(point + 1));
    return first < 0 || second < 0 ? 0 : first * 10000 + second;
}

}  // namespace Mirk
