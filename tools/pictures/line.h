// One line of a carving, read word by word from left to right. What is wrong is told with file and line.
#pragma once
#include <string>
#include <vector>
#include "pictures/volumes.h"

namespace tools {

class Line {
public:
    Line(const std::string& file, int number, const std::string& text);
    size_t indent() const { return indent_; }
    [[noreturn]] void fail(const std::string& what) const;

    void restart() { next_ = 0; }
    bool done() const { return next_ == words_.size(); }
    bool take(std::string_view word) { return !done() && words_[next_] == word && ++next_; }
    std::string word();

    bool atNumber() const;
    float number();
    vec2 pair();
    vec3 point();
    void slash();
    std::vector<vec2> outline();  // "0 1 / 2 3 / 4 5"

    // "move 0 1 0 turn y 30 x 10 scale 2": each counts within the ones before it.
    mat4 place();

    // A colour, and the settings that follow it in any order.
    struct Look {
        Paint paint, side;  // side: of a plate
        int sides = 6;
        float phase = 0, flat = 1, roll = 0, thick = 0.1f;
        vec2 top{1};
    };
    Look look(int sides = 6);

private:
    engine::Color color();

    std::string file_;
    int number_;
    size_t indent_, next_ = 0;
    std::vector<std::string> words_;
};

}  // namespace tools
