/*
 * Turns a written colour into floats by splitting the text at its operators and calling parseColor
 * again on the parts, until a hex number or a name is left. Names come from a table that is read
 * once, when a name is first looked up, and then kept.
 */
#include "engine/core/palette.h"
#include <charconv>
#include <map>
#include <sstream>
#include <string>
#include "engine/core/resource.h"

namespace engine {
namespace {
std::optional<Color> hex(std::string_view s) {
    uint32_t v = 0;
    if (s.size() != 6 && s.size() != 8) return {};
    if (std::from_chars(s.data(), s.data() + s.size(), v, 16).ptr != s.data() + s.size()) return {};
    // Six digits get full alpha, f4b93a becoming f4b93aff, so that both lengths unpack alike.
    if (s.size() == 6) v = v << 8 | 255;
    return toFloats({uint8_t(v >> 24), uint8_t(v >> 16), uint8_t(v >> 8), uint8_t(v)});
}
std::optional<Color> named(std::string_view name) {
    static const auto* colors = [] {
        auto* all = new std::map<std::string, Color, std::less<>>;
        std::string text, line;
        Resources::read("palette.txt", text);
        std::istringstream lines(text);
        while (std::getline(lines, line)) {  // "Gold #f4b93a"
            size_t mark = line.find('#', 1);
            if (line.starts_with('#') || mark == line.npos) continue;
            // In "Gold #f4b93a" the mark is at 5 and the last character before the blanks at 3,
            // which gives a name of 4 characters. A name that comes twice takes its later colour.
            if (auto color = hex(std::string_view(line).substr(mark + 1, 6))) (*all)[line.substr(0, line.find_last_not_of(" \t", mark - 1) + 1)] = *color;
        }
        return all;
    }();
    auto found = colors->find(name);
    return found == colors->end() ? std::optional<Color>() : found->second;
}
std::optional<float> percent(std::string_view s) {
    float v = 0;
    if (std::from_chars(s.data(), s.data() + s.size(), v).ptr != s.data() + s.size()) return {};
    return v / 100;
}
}  // namespace

std::optional<Color> parseColor(std::string_view s) {
    // The star goes first, so in "Oak+Ink:38*50" the 50 % fades the whole mixture.
    if (size_t star = s.find('*'); star != s.npos) {
        auto color = parseColor(s.substr(0, star));
        auto alpha = percent(s.substr(star + 1));
        if (color && alpha) color->a *= *alpha;
        return alpha ? color : std::nullopt;
    }
    // The second colour ends at the first colon, so it can't be a mixture itself.
    if (size_t plus = s.find('+'); plus != s.npos) {
        size_t colon = s.find(':', plus);
        if (colon == s.npos) return {};
        auto a = parseColor(s.substr(0, plus)), b = parseColor(s.substr(plus + 1, colon - plus - 1));
        auto share = percent(s.substr(colon + 1));
        if (!a || !b || !share) return {};
        return lerp(*a, *b, *share);
    }
    return s.starts_with('#') ? hex(s.substr(1)) : named(s);
}

}  // namespace engine
