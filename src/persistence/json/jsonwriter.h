// JsonWriter puts JSON text together and watches over its form: a call that doesn't fit throws a JsonException.
// Everything beyond plain ASCII is escaped, so any reader in any encoding understands the text.
#pragma once
#include <concepts>
#include "engine/core/format.h"
#include "persistence/json/jsonreader.h"

namespace Mirk {

class JsonWriter {
public:
    bool PrettyPrint = false;  // one line for each value, one space for each level
    bool EscapeStrings = false;  // the whole can stand within another JSON text
    bool Validate = true;      // off: a value may stand alone, outside of all objects and arrays

    void WriteObjectStart() { open('{'); }
    void WriteObjectEnd() { close('}'); }
    void WriteArrayStart() { open('['); }
    void WriteArrayEnd() { close(']'); }
    void WritePropertyName(std::string_view name);
    void Write(engine::Argument value);  // numbers and texts; floats keep 7 digits, doubles 15
    void Write(std::same_as<bool> auto flag) { word(flag ? "true" : "false"); }
    void WriteNull() { word("null"); }

    const std::string& ToString() const { return text_; }

private:
    void value();  // what comes before each value
    void line();
    void word(std::string_view word);
    void string(std::string_view s);
    void open(char kind);
    void close(char kind);

    struct Level {
        char kind;
        bool empty = true;
    };
    std::string text_;
    std::vector<Level> open_;
    bool named_ = false;  // a member's name stands there and waits for its value
};

}  // namespace Mirk
