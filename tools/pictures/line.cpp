/*
 * Splits a line into words and reads them through one cursor, next_, that the reading methods
 * share. Some only look ahead or take a word if it matches; the others demand one and fail with
 * file and line when it is missing or wrong. The larger readers, for outlines, places and looks,
 * are made of these small ones.
 */
#include "pictures/line.h"
#include <algorithm>
#include <charconv>
#include <glm/gtc/matrix_transform.hpp>
#include <sstream>
#include "common/light.h"
#include "common/mistake.h"

namespace tools {
namespace {
bool isNumber(const std::string& word, float& value) {
    // The whole word must be used up: "3x" is no number, as reading stops at the x.
    auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), value);
    return error == std::errc() && end == word.data() + word.size();
}
bool isSetting(std::string_view word) {
    // Has to list each setting that look knows: a colour name would swallow one that isn't here.
    constexpr std::string_view names[] = {"sides", "phase", "flat", "roll", "thick", "top", "side", "glow"};
    return std::find(std::begin(names), std::end(names), word) != std::end(names);
}
}  // namespace

Line::Line(const std::string& file, int number, const std::string& text)
    : file_(file), number_(number), indent_(text.find_first_not_of(' ')) {
    std::istringstream words(text);
    for (std::string word; words >> word;) words_.push_back(word);
}

void Line::fail(const std::string& what) const { throw Mistake(file_, number_, what); }

std::string Line::word() {
    if (done()) fail("something is missing at the end");
    return words_[next_++];
}

bool Line::atNumber() const {
    float value;
    return !done() && isNumber(words_[next_], value);
}
float Line::number() {
    std::string text = word();
    float value = 0;
    if (!isNumber(text, value)) fail("no number: " + text);
    return value;
}
vec2 Line::pair() {
    float x = number();
    return {x, number()};
}
vec3 Line::point() {
    vec2 xy = pair();
    return {xy, number()};
}
void Line::slash() {
    if (!take("/")) fail("a / is missing");
}
std::vector<vec2> Line::outline() {
    std::vector<vec2> points;
    // Each slash demands another pair, so one at the end of the line fails.
    do points.push_back(pair());
    while (take("/"));
    if (points.size() < 3) fail("an outline needs three points or more");
    return points;
}

mat4 Line::place() {
    // Each step is multiplied on the right: with "move 0 1 0 scale 2" the point (1, 0, 0) is first
    // scaled to (2, 0, 0), then moved to (2, 1, 0). It reads up to the end of the line.
    mat4 place(1);
    while (!done()) {
        if (take("move")) {
            place = glm::translate(place, point());
        } else if (take("scale")) {
            vec3 size(number());
            // One number scales all axes alike; a second one calls for a third.
            if (atNumber()) size = {size.x, pair()};
            place = glm::scale(place, size);
        } else {
            take("turn");  // said once for several axes
            // The zero vector stands for no axis found.
            vec3 axis = take("x") ? vec3(1, 0, 0) : take("y") ? vec3(0, 1, 0) : take("z") ? vec3(0, 0, 1) : vec3(0);
            if (axis == vec3(0)) fail("move, scale, or turn about x, y or z is expected, not " + word());
            place = glm::rotate(place, number() * engine::radians, axis);
        }
    }
    return place;
}

// It may have several words ("Home blue+Ink:25") and ends where a setting begins.
engine::Color Line::color() {
    std::string name;
    while (!done() && !isSetting(words_[next_])) name += (name.empty() ? "" : " ") + words_[next_++];
    auto color = readColor(name);
    if (!color) fail(name.empty() ? "a colour is missing" : "no such colour: " + name);
    return *color;
}

Line::Look Line::look(int sides) {
    Look look{.sides = sides};
    // A side keeps the main colour unless "side" gives it another.
    look.paint.color = look.side.color = color();
    bool turned = false;
    while (!done()) {
        std::string name = word();
        if (name == "sides") look.sides = int(number());
        else if (name == "phase") look.phase = number(), turned = true;
        else if (name == "flat") look.flat = number();
        else if (name == "roll") look.roll = number();
        else if (name == "thick") look.thick = number();
        else if (name == "top") look.top = vec2(number()), look.top.y = atNumber() ? number() : look.top.x;
        else if (name == "side") look.side.color = color();
        else if (name == "glow") look.paint.glows = true;
        else fail("no such setting: " + name);
    }
    if (look.sides < 3 || look.sides > 64) fail("from 3 to 64 sides");
    // Left until now because "sides" may come after other settings. Half the angle between two
    // corners: 30 degrees for 6 sides, 45 for 4.
    if (!turned) look.phase = 180 / float(look.sides);
    return look;
}

}  // namespace tools
