/*
 * Reads the description of a font into a list of faces and decides, character by character, which
 * of them draws a text. The order of the lines matters: the first face is that of the letters and
 * the last resort, and the others are searched in the order in which they stand.
 */
#include "engine/ui/text/font.h"
#include <charconv>
#include <sstream>
#include <stdexcept>
#include "engine/ui/text/characters.h"

namespace engine {

std::shared_ptr<Font> Font::load(const std::string& path) {
    std::string text, line;
    if (!Resources::read("fonts/" + path + ".font", text)) return nullptr;
    auto font = std::make_shared<Font>();
    std::istringstream lines(text);
    for (int number = 1; std::getline(lines, line); ++number) {
        auto fail = [&](const std::string& why) { throw std::runtime_error("fonts/" + path + ".font:" + std::to_string(number) + ": " + why); };
        std::istringstream words(line);
        std::string what, value, amount;
        if (!(words >> what) || what[0] == '#') continue;
        words >> value >> amount;
        // The number must fill the word and not be negative: "1.3x" is refused.
        auto read = [&](const std::string& word, float& into) {
            auto end = word.data() + word.size();
            if (std::from_chars(word.data(), end, into).ptr != end || into < 0) fail("no number: " + word);
        };
        if (what == "line") {
            read(value, font->lineHeight_);
        } else if (what == "face" || what == "digits") {
            Part part{Resources::load<Face>(value)};
            if (!part.face) fail("no such face: " + value);
            if (!amount.empty()) read(amount, part.thicker);
            if (what == "digits") {
                if (font->faces_.empty()) fail("the first face is that of the letters");
                // The index that the face gets with the push_back below. Without such a line
                // digits_ stays 0, the face of the letters.
                font->digits_ = int(font->faces_.size());
            }
            font->faces_.push_back(part);
        } else {
            fail("unknown: " + what);
        }
    }
    if (font->faces_.empty()) throw std::runtime_error("fonts/" + path + ".font names no face");
    // One common character stands for all: the first face that has it is preferred for Chinese.
    font->chinese_ = font->partFor(U'一');
    return font;
}

int Font::partFor(char32_t c) const {
    for (size_t i = 0; i < faces_.size(); ++i)
        if (faces_[i].face->has(c)) return int(i);
    return 0;
}

void Font::choose(std::span<const char32_t> text, std::vector<int8_t>& parts) const {
    parts.clear();
    // At the start i - 1 wraps round to a huge number, fails the comparison and reads as a space.
    auto at = [&](size_t i) { return i < text.size() ? text[i] : U' '; };  // also before the first
    bool chinese = false;
    for (size_t i = 0; i < text.size(); ++i) {
        char32_t c = text[i], before = at(i - 1), after = at(i + 1);
        // One space may lie between: in "50 %" the sign still belongs to the number.
        bool behind = isDigit(before) || ((before == ' ' || before == U'\u00A0') && isDigit(at(i - 2)));
        // The comma in "1,5" counts as part of the number, the one in "1, 2" doesn't, as no digit
        // follows it directly.
        bool number = isDigit(c) || (isSignBeforeNumber(c) && isDigit(after)) || (isSignAfterNumber(c) && behind) ||
                      (isSignInNumber(c) && isDigit(before) && isDigit(after));
        // A shared sign takes over from the character before it or looks at the next one, so the
        // first quote in “中 is already Chinese. Any other character that isn't Chinese, even a
        // space, ends the state.
        chinese = isChinese(c) || (isSharedWithChinese(c) && (chinese || isChinese(after)));
        int wanted = number ? digits_ : chinese ? chinese_ : 0;
        parts.push_back(int8_t(faces_[size_t(wanted)].face->has(c) ? wanted : partFor(c)));
    }
}

}  // namespace engine
