#include "foundation/text/faststring.h"

namespace Mirk {
namespace {

// "{0}" up to "{count - 1}" begins here.
inline bool isPlaceholder(const char* at, const char* end, size_t count) {
    return *at == '{' && end - at > 2 && at[2] == '}' && unsigned(at[1] - '0') < count;
}

// The rule word by word: one value after the other, each from the end of the text to its start.
void replaceInTurn(std::string& text, std::initializer_list<std::string_view> values) {
    char digit = '0';
    for (std::string_view value : values) {
        for (size_t at = text.size(); at-- > 0;)
            if (isPlaceholder(&text[at], &text[text.size()], 10) && text[at + 1] == digit) text.replace(at, 3, value);
        ++digit;
    }
}

}  // namespace

void detail::format(std::string& into, std::string_view pattern, std::initializer_list<std::string_view> values) {
    thread_local std::string text;  // what stands in `into` may be the pattern, or a value
    const char *begin = pattern.data(), *end = begin + pattern.size();
    size_t length = pattern.size();
    for (const char* c = begin; c != end; ++c)
        if (isPlaceholder(c, end, values.size())) length += values.begin()[c[1] - '0'].size() - 3;
    if (length > text.capacity()) text.reserve(length + 16);  // the next number may be longer
    text.resize(length);

    char* out = text.data();
    bool braceLeft = false;
    for (const char* c = begin; c != end; ++c)
        if (isPlaceholder(c, end, values.size())) {
            for (char v : values.begin()[c[1] - '0']) braceLeft |= v == '{', *out++ = v;
            c += 2;
        } else braceLeft |= *c == '{', *out++ = *c;
    // One pass does it, unless a value brought a placeholder with it.
    if (braceLeft) replaceInTurn(text.assign(pattern), values);
    into.swap(text);
}

}  // namespace Mirk
