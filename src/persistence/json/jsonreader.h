// JsonReader turns JSON text into a row of tokens. The whole is an object or an array. Comments and texts in single quotes are
// welcome, all else that JSON forbids is refused with a JsonException. What stands behind the first whole value isn't looked at
// unless one reads on.
//
//   JsonReader reader(text);
//   while (reader.Read())
//       if (reader.Token() == JsonToken::PropertyName) ... reader.Text()
#pragma once
#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace Mirk {

class JsonException : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

enum class JsonToken : uint8_t {
    None, ObjectStart, PropertyName, ObjectEnd, ArrayStart, ArrayEnd, Int, Long, Double, String, Boolean, Null
};

class JsonReader {
public:
    explicit JsonReader(std::string_view text) : at_(text.data()), end_(at_ + text.size()) {  // the text stays with the caller
        if (text.starts_with("\xEF\xBB\xBF")) at_ += 3;  // some editors begin with this mark
    }

    bool AllowComments = true, AllowSingleQuotedStrings = true;  // off: what other programs refuse is refused here too

    bool Read();        // the next token; false: the text is over
    void Skip();        // the rest of the value that has just begun

    JsonToken Token() const { return token_; }
    bool EndOfJson() const { return next_ == Next::Top && token_ != JsonToken::None; }  // a whole text has just ended
    std::string_view Text() const { return text_; }  // PropertyName, String; until the next Read
    int64_t Integer() const { return integer_; }     // Int: fits 32 bits; Long: doesn't
    double Number() const { return number_; }        // Double
    bool Boolean() const { return integer_; }

private:
    enum class Next : uint8_t { Top, Value, FirstValue, Name, FirstName, Colon, Comma };

    bool space();
    bool take(char c);
    void value();
    void string(char quote);
    void number();
    void word(std::string_view word, JsonToken token, bool boolean);
    void escape();
    uint32_t unit();
    void open(char kind);
    void close(char kind);
    [[noreturn]] void invalidCharacter() const;
    [[noreturn]] void invalidToken() const;

    const char *at_, *end_;
    JsonToken token_ = JsonToken::None;
    Next next_ = Next::Top;
    std::string_view text_;
    std::string buffer_;  // for texts with escapes
    int64_t integer_ = 0;
    double number_ = 0;
    std::vector<char> open_;
};

}  // namespace Mirk
