/*
 * Turns UTF-8 text into a row of shaped glyphs that know where a line may or must end, then cuts
 * that row into lines. All measures are parts of the font size, so callers divide their widths by
 * the size first. set has to come first; breakLines, breakEvenly and fit then work on the same
 * glyphs and each overwrites lines_, so only the last result stands.
 */
#include "engine/ui/text/textlayout.h"
#include <cmath>
#include <limits>
#include "engine/core/utf8.h"
#include "engine/ui/text/characters.h"

namespace engine {
namespace {
constexpr float unlimited = std::numeric_limits<float>::max();
constexpr float tolerance = 1e-3f;  // a box made as wide as its text must hold it
}  // namespace

void TextLayout::set(const Asset<Font>& font, std::string_view text) {
    characters_.clear();
    // Carriage returns are dropped, so a line end of two characters counts once.
    for (size_t at = 0; at < text.size();)
        if (char32_t c = utf8::next(text, at); c != '\r') characters_.push_back(c == '\t' ? ' ' : c);
    font->choose(characters_, parts_);
    glyphs_.clear();
    auto mark = [&](bool ends) {  // nothing to see, but a place
        Glyph& glyph = glyphs_.emplace_back();
        glyph.part = -1;
        glyph.space = true;
        glyph.mustEnd = ends;
    };
    for (size_t i = 0; i < characters_.size();) {
        size_t first = i, end = i;
        if (characters_[i] == '\n') {
            mark(true);
            ++i;
            continue;
        }
        // A run ends at a line end, at another font part, or where digits meet other characters:
        // "abc12" is shaped as "abc" and "12".
        bool digits = isDigit(characters_[i]);
        while (end < characters_.size() && characters_[end] != '\n' && parts_[end] == parts_[first] && isDigit(characters_[end]) == digits) ++end;
        shaped_.clear();
        i = font->part(parts_[first]).face->shape(characters_, first, end, digits, shaped_);
        for (size_t g = 0; g < shaped_.size(); ++g) {
            // A glyph may stand for several characters: if it begins at 4 and the next at 6, it
            // covers 4 and 5, and the break is judged behind 5.
            size_t behind = g + 1 < shaped_.size() ? shaped_[g + 1].character : i;  // all characters that it stands for
            Glyph& glyph = glyphs_.emplace_back(Glyph{shaped_[g]});
            glyph.part = parts_[first];
            glyph.chinese = isChinese(characters_[glyph.character]);
            if (behind == glyph.character) continue;                                // more of them follow for the same one
            glyph.space = isSpace(characters_[behind - 1]);
            glyph.mayEnd = behind < characters_.size() && mayBreak(characters_[behind - 1], characters_[behind]);
            // With a space the character before it decides: in "Hi. Yo" the space carries the
            // mark, so the next line begins with Y.
            const size_t last = behind - (glyph.space && behind > 1 ? 2 : 1);
            glyph.endsSentence = glyph.mayEnd && isOneOf(characters_[last], U".!?。！？");
        }
    }
    // This last mark gives even an empty text one line, and a text that ends in a line end its
    // empty last one.
    mark(false);
    breakLines(unlimited);
    width_ = 0;
    for (auto& line : lines_) width_ = std::max(width_, line.width);
}

bool TextLayout::breakLines(float width) {
    lines_.clear();
    bool whole = true;
    int count = int(glyphs_.size());
    for (int first = 0; first < count; first = lines_.back().end) {
        // atWord is the line as it would be if it ended at the last permitted break; an end of 0
        // means there was none yet.
        Line line{first, count, 0}, atWord;
        float pen = 0;
        for (int i = first; i < count; ++i) {
            const Glyph& glyph = glyphs_[size_t(i)];
            pen += glyph.advance;
            if (!glyph.space) {
                bool tooWide = pen > width + tolerance;
                // With advances of 1 and width 4, "ab cd" overflows at d and returns to the break
                // behind the space: the line has width 2, and c begins the next.
                if (tooWide && atWord.end) {
                    line = atWord;
                    break;
                }
                whole &= !tooWide;
                // A first glyph stays even when it is too wide; otherwise the line would be empty
                // and the loop would never advance.
                if (tooWide && i > first) {
                    line.end = i;
                    break;
                }
                line.width = pen;
            }
            if (glyph.mustEnd) {
                line.end = i + 1;
                break;
            }
            if (glyph.mayEnd) atWord = {first, i + 1, line.width};
        }
        lines_.push_back(line);
    }
    return whole;
}

void TextLayout::breakEvenly(float width) {
    if (!breakLines(width) || lines_.size() != 2 || glyphs_[size_t(lines_[0].end - 1)].mustEnd) return;
    if (breakBehindSentence(width)) return;
    constexpr float fine = 0.2f;  // of a letter's height
    float narrow = 0, wide = std::max(lines_[0].width, lines_[1].width);
    // Halves the range between a width that fails and one that gives two lines. From 10 it takes
    // six steps to get below 0.2. The last try may have failed, hence the final break at wide.
    while (wide - narrow > fine) {
        const float middle = (narrow + wide) / 2;
        (breakLines(middle) && lines_.size() == 2 ? wide : narrow) = middle;
    }
    breakLines(wide);
}

bool TextLayout::breakBehindSentence(float width) {
    constexpr float leastShare = 0.5f;  // of the longer line
    const float half = (lines_[0].width + lines_[1].width) / 2;
    float pen = 0, inked = 0, begin = 0;  // of the second line
    Line first;
    for (int i = 0; i < int(glyphs_.size()); ++i) {
        const Glyph& glyph = glyphs_[size_t(i)];
        pen += glyph.advance;
        if (!glyph.space) inked = pen;
        // Of all sentence ends the one nearest to the middle wins.
        if (glyph.endsSentence && std::fabs(inked - half) < std::fabs(first.width - half)) first = {0, i + 1, inked}, begin = pen;
    }
    const Line second{first.end, int(glyphs_.size()), inked - begin};
    // Lines of 3 and 7 are refused, since 3 is less than half of 7; 4 and 6 pass. On refusal
    // lines_ is untouched, and breakEvenly goes on with it.
    if (!first.end || std::max(first.width, second.width) > width || first.width < leastShare * second.width || second.width < leastShare * first.width) return false;
    lines_ = {first, second};
    return true;
}

float TextLayout::fit(vec2 box, float least, float most, bool wraps, float lineHeight) {
    auto fits = [&](float size) {
        float width = box.x / size;
        if (!wraps && width_ > width + tolerance) return false;
        if (!breakLines(wraps ? width : unlimited)) return false;
        return (float(lines_.size() - 1) * lineHeight + 1) * size <= box.y + tolerance;
    };
    if (most <= least || fits(most)) return most;
    int low = int(std::ceil(least)), high = int(std::ceil(most));  // low fits, or nothing does; high doesn't
    // From 21 to 34 it tries 27, then 30 or 24, and so on. This counts on a text that fits at one
    // size fitting at smaller ones too.
    while (high - low > 1) {
        int middle = (low + high) / 2;
        (fits(float(middle)) ? low : high) = middle;
    }
    return std::max(least, float(low));
}

}  // namespace engine
