/*
 * Reads and writes UTF-8 one character at a time. Whatever reads goes through next(), which moves
 * on by at least one byte for any input, so the loops here end on broken text too. A character
 * above U+FFFF counts as two units, the surrogate pair it takes in UTF-16.
 */
#include "engine/core/utf8.h"

namespace engine::utf8 {

char32_t next(std::string_view text, size_t& at) {
    auto byte = [&](size_t i) { return i < text.size() ? uint8_t(text[i]) : 0u; };
    uint32_t first = byte(at);
    // 0 marks a byte that can't begin a character: a continuation byte, C0 or C1, which could only
    // start overlong forms, or F5 and up, beyond U+10FFFF.
    size_t length = first < 0x80 ? 1 : first < 0xC2 ? 0 : first < 0xE0 ? 2 : first < 0xF0 ? 3 : first < 0xF5 ? 4 : 0;
    if (length == 1) return ++at, first;
    char32_t c = first & (0x7F >> length);
    for (size_t i = 1; i < length; ++i) {
        // Behind the end byte() gives 0, which is no continuation byte, so a character cut short
        // counts as broken.
        if ((byte(at + i) & 0xC0) != 0x80) length = 0;
        // E2 82 AC gives 2, then 0x82, then 0x20AC.
        c = c << 6 | (byte(at + i) & 0x3F);
    }
    bool good = length && !(length == 3 && (c < 0x800 || (c >= 0xD800 && c < 0xE000))) && !(length == 4 && (c < 0x10000 || c > 0x10FFFF));
    // After a broken start only one byte is skipped, so a good character right behind it isn't
    // lost.
    at += good ? length : 1;
    return good ? c : 0xFFFD;
}

void append(std::string& text, char32_t c) {
    if (c >= 0x110000 || (c >= 0xD800 && c < 0xE000)) c = 0xFFFD;
    if (c < 0x80) text += char(c);
    else if (c < 0x800) (text += char(0xC0 | c >> 6)) += char(0x80 | (c & 63));
    else if (c < 0x10000) ((text += char(0xE0 | c >> 12)) += char(0x80 | (c >> 6 & 63))) += char(0x80 | (c & 63));
    else (((text += char(0xF0 | c >> 18)) += char(0x80 | (c >> 12 & 63))) += char(0x80 | (c >> 6 & 63))) += char(0x80 | (c & 63));
}

void repair(std::string& text) {
    bool broken = false;
    for (size_t at = 0; at < text.size() && !broken;) broken = next(text, at) == 0xFFFD;
    if (!broken) return;
    std::string good;
    for (size_t at = 0; at < text.size();) append(good, next(text, at));
    text = std::move(good);
}

size_t units(std::string_view text) {
    size_t count = 0;
    for (size_t at = 0; at < text.size();) count += next(text, at) > 0xFFFF ? 2 : 1;
    return count;
}
std::string_view prefix(std::string_view text, size_t limit) {
    size_t at = 0;
    for (size_t count = 0; at < text.size();) {
        size_t after = at;
        // Reads with a copy, so that `at` still stands before a character that passes the limit.
        count += next(text, after) > 0xFFFF ? 2 : 1;
        if (count > limit) break;
        at = after;
    }
    return text.substr(0, at);
}
size_t characters(std::string_view text) {
    size_t count = 0;
    for (size_t at = 0; at < text.size(); ++count) next(text, at);
    return count;
}

}  // namespace engine::utf8
