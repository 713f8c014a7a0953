/*
 * Builds JSON text in one string, while open_ remembers the levels not yet closed and named_
 * whether a member's name waits for its value. Each value passes through value() before its own
 * text is added, so commas, line breaks and the check of the place happen there; for members
 * WritePropertyName does the comma and the line. A call in the wrong place throws before it adds
 * anything.
 */
#include "persistence/json/jsonwriter.h"
#include <cmath>
#include "engine/core/utf8.h"

namespace Mirk {

void JsonWriter::line() {
    if (PrettyPrint) (text_ += '\n').append(open_.size(), ' ');
}

void JsonWriter::value() {
    if (open_.empty() && text_.empty() && !Validate) return;
    if (open_.empty()) throw JsonException(text_.empty() ? "Can't add a value here" : "A complete JSON symbol has already been written");
    Level& level = open_.back();
    if (level.kind == '{') {
        // The name has already brought its comma and line, so here it is only used up. A second
        // value for the same name throws.
        if (!std::exchange(named_, false)) throw JsonException("Can't add a value here");
        return;
    }
    if (!std::exchange(level.empty, false)) text_ += ',';
    line();
}

void JsonWriter::open(char kind) {
    if (open_.empty() && !text_.empty()) throw JsonException("A complete JSON symbol has already been written");
    if (!open_.empty()) {
        if (open_.back().kind == '{' && !named_) throw JsonException("Expected a property");
        // Must come before the push: it settles the comma or the name of the outer level, which is
        // still the last one.
        value();
    } else {
        line();
    }
    text_ += kind;
    open_.push_back({kind});
}
void JsonWriter::close(char kind) {
    if (open_.empty() || open_.back().kind != kind - 2 || named_)
        throw JsonException(kind == '}' ? "Can't close an object here" : "Can't close an array here");
    open_.pop_back();
    line();
    text_ += kind;
}

void JsonWriter::WritePropertyName(std::string_view name) {
    if (open_.empty() || open_.back().kind != '{' || named_) throw JsonException("Can't add a property here");
    if (!std::exchange(open_.back().empty, false)) text_ += ',';
    line();
    string(name);
    text_ += PrettyPrint ? ": " : ":";
    named_ = true;
}

void JsonWriter::word(std::string_view word) {
    value();
    text_ += word;
}
void JsonWriter::Write(engine::Argument v) {
    value();
    if (v.kind == engine::Argument::Kind::Text) return string(v.text);
    if (v.kind == engine::Argument::Kind::Whole) {
        char digits[24];
        text_.append(digits, std::to_chars(digits, digits + 24, v.whole).ptr);
        return;
    }
    if (std::isfinite(v.number)) return engine::formatOne(text_, engine::Culture::invariant(), "", v);
    std::string name;                                     // JSON has no numbers for these: "NaN", "Infinity"
    engine::formatOne(name, engine::Culture::invariant(), "", v);
    string(name);
}

void JsonWriter::string(std::string_view s) {
    auto unit = [&](uint32_t c) {
        text_ += "\\u";
        for (int shift = 12; shift >= 0; shift -= 4) text_ += "0123456789ABCDEF"[c >> shift & 15];
    };
    const size_t begin = text_.size();
    text_ += '"';
    for (size_t at = 0; at < s.size();) {
        size_t start = at;
        while (at < s.size() && s[at] >= 32 && s[at] < 127 && s[at] != '"' && s[at] != '\\') ++at;
        text_.append(s, start, at - start);
        if (at == s.size()) break;
        // The two rows run side by side: the character at place i is written as a backslash and
        // the letter at place i.
        static constexpr std::string_view plain = "\"\\\b\t\n\f\r", escaped = "\"\\btnfr";
        if (size_t i = plain.find(s[at]); i != plain.npos) {
            (text_ += '\\') += escaped[i];
            ++at;
            continue;
        }
        char32_t c = engine::utf8::next(s, at);
        if (c < 0x10000) {
            unit(c);
        } else {  // in two halves
            // 0x1F600 gives D83D and DE00. The lower half needs no subtraction, as 0x10000 has
            // none of the low ten bits.
            unit(0xD800 + ((c - 0x10000) >> 10));
            unit(0xDC00 + (c & 0x3FF));
        }
    }
    text_ += '"';
    if (!EscapeStrings) return;
    // The finished text is taken back and escaped once more, its outer quotes included, since
    // begin lies before the first of them: "a" becomes \"a\".
    const std::string plain = text_.substr(begin);
    text_.resize(begin);
    for (char c : plain) {
        if (c == '"' || c == '\\') text_ += '\\';
        text_ += c;
    }
}

}  // namespace Mirk
