// TextLayout: a text set in lines. Shaping is done once for each text, in parts of the font's size; lines for any width
// and size follow from it quickly. It keeps its memory, so a text that changes in each frame costs none.
#pragma once
#include <string_view>
#include <vector>
#include "engine/core/math.h"
#include "engine/ui/text/font.h"

namespace engine {

class TextLayout {
public:
    struct Glyph : ShapedGlyph {
        int8_t part = 0;             // of the font; -1: nothing to see
        bool space = false;          // doesn't count at the end of a line
        bool mayEnd = false, mustEnd = false;  // the line, behind it
        bool endsSentence = false;   // a good place for that
        bool chinese = false;
    };
    struct Line {
        int first = 0, end = 0;      // glyphs
        float width = 0;             // without spaces at its end
    };

    void set(const Asset<Font>& font, std::string_view text);
    float width() const { return width_; }       // of the widest line, when only the text's own line ends count
    const std::vector<Glyph>& glyphs() const { return glyphs_; }

    // Breaks the text into lines no wider than that; a longer word is cut. False when one had to be.
    bool breakLines(float width);
    // The same, but two lines become about equally long, or a sentence each: no word stands alone on the second one.
    void breakEvenly(float width);
    const std::vector<Line>& lines() const { return lines_; }
    // The largest whole size, from least to most, at which all fits into the box; least when none does.
    float fit(vec2 box, float least, float most, bool wraps, float lineHeight);

private:
    bool breakBehindSentence(float width);

    std::vector<Glyph> glyphs_;
    std::vector<Line> lines_;
    std::vector<char32_t> characters_;
    std::vector<int8_t> parts_;
    std::vector<ShapedGlyph> shaped_;
    float width_ = 0;
};

}  // namespace engine
