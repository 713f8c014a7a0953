/*
 * Makes random names in the form of a version 4 UUID and brings typed ones into the same
 * lower-case, hyphenated form.
 */
#include "foundation/text/guid.h"
#include <cstdint>
#include <random>

namespace Mirk {

std::string NewGuid() {
    static std::random_device device;  // not the game's own chance: a repeated run must not repeat its names
    std::string text = "xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx";
    uint32_t bits = 0;
    int left = 0;
    for (char& c : text) {
        if (c != 'x' && c != 'y') continue;
        // One draw serves eight digits of four bits, so the 31 open places take four draws.
        if (!left) bits = device(), left = 8;
        // The variant digit: 8 | 0 to 3 gives 8, 9, a or b.
        uint32_t digit = c == 'y' ? 8 | (bits & 3) : bits & 15;
        c = "0123456789abcdef"[digit];
        bits >>= 4;
        --left;
    }
    return text;
}

std::optional<std::string> ReadGuid(std::string_view text) {
    std::string guid;
    for (char c : text) {
        if (c == '-' || c == ' ') continue;
        if (c >= 'A' && c <= 'F') c = char(c - 'A' + 'a');
        if (!((c >= '0' && c <= '9') || (c >= 'a' && c <= 'f'))) return {};
        if (guid.size() == 8 || guid.size() == 13 || guid.size() == 18 || guid.size() == 23) guid += '-';
        guid += c;
    }
    // 32 digits and four hyphens; too few or too many digits miss 36.
    return guid.size() == 36 ? std::optional(guid) : std::nullopt;
}

}  // namespace Mirk
