// Short texts for the screen. Whoever redraws a text keeps a string for it: written into it again and again, it costs no
// memory after the first frames.
//
//   Write(counter, current, '/', maximum);               // "3/12"
//   Format(label, pattern, gold, name);                  // "{0}" becomes the gold, "{1}" the name
//   std::string once = FastString::Format(pattern, 3);
#pragma once
#include <charconv>
#include <concepts>
#include <string>
#include <string_view>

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

template <class... Values>
void Write(std::string& text, const Values&... values) {
    text.clear();
    (text.append(TextPart(values)), ...);
}

// Replaces every "{index}" in the text.
void ReplaceFormat(std::string& text, int index, const TextPart& value);

// One value after the other is put in, so a later placeholder may come with an earlier value.
template <class... Values>
void Format(std::string& text, std::string_view pattern, const Values&... values) {
    text.assign(pattern);
    int index = 0;
    (ReplaceFormat(text, index++, values), ...);
}

namespace FastString {
template <class... Values>
std::string Format(std::string_view pattern, const Values&... values) {
    std::string text;
    Mirk::Format(text, pattern, values...);
    return text;
}
}  // namespace FastString

inline std::string ToStringFast(int number) { return std::string(TextPart(number)); }

}  // namespace Mirk
