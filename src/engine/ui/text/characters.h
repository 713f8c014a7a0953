// What characters are, as far as setting them in lines needs it.
#pragma once
#include <string_view>

namespace engine {

constexpr bool isOneOf(char32_t c, std::u32string_view all) { return all.find(c) != all.npos; }

constexpr bool isDigit(char32_t c) { return c >= '0' && c <= '9'; }
constexpr bool isSignBeforeNumber(char32_t c) { return isOneOf(c, U"+-−×±$€£¥"); }
constexpr bool isSignAfterNumber(char32_t c) { return isOneOf(c, U"%€×"); }
constexpr bool isSignInNumber(char32_t c) { return isOneOf(c, U".,:/\u00A0"); }

constexpr bool isSpace(char32_t c) { return c == ' ' || c == '\t' || c == '\n' || c == U'\u3000' || c == U'\u200B'; }  // a line may end here
constexpr bool isChinese(char32_t c) { return (c >= 0x2E80 && c < 0xA000) || (c >= 0xF900 && c < 0xFB00) || (c >= 0xFE30 && c < 0xFE50) || (c >= 0xFF00 && c < 0xFFF0) || (c >= 0x20000 && c < 0x40000); }
constexpr bool isSharedWithChinese(char32_t c) { return isOneOf(c, U"“”‘’…—·"); }

// Whether a line may end between two characters.
constexpr bool mayBreak(char32_t before, char32_t after) {
    if (isSpace(after)) return false;                                  // spaces hang on the line that they end
    if (isSpace(before)) return !isOneOf(after, U"!?:;»%–—");          // French spaces before signs; no line begins with a dash
    if (isOneOf(after, U"、。，．：；？！）」』》】〉〕％・,.;:!?)]}”’…—·%") || isOneOf(before, U"（「『《【〈〔([{“‘$€£¥")) return false;
    if (isChinese(before) || isChinese(after)) return true;
    return isOneOf(before, U"-‐–—") && !isDigit(after);
}

}  // namespace engine
