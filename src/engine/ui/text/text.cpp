/*
 * Turns a string into textured quads, one for each visible glyph and layer, and answers layout
 * questions about its size. Setters only mark things dirty; layout() shapes the text when
 * something first asks, and the measuring methods and populate then break that one shared layout_
 * into lines for the width they need. So its lines are those of the last caller, and draw relies
 * on populate having broken them just before. Glyph pictures come from the atlas shared by all
 * texts, whose version tells when its texture has been replaced.
 */
#include "engine/ui/text/text.h"
#include <algorithm>
#include <cmath>
#include <limits>
#include "engine/scene/world.h"
#include "engine/ui/canvas.h"
#include "engine/ui/text/glyphatlas.h"

namespace engine {
namespace {
constexpr float smallest = 4, largest = 250;  // pixels; what is larger still is drawn so and stretched
constexpr float fineBelow = 48;  // smaller glyphs stand at quarters of a pixel, so that their distances look even

GlyphLook lookOf(const Font::Part& part, float pixels, float edge, float soft) {
    // Rounding to 64ths of a pixel lets sizes that differ by a hair share one look: 20.004 becomes
    // 1280 / 64 = 20.
    return {.size = std::round(pixels * 64) / 64, .thicker = part.thicker * pixels, .edge = edge, .soft = soft};
}
}  // namespace

template <class T> void Text::set(T& field, T value) {
    if (field == value) return;
    field = std::move(value);
    setVerticesDirty();
    setLayoutDirty();
}
void Text::setText(std::string_view text) {
    if (text_ == text) return;
    text_.assign(text);
    // Only text and font call for new shaping. Size, wrapping and alignment leave the flag alone,
    // because the layout is measured in parts of the font size.
    shaped_ = false;
    setVerticesDirty();
    setLayoutDirty();
}
void Text::setFontSize(float size) { set(size_, std::max(size, 1.f)); }
void Text::setMinSize(float size) { set(minSize_, std::max(size, 0.f)); }
void Text::setFont(Asset<Font> font) {
    shaped_ = false;
    set(font_, std::move(font));
}
void Text::setAlign(Align align) { set(align_, align); }
void Text::setWraps(bool on) { set(wraps_, on); }
void Text::setOutline(float width, Color color) {
    set(outline_, std::max(width, 0.f));
    set(outlineColor_, color);
}

const Asset<Font>& Text::font() const {
    if (!font_) font_ = Resources::load<Font>("text");
    if (!font_) throw std::runtime_error(object().path() + ": there is no font");
    return font_;
}
TextLayout& Text::layout() const {
    if (!std::exchange(shaped_, true)) layout_.set(font(), text_);
    return layout_;
}

float Text::preferredWidth() const { return layout().width() * size_; }
float Text::widthOf(std::string_view text) const {
    // A layout of its own, so that measuring a foreign string leaves this text's glyphs and lines
    // as they are. It is reused by each call and never destroyed.
    static TextLayout& other = *new TextLayout;
    other.set(font(), text);
    float width = 0;
    for (auto& g : other.glyphs()) width += g.advance;
    return width * size_;
}
float Text::preferredHeight() const {
    layout().breakLines(wraps_ ? rect().width / size_ : std::numeric_limits<float>::max());
    return float(layout_.lines().size()) * lineHeight() * size_;
}

bool Text::fits() const {
    Rect box = rect();
    // Judged at the size to which populate may shrink at most; without a minSize that is the full
    // size. One unit of excess is allowed in both directions.
    float size = minSize_ > 0 ? std::min(minSize_, size_) : size_;
    layout().breakLines(wraps_ ? box.width / size : std::numeric_limits<float>::max());
    bool wide = std::ranges::any_of(layout_.lines(), [&](auto& line) { return line.width * size > box.width + 1; });
    return !wide && (float(layout_.lines().size() - 1) * lineHeight() + 1) * size <= box.height + 1;  // the last line needs no air below
}

void Text::populate(UiMesh& mesh) {
    if (text_.empty()) return;
    Rect box = rect();
    float size = size_;
    if (minSize_ > 0) size = layout().fit({box.width, box.height}, minSize_, size_, wraps_, lineHeight());
    // fit leaves the lines of the last size it tried, not of the one it chose, so they are broken
    // anew here.
    layout().breakEvenly(wraps_ ? box.width / size : std::numeric_limits<float>::max());
    // Outline and shadow fade with the letters: an outline alpha of 0.5 under a text alpha of 0.5
    // gives 0.25.
    Color below{outlineColor_.r, outlineColor_.g, outlineColor_.b, outlineColor_.a * color_.a};
    Color shadow{shadowColor_.r, shadowColor_.g, shadowColor_.b, shadowColor_.a * color_.a};
    int before = glyphs().version();
    // When the atlas starts a new texture during a round, quads made earlier in it point into the
    // old one. The second round clears the mesh and asks for all glyphs again.
    for (int round = 0; round < 2; ++round) {
        int version = glyphs().version();
        mesh.clear();
        // Later quads lie over earlier ones, hence shadow, outline, letters.
        if (shadow.a > 0) draw(mesh, size, shadow, shadow_, outline_, shadowSoft_);
        if (outline_ > 0) draw(mesh, size, below, vec2(0), outline_, 0);
        draw(mesh, size, color_, vec2(0), 0, 0);
        if (version == glyphs().version()) break;  // otherwise a new texture has begun half-way
    }
    texture_ = glyphs().texture();
    if (glyphs().version() == before) return;
    std::vector<Text*> all;  // they move to the new texture too, one frame later
    world().findAllActive(all);
    for (Text* text : all)
        if (text != this) text->setVerticesDirty();
}

void Text::draw(UiMesh& mesh, float size, Color color, vec2 offset, float edge, float soft) const {
    Canvas* sheet = canvas();
    float scale = (sheet ? sheet->rootCanvas().scaleFactor() : 1) * canvasRenderer().scale();
    // Glyphs are drawn at pixels, and dividing by scale brings them back to canvas units. A size
    // of 300 at scale 1 gets scale 0.833, so 250 pixels are stretched over 300 units.
    scale = std::clamp(scale, smallest / size, largest / size);  // pixels for each unit
    float pixels = size * scale;
    Rect box = rect();
    Color32 bytes = toBytes(color);
    vec2 texel = 1.f / glyphs().texture()->size();
    const Font& font = *font_;

    float line = lineHeight(), height = float(layout_.lines().size()) * line;
    // Align counts row by row: 4 gives row 1 and column 1, and halving these puts half of the free
    // room before the text.
    float row = float(int(align_) / 3), column = float(int(align_) % 3);
    // The first baseline, with y pointing up. Box height 60, one line of 1.2, capitals of 0.7,
    // size 20, middle row: 60 - 18 - 19 = 23, so capitals reach from 23 to 37, around the middle
    // at 30.
    float y = box.y + box.height - (box.height - height * size) * row / 2 - (line + font.capHeight()) / 2 * size;
    for (auto& l : layout_.lines()) {
        float pen = (box.x + (box.width - l.width * size) * column / 2 + offset.x) * scale;
        // The baseline falls on a whole pixel, while pen keeps its fraction so that rounding
        // errors don't add up along the line.
        float base = std::round((y + offset.y) * scale);
        for (int i = l.first; i < l.end; ++i) {
            const TextLayout::Glyph& g = layout_.glyphs()[size_t(i)];
            float x = pen + g.x * pixels;
            pen += g.advance * pixels;
            if (g.part < 0 || g.space) continue;
            const Font::Part& part = font.part(g.part);
            GlyphLook look = lookOf(part, pixels, edge * scale, soft * scale);
            bool fine = pixels < fineBelow && !g.chinese;
            // Adding an eighth rounds to the nearest quarter: 10.4 becomes 10.525, so whole is 10
            // and the shift 0.5; 10.9 becomes 11.025, so 11 and no shift.
            float whole = fine ? std::floor(x + .125f) : std::round(x);
            if (fine) look.shift = std::floor((x + .125f - whole) * 4) / 4;
            GlyphAtlas::Place p = glyphs().find(part.face, g.id, look);
            if (!p.width) continue;
            vec2 min = vec2(whole + float(p.left), base + std::round(g.y * pixels) + float(p.bottom));
            // This size is the glyph's, in atlas pixels, and hides the parameter only inside the
            // loop; the step to the next line uses the font size again.
            vec2 size(p.width, p.height), at(p.x, p.y);
            mesh.quad(min / scale, (min + size) / scale, bytes, at * texel, (at + size) * texel);
        }
        y -= line * size;
    }
}

void Text::updateGeometry() {
    Graphic::updateGeometry();
    // populate sets texture_, so it is handed on only after the base class has done its part.
    canvasRenderer().setTexture(texture_);
    canvasRenderer().setPixelExact(true);
}

void Text::onFieldsSet() {
    // Fields set through describe bypass the setters, so shaping is asked for again and the size,
    // a divisor in the layout, is kept at 1 or more.
    shaped_ = false;
    size_ = std::max(size_, 1.f);
}

void prepareGlyphs(const Asset<Font>& font, std::string_view text, float size, float pixelsPerUnit, float outline) {
    static TextLayout& layout = *new TextLayout;
    layout.set(font, text);
    for (auto& g : layout.glyphs()) {
        if (g.part < 0 || g.space) continue;
        const Font::Part& part = font->part(g.part);
        // The look must equal the one draw asks for, so pixelsPerUnit has to be the scale of the
        // later drawing. No shift is set, just as draw sets none for Chinese glyphs.
        glyphs().find(part.face, g.id, lookOf(part, size * pixelsPerUnit, 0, 0));
        if (outline > 0) glyphs().find(part.face, g.id, lookOf(part, size * pixelsPerUnit, outline * pixelsPerUnit, 0));
    }
}

void Text::describe(Types& types) {
    auto d = types.add<Text, Graphic, LayoutInput>("Text");
    d.field("text", &Text::text_);
    d.field("font", &Text::font_);
    d.field("size", &Text::size_);
    d.field("minSize", &Text::minSize_);
    d.field("lineSpacing", &Text::lineSpacing_);
    d.field("align", &Text::align_);
    d.field("wraps", &Text::wraps_);
    d.field("outline", &Text::outline_);
    d.field("outlineColor", &Text::outlineColor_);
    d.field("shadow", &Text::shadow_);
    d.field("shadowSoft", &Text::shadowSoft_);
    d.field("shadowColor", &Text::shadowColor_);
}

}  // namespace engine
