/*
 * Reads lists and curves out of attributes. A curve is built on numbers(), which flattens
 * "place:value" pairs into one list, and both hand mistakes on together with their node.
 */
#include "tables/source.h"
#include <algorithm>
#include <cmath>
#include <cstring>
#include <sstream>

namespace tools {

std::vector<pugi::xml_node> Source::rows(const char* list) const {
    std::vector<pugi::xml_node> rows;
    for (pugi::xml_node row : root().child(list).children())
        if (row.type() == pugi::node_element) rows.push_back(row);
    return rows;
}

std::vector<float> Source::numbers(pugi::xml_node node, const char* name, size_t least) const {
    std::string written = node.attribute(name).value();
    std::ranges::replace(written, ':', ' ');
    std::istringstream text(written);
    text.imbue(std::locale::classic());
    std::vector<float> values;
    for (float value; text >> value;) values.push_back(value);
    // Reading stops at the end or at the first thing that is no number, and only the end sets eof.
    // A missing attribute gives an empty list, which passes if least is 0.
    if (!text.eof()) fail(node, std::string(name) + " holds something that is no number");
    if (values.size() < least) fail(node, std::string(name) + " needs " + std::to_string(least) + " numbers");
    return values;
}

float Source::curve(pugi::xml_node node, const char* name, float x, float first, float last) const {
    std::vector<float> points = numbers(node, name, 2);
    // Two plain numbers are the values at first and last. With a colon, the places are written
    // out.
    if (!std::strchr(node.attribute(name).value(), ':')) points = {first, points[0], last, points[1]};
    must(points.size() % 2 == 0, node, std::string(name) + " needs a value for each place");
    size_t next = 2;
    while (next + 2 < points.size() && points[next] < x) next += 2;
    // A single pair holds everywhere. Otherwise the places have to rise: with 1:20 10:38 30:50,
    // place 4 gives 26 and place 20 gives 44, while anything past 30 stays at 50.
    if (next >= points.size()) return points[1];
    const float* p = &points[next - 2];
    return std::lerp(p[1], p[3], std::clamp((x - p[0]) / (p[2] - p[0]), 0.f, 1.f));
}

}  // namespace tools
