// Outline: text in which a line's indentation says what it belongs to. Rigs are written in it.
//
//   bone Head 0 .76 0          # words and numbers; a comment begins with "# "
//     box Skin ...
//     <HitEvent zone="Head"/>  # a line of markup is kept whole
//
// Words are read one after another; a mistake names file and line.
#pragma once
#include <string>
#include <string_view>
#include <vector>
#include "engine/core/math.h"

namespace engine {

struct Line {
    std::string_view text;  // without indentation and comment
    int number = 0;
    std::vector<Line> lines;
};

class Outline {
public:
    Outline(std::string text, std::string file);
    Outline(const Outline&) = delete;
    const std::vector<Line>& lines() const { return lines_; }
    const std::string& file() const { return file_; }
    [[noreturn]] void fail(const Line& line, const std::string& what) const;

private:
    std::string text_, file_;
    std::vector<Line> lines_;
};

// Reads a line from left to right.
class Words {
public:
    Words(const Outline& outline, const Line& line) : outline_(outline), line_(line), rest_(line.text) {}
    bool more() const { return !rest_.empty(); }
    std::string_view peek() const;                // "" at the end
    std::string_view next(const char* wanted);    // what it should be, for the complaint
    bool take(std::string_view word);             // passes it when it comes next
    std::string_view rest();
    bool numberNext() const;
    float number();
    vec3 vector();
    void end();                                   // complains when there is more
    [[noreturn]] void fail(const std::string& what) const { outline_.fail(line_, what); }

private:
    const Outline& outline_;
    const Line& line_;
    std::string_view rest_;
};

}  // namespace engine
