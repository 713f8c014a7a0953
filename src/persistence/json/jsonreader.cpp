/*
 * Turns JSON text into tokens, one for each Read, without building a tree. next_ says what may
 * stand at the current place, and open_ holds the bracket of each level not yet closed; together
 * they decide whether a comma, a name, a value or an end fits. space() brings at_ to the next
 * character that counts, and the method for the token then leaves at_ just behind it. Whatever
 * doesn't fit ends in a JsonException, and nothing sets the reader back after one.
 */
#include "persistence/json/jsonreader.h"
#include <algorithm>
#include <charconv>
#include "engine/core/utf8.h"

namespace Mirk {
namespace {
constexpr size_t mostLevels = 500;
constexpr const char* cutOff = "Input doesn't evaluate to proper JSON text";
bool blank(char c) { return c == ' ' || (c >= 9 && c <= 13); }
bool digit(char c) { return c >= '0' && c <= '9'; }
}  // namespace

void JsonReader::invalidCharacter() const {
    if (at_ == end_) throw JsonException(cutOff);
    size_t length = 0;
    engine::utf8::next({at_, size_t(end_ - at_)}, length);
    throw JsonException("Invalid character '" + std::string(at_, length) + "' in input string");
}
// A token at a place where it can't stand: named by its character's number, or by its kind.
void JsonReader::invalidToken() const {
    if (at_ == end_) throw JsonException(cutOff);
    std::string_view rest(at_, size_t(end_ - at_)), c = rest.substr(0, 1);
    std::string name;
    // An opening brace is named '123'. A single quote counts as the double one, so both give '34'.
    if (std::string_view("{}[],:\"'").find(c) != std::string_view::npos) name = std::to_string(int(*at_ == '\'' ? '"' : *at_));
    else if (digit(*at_) || *at_ == '-') name = "Number";
    else if (rest.starts_with("true")) name = "True";
    else if (rest.starts_with("false")) name = "False";
    else if (rest.starts_with("null")) name = "Null";
    else invalidCharacter();
    throw JsonException("Invalid token '" + name + "' in input string");
}

// Passes blanks and comments; false: the text is over.
bool JsonReader::space() {
    for (;;) {
        while (at_ != end_ && blank(*at_)) ++at_;
        if (at_ == end_) return false;
        if (*at_ != '/') return true;
        if (!AllowComments) invalidCharacter();
        ++at_;
        std::string_view rest(at_, size_t(end_ - at_));
        if (!rest.starts_with('/') && !rest.starts_with('*')) invalidCharacter();
        // rest begins with the second character of the comment's mark. The search for the closing
        // pair starts at 1, so the star that opens can't close as well.
        size_t end = rest[0] == '/' ? rest.find('\n') : rest.find("*/", 1);
        if (end == rest.npos && rest[0] == '*') throw JsonException(cutOff);
        at_ = end == rest.npos ? end_ : at_ + end + (rest[0] == '/' ? 1 : 2);
    }
}

bool JsonReader::Read() {
    if (!space()) {
        // The text may end only between whole values; inside an open object or array that is an
        // error. An empty text gives false too.
        if (next_ != Next::Top) throw JsonException(cutOff);
        token_ = JsonToken::None;
        return false;
    }
    if (next_ == Next::Comma) {
        char c = *at_;
        // An end is looked for only before the comma. Behind it next_ is Name or Value, and
        // neither lets a bracket close, so [1,] is refused.
        if (c == ']' || c == '}') return close(c), true;
        if (c != ',') invalidToken();
        ++at_;
        next_ = open_.back() == '{' ? Next::Name : Next::Value;
        if (!space()) throw JsonException(cutOff);
    }
    if (next_ == Next::Name || next_ == Next::FirstName) {
        char c = *at_;
        if (c == '}' && next_ == Next::FirstName) return close(c), true;
        if (c != '"' && c != '\'') invalidToken();
        string(c);
        if (!space()) throw JsonException(cutOff);
        if (*at_ != ':') invalidToken();
        ++at_;
        token_ = JsonToken::PropertyName;
        next_ = Next::Value;
        return true;
    }
    value();
    return true;
}

void JsonReader::value() {
    char c = *at_;
    if (c == '{' || c == '[') return open(c);
    if (c == ']' && next_ == Next::FirstValue) return close(c);
    if (next_ == Next::Top) invalidToken();
    // After a plain value only a comma or an end can follow. open() and close() returned above
    // because they set next_ themselves.
    next_ = Next::Comma;
    if (c == '"' || c == '\'') {
        string(c);
        token_ = JsonToken::String;
    } else if (digit(c) || c == '-') {
        number();
    } else if (c == 't') {
        word("true", JsonToken::Boolean, true);
    } else if (c == 'f') {
        word("false", JsonToken::Boolean, false);
    } else if (c == 'n') {
        word("null", JsonToken::Null, false);
    } else {
        invalidToken();
    }
}

void JsonReader::open(char kind) {
    if (open_.size() == mostLevels) throw JsonException("Objects and arrays inside one another without end");
    ++at_;
    open_.push_back(kind);
    token_ = kind == '{' ? JsonToken::ObjectStart : JsonToken::ArrayStart;
    next_ = kind == '{' ? Next::FirstName : Next::FirstValue;
}
// A level is open whenever this is called: Comma, FirstName and FirstValue arise only inside one,
// and next_ goes back to Top when the last one closes. So back() and pop_back() have something to
// work on.
void JsonReader::close(char kind) {
    if (open_.back() != kind - 2) invalidToken();  // '[' and ']', '{' and '}' stand two apart
    ++at_;
    open_.pop_back();
    token_ = kind == '}' ? JsonToken::ObjectEnd : JsonToken::ArrayEnd;
    next_ = open_.empty() ? Next::Top : Next::Comma;
}

// Reads on until the level that the current token opened is closed, inner ones included; that
// closing token is then the current one. After a name nothing is passed over, so Read its value
// first. The loop can't run on at the end of the text, as Read throws there.
void JsonReader::Skip() {
    if (token_ != JsonToken::ObjectStart && token_ != JsonToken::ArrayStart) return;
    for (size_t outside = open_.size() - 1; open_.size() > outside;) Read();
}

void JsonReader::word(std::string_view word, JsonToken token, bool boolean) {
    for (char c : word) {
        if (at_ == end_ || *at_ != c) invalidCharacter();
        ++at_;
    }
    token_ = token;
    // Boolean() reads integer_, so the flag is kept there.
    integer_ = boolean;
}

void JsonReader::number() {
    const char* start = at_;
    bool whole = true;
    auto digits = [&] {
        if (at_ == end_ || !digit(*at_)) invalidCharacter();
        while (at_ != end_ && digit(*at_)) ++at_;
    };
    if (*at_ == '-') ++at_;
    // A leading zero stands alone: 01 stops before the 1, and the check of the following character
    // below refuses it.
    if (at_ != end_ && *at_ == '0') ++at_;
    else digits();
    if (at_ != end_ && *at_ == '.') ++at_, digits(), whole = false;
    if (at_ != end_ && (*at_ == 'e' || *at_ == 'E')) {
        ++at_;
        if (at_ != end_ && (*at_ == '+' || *at_ == '-')) ++at_;
        digits();
        whole = false;
    }
    if (at_ != end_ && !blank(*at_) && *at_ != ',' && *at_ != ']' && *at_ != '}') invalidCharacter();

    // 7 becomes Int; 3000000000 changes when cut to 32 bits and becomes Long; 1.0 isn't whole and
    // goes on as Double.
    if (whole && std::from_chars(start, at_, integer_).ec == std::errc()) {
        token_ = integer_ == int32_t(integer_) ? JsonToken::Int : JsonToken::Long;
        return;
    }
    token_ = JsonToken::Double;  // also a whole number of more than 64 bits
    if (std::from_chars(start, at_, number_).ec == std::errc::result_out_of_range) {
        std::string_view text(start, size_t(at_ - start));
        bool small = text.find("e-") != text.npos || text.find("E-") != text.npos || text.starts_with("0.") || text.starts_with("-0.");
        number_ = small ? 0 : *start == '-' ? -HUGE_VAL : HUGE_VAL;
    }
}

// A text in plain ASCII without escapes is handed out as a view into the caller's text, with no
// copy. Any other is gathered in buffer_, which the next text clears, so a view from Text()
// mustn't be kept.
void JsonReader::string(char quote) {
    if (quote == '\'' && !AllowSingleQuotedStrings) invalidCharacter();
    const char* start = ++at_;
    bool plain = true, ascii = true;
    buffer_.clear();
    for (;; ++at_) {
        if (at_ == end_) throw JsonException(cutOff);
        char c = *at_;
        if (c == quote) break;
        if (c < 0) ascii = false;
        if (c != '\\') continue;
        // First the stretch since the last escape is copied, then the escape's own character, and
        // start moves behind it.
        buffer_.append(start, at_);
        escape();
        start = at_ + 1;
        plain = false;
    }
    if (plain && ascii) {
        text_ = {start, size_t(at_ - start)};
    } else {
        buffer_.append(start, at_);
        if (!ascii) engine::utf8::repair(buffer_);
        text_ = buffer_;
    }
    ++at_;
}

// Stands on the backslash and ends on the last character of the escape.
void JsonReader::escape() {
    ++at_;
    // At the end of the text a 0 takes the character's place and falls to default, where
    // invalidCharacter() reports the cut-off input.
    switch (at_ == end_ ? 0 : *at_) {
    case '"': case '\'': case '/': case '\\': buffer_ += *at_; break;
    case 'b': buffer_ += '\b'; break;
    case 'f': buffer_ += '\f'; break;
    case 'n': buffer_ += '\n'; break;
    case 'r': buffer_ += '\r'; break;
    case 't': buffer_ += '\t'; break;
    case 'u': {
        char32_t c = unit();
        if (c >= 0xD800 && c < 0xDC00 && end_ - at_ > 2 && at_[1] == '\\' && at_[2] == 'u') {  // the first half of a pair
            const char* half = at_;
            at_ += 2;
            uint32_t second = unit();
            // D83D and DE00 give 0x10000 + (0x3D << 10) + 0x200 = 0x1F600. If the second isn't a
            // lower half, at_ goes back to the last digit of the first, and string() reads the
            // second escape anew on its own.
            if (second >= 0xDC00 && second < 0xE000) c = 0x10000 + ((c - 0xD800) << 10) + (second - 0xDC00);
            else at_ = half;
        }
        engine::utf8::append(buffer_, c);  // a lone half becomes U+FFFD
        break;
    }
    default: invalidCharacter();
    }
}
// Four hexadecimal digits behind the 'u'.
uint32_t JsonReader::unit() {
    uint32_t c = 0;
    for (int i = 0; i < 4; ++i) {
        ++at_;
        if (at_ == end_ || !isxdigit(uint8_t(*at_))) invalidCharacter();
        // Setting bit 32 makes a letter small, so A and a both give 10.
        c = c << 4 | uint32_t(digit(*at_) ? *at_ - '0' : (*at_ | 32) - 'a' + 10);
    }
    return c;
}

}  // namespace Mirk
