/*
 * Checks the form of a player's key and derives the public id from it.
 */
#include "persistence/cloud/protocol.h"
#include <openssl/sha.h>

namespace Mirk::Cloud {

bool isKey(std::string_view text) {
    constexpr std::string_view form = "00000000-0000-0000-0000-000000000000";
    if (text.size() != form.size()) return false;
    for (size_t i = 0; i < form.size(); ++i) {
        const char c = text[i];
        // Capital letters are refused, so one key has one spelling and therefore one id.
        if (form[i] == '-' ? c != '-' : !((c >= '0' && c <= '9') || (c >= 'a' && c <= 'f'))) return false;
    }
    return true;
}
// Only the first 16 of the 32 hash bytes are used, two digits each: a byte of 167 becomes "a7".
std::string playerID(std::string_view key) {
    unsigned char hash[SHA256_DIGEST_LENGTH];
    SHA256(reinterpret_cast<const unsigned char*>(key.data()), key.size(), hash);
    std::string id = "w";
    for (int i = 0; i < 16; ++i) {
        constexpr char digits[] = "0123456789abcdef";
        id += digits[hash[i] >> 4];
        id += digits[hash[i] & 15];
    }
    return id;
}

}  // namespace Mirk::Cloud
