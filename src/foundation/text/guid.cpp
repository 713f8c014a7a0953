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
        if (!left) bits = device(), left = 8;
        uint32_t digit = c == 'y' ? 8 | (bits & 3) : bits & 15;
        c = "0123456789abcdef"[digit];
        bits >>= 4;
        --left;
    }
    return text;
}

}  // namespace Mirk
