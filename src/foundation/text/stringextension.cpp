/*
 * Text helpers that stand alone, except that ContainsIgnore compares what withoutCapitals makes of
 * both its texts.
 */
#include "foundation/text/stringextension.h"
#include <charconv>
#include <cwctype>
#include "engine/core/utf8.h"

namespace Mirk {

std::string Remove(std::string_view input, std::string_view part) {
    std::string text(input);
    if (size_t at = text.find(part); at != text.npos) text.erase(at, part.size());
    return text;
}
static std::u32string withoutCapitals(std::string_view text) {
    static const locale_t plain = newlocale(LC_CTYPE_MASK, "C", nullptr), all = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
    std::u32string small;
    // One code point becomes one code point, so ß doesn't match SS. Without C.UTF-8 the plain
    // locale lowers ASCII only.
    for (size_t at = 0; at < text.size();) small += char32_t(towlower_l(wint_t(engine::utf8::next(text, at)), all ? all : plain));
    return small;
}
bool ContainsIgnore(std::string_view input, std::string_view part) {
    return withoutCapitals(input).find(withoutCapitals(part)) != std::u32string::npos;
}
int ToInt32(std::string_view text) {
    int number = 0;
    // Stops where the number ends: "12ab" gives 12. A leading space or plus, or a number too large
    // for int, leaves 0.
    std::from_chars(text.data(), text.data() + text.size(), number);
    return number;
}
std::string GetVersionNumberFromBuildID(std::string_view id) {
    size_t end = id.rfind('.');
    // No dot gives an empty text.
    return std::string(id.substr(0, end == id.npos ? 0 : end));
}

}  // namespace Mirk
