/*
 * Cuts a text into a tree of lines by indentation and reads the words of a line one by one. The
 * constructor does the cutting in a single pass; Words then walks over one line, each read
 * shortening what remains, and hands its complaints to Outline::fail, which throws. Lines and
 * words are views into the outline's own text, so the outline must outlive them.
 */
#include "engine/animation/outline.h"
#include <charconv>
#include <cmath>
#include <stdexcept>
#include <utility>

namespace engine {
namespace {
constexpr std::string_view blanks = " \t\r";
std::string_view trimmed(std::string_view s) {
    size_t from = s.find_first_not_of(blanks);
    return from == s.npos ? std::string_view() : s.substr(from, s.find_last_not_of(blanks) + 1 - from);
}
// The whole word has to be a finite number: 1.5x, inf and an empty word are refused. from_chars
// knows no leading plus, so that is cut off first.
bool read(std::string_view word, float& value) {
    if (word.starts_with('+')) word.remove_prefix(1);
    auto result = std::from_chars(word.data(), word.data() + word.size(), value);
    return result.ec == std::errc() && result.ptr == word.data() + word.size() && std::isfinite(value);
}
}  // namespace

Outline::Outline(std::string text, std::string file) : text_(std::move(text)), file_(std::move(file)) {
    struct Open {
        size_t indent;
        std::vector<Line>* lines;  // of the line that stands there
    };
    std::vector<Open> open;
    int number = 0;
    for (std::string_view rest = text_; !rest.empty();) {
        std::string_view line = rest.substr(0, rest.find('\n'));
        rest.remove_prefix(std::min(rest.size(), line.size() + 1));
        ++number;
        size_t indent = line.find_first_not_of(blanks);
        if (indent == line.npos || line[indent] == '#') continue;
        // A # with a space on both sides starts a comment; #fff within a line stays.
        if (size_t comment = line.find(" # "); comment != line.npos) line = line.substr(0, comment);
        while (!open.empty() && open.back().indent >= indent) open.pop_back();
        // Lines indented as far or further have been closed by now, so the last one open is the
        // parent.
        auto& into = open.empty() ? lines_ : *open.back().lines;
        // Pointers stay good: a line's own list grows only while it is the last one of its parent's.
        into.push_back({trimmed(line), number, {}});
        open.push_back({indent, &into.back().lines});
    }
}

void Outline::fail(const Line& line, const std::string& what) const {
    throw std::runtime_error(file_ + ":" + std::to_string(line.number) + ": " + what);
}

std::string_view Words::peek() const { return rest_.substr(0, rest_.find_first_of(blanks)); }
std::string_view Words::next(const char* wanted) {
    std::string_view word = peek();
    if (word.empty()) fail(std::string(wanted) + " is missing");
    rest_ = trimmed(rest_.substr(word.size()));
    return word;
}
bool Words::take(std::string_view word) {
    if (peek() != word) return false;
    next("");
    return true;
}
std::string_view Words::rest() { return std::exchange(rest_, {}); }
bool Words::numberNext() const {
    float value;
    return read(peek(), value);
}
float Words::number() {
    std::string_view word = next("a number");
    float value = 0;
    if (!read(word, value)) fail("a number should stand here, not " + std::string(word));
    return value;
}
vec3 Words::vector() {
    // Separate initializers keep the order x, y, z.
    float x = number(), y = number(), z = number();
    return {x, y, z};
}
void Words::end() {
    if (more()) fail("too much: " + std::string(rest_));
}

}  // namespace engine
