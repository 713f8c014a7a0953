// Face: one font file. HarfBuzz says which glyphs stand for a text and how far apart, FreeType draws them.
#pragma once
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>
#include "engine/core/resource.h"

struct FT_FaceRec_;
struct hb_font_t;

namespace engine {

// How a glyph is drawn. All measures are pixels.
struct GlyphLook {
    float size = 0;
    float shift = 0;    // to the right, less than a pixel
    float thicker = 0;
    float edge = 0;     // as wide an outline round it, with all that lies within
    float soft = 0;     // so far it fades
    bool operator==(const GlyphLook&) const = default;
};

// How much of each pixel a glyph covers, row by row from the bottom up.
struct GlyphImage {
    int left = 0, bottom = 0, width = 0, height = 0;  // from the pen, which moves along the base line
    std::vector<uint8_t> pixels;
};

// A glyph in its place. Its measures are parts of the font's size, so they serve for every size.
struct ShapedGlyph {
    uint32_t id = 0;
    uint32_t character = 0;  // the first one that it stands for
    float x = 0, y = 0;      // from the pen
    float advance = 0;
};

class Face : public Resource {
public:
    ~Face() override;
    static std::shared_ptr<Face> load(const std::string& file);  // fonts/<file>
    bool has(char32_t character) const;
    float capHeight() const { return capHeight_; }               // of the font's size

    // Appends the glyphs for a stretch of the text, and answers where it stopped: Latin, Cyrillic and other scripts have
    // rules of their own and are shaped one by one. digits: all equally wide and high, so that a counter doesn't dance.
    size_t shape(std::span<const char32_t> text, size_t first, size_t end, bool digits, std::vector<ShapedGlyph>& into) const;
    void draw(uint32_t glyph, const GlyphLook& look, GlyphImage& into) const;

private:
    std::string file_;  // both libraries read in it
    FT_FaceRec_* face_ = nullptr;
    hb_font_t* shaper_ = nullptr;
    float capHeight_ = 0.7f, unit_ = 1;
};

}  // namespace engine
