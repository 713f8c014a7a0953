// Short texts for the screen. Whoever redraws a text keeps a string for it: written into it again and again, it costs no
// memory after the first frames.
//
//   FastString::Write(counter, current, '/', maximum);      // "3/12"
//   FastString::FormatTo(label, pattern, gold, name);       // "{0}" becomes the gold, "{1}" the name
//   std::string once = FastString::Format(pattern, gold);
#pragma once
#include <charconv>
#include <concepts>
#include <initializer_list>
#include <string>
#include <string_view>
#include "engine/core/format.h"
#include "foundation/mirk.h"

namespace Mirk {

// A value on its way into a text: an integer, a character or a text.
class TextPart {
public:
    TextPart(std::string_view text) : text_(text) {}
    TextPart(const std::string& text) : text_(text) {}
    TextPart(const char* text) : text_(text) {}
    TextPart(char character) : digits_{character}, text_(digits_, 1) {}
    TextPart(std::integral auto number)
        : text_(digits_, size_t(std::to_chars(digits_, digits_ + sizeof digits_, number).ptr - digits_)) {}
    TextPart(const TextPart&) = delete;
    operator std::string_view() const { return text_; }

private:
    char digits_[20];
    std::string_view text_;
};

namespace detail {
void format(std::string& text, std::string_view pattern, std::initializer_list<std::string_view> values);
}  // namespace detail

namespace FastString {

template <class... Values>
void Write(std::string& text, const Values&... values) {  // one behind the other
    text.clear();
    (text.append(TextPart(values)), ...);
}

// "{0}" to "{9}" in the pattern become the values. They are put in one after the other, so what came with one may ask
// for the next.
template <class... Values>
void FormatTo(std::string& text, std::string_view pattern, const Values&... values) {
    detail::format(text, pattern, {TextPart(values)...});
}
template <class... Values>
std::string Format(std::string_view pattern, const Values&... values) {
    std::string text;
    FormatTo(text, pattern, values...);
    return text;
}

}  // namespace FastString

inline std::string ToStringFast(int number) { return std::string(TextPart(number)); }
// With its digits in groups, as the player's language writes them.
inline std::string ToCoinFormattedString(int number, const Culture& culture = Culture::device()) {
    return number ? format(culture, "{0:###,###}", number) : "0";
}

}  // namespace Mirk
