/*
 * Opens a font file for two libraries at once, turns text into placed glyphs with HarfBuzz and
 * draws single glyphs with FreeType. Shaping answers in parts of the font's size, so its results
 * serve at every size, while drawing works in pixels. Both use one shared buffer and stroker
 * without a lock, so calls must not overlap, not even for different faces.
 */
#include "engine/ui/text/face.h"
#include <cmath>
#include <stdexcept>
#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H
#include FT_TRUETYPE_TABLES_H
#include <hb-ot.h>

namespace engine {
namespace {
constexpr float fixed = 64;  // FreeType counts in 64ths of a pixel

struct Library {
    FT_Library library = nullptr;
    FT_Stroker stroker = nullptr;
    hb_buffer_t* buffer = hb_buffer_create();
    Library() {
        if (FT_Init_FreeType(&library) || FT_Stroker_New(library, &stroker)) throw std::runtime_error("FreeType doesn't start");
    }
};
Library& library() {
    // Never deleted, so faces that live until the program ends can still be released. If the
    // constructor throws, the next call tries again.
    static auto* library = new Library;
    return *library;
}

// Spreads each pixel over its neighbours in one direction; `step` leads from one to the next.
void blur(std::vector<uint8_t>& pixels, std::vector<float>& weights, int lines, int length, int lineStep, int step) {
    // weights[k] counts for the neighbours at distance k on both sides, weights[0] for the pixel
    // itself.
    int reach = int(weights.size()) - 1;
    std::vector<uint8_t> line;
    for (int l = 0; l < lines; ++l) {
        line.resize(size_t(length));
        // Works from a copy, because the pixels are overwritten while their neighbours still need
        // the old values.
        for (int i = 0; i < length; ++i) line[size_t(i)] = pixels[size_t(l * lineStep + i * step)];
        for (int i = 0; i < length; ++i) {
            float sum = 0;
            // Neighbours beyond the ends are left out and so count as 0.
            for (int k = std::max(-reach, -i); k <= std::min(reach, length - 1 - i); ++k) sum += weights[size_t(std::abs(k))] * line[size_t(i + k)];
            pixels[size_t(l * lineStep + i * step)] = uint8_t(sum + .5f);
        }
    }
}
void soften(GlyphImage& image, float soft) {
    std::vector<float> weights;
    float sum = 0;
    for (int i = 0; float(i) <= soft; ++i) {
        weights.push_back(std::exp(-4.5f * float(i * i) / (soft * soft)));
        // All but the middle weight are used twice, once on each side. Dividing by this sum keeps
        // an evenly covered area as it was.
        sum += i ? 2 * weights.back() : 1;
    }
    for (float& w : weights) w /= sum;
    blur(image.pixels, weights, image.height, image.width, image.width, 1);
    blur(image.pixels, weights, image.width, image.height, 1, image.width);
}
}  // namespace

Face::~Face() {
    // file_ is destroyed only after this body, so the bytes outlast both readers. After a failed
    // load either pointer may still be null.
    if (shaper_) hb_font_destroy(shaper_);
    if (face_) FT_Done_Face(face_);
}

std::shared_ptr<Face> Face::load(const std::string& file) {
    auto face = std::make_shared<Face>();
    if (!Resources::read("fonts/" + file, face->file_)) return nullptr;
    // Neither library copies these bytes, so file_ must not change from here on.
    auto& data = face->file_;
    if (FT_New_Memory_Face(library().library, reinterpret_cast<const FT_Byte*>(data.data()), FT_Long(data.size()), 0, &face->face_) ||
        !FT_IS_SCALABLE(face->face_))
        throw std::runtime_error("fonts/" + file + " holds no font that can be drawn");
    hb_blob_t* blob = hb_blob_create(data.data(), unsigned(data.size()), HB_MEMORY_MODE_READONLY, nullptr, nullptr);
    hb_face_t* shapes = hb_face_create(blob, 0);
    face->shaper_ = hb_font_create(shapes);
    // HarfBuzz answers in the font's own units unless told otherwise; with 1000 of them to the
    // size, an advance of 500 becomes 0.5.
    face->unit_ = 1.f / float(hb_face_get_upem(shapes));
    // The font holds its own references to face and blob, so ours can go.
    hb_face_destroy(shapes);
    hb_blob_destroy(blob);
    auto* os2 = static_cast<TT_OS2*>(FT_Get_Sfnt_Table(face->face_, FT_SFNT_OS2));
    // The table has this height only from version 2 on; otherwise the default of capHeight_ stays.
    if (os2 && os2->version >= 2 && os2->sCapHeight > 0) face->capHeight_ = float(os2->sCapHeight) * face->unit_;
    return face;
}

bool Face::has(char32_t character) const { return FT_Get_Char_Index(face_, character) != 0; }

size_t Face::shape(std::span<const char32_t> text, size_t first, size_t end, bool digits, std::vector<ShapedGlyph>& into) const {
    // Lining figures and figures of equal width on, kerning off, over the whole text.
    static constexpr hb_feature_t equal[] = {{HB_TAG('l', 'n', 'u', 'm'), 1, 0, ~0u}, {HB_TAG('t', 'n', 'u', 'm'), 1, 0, ~0u}, {HB_TAG('k', 'e', 'r', 'n'), 0, 0, ~0u}};
    hb_script_t script = HB_SCRIPT_COMMON;
    for (size_t i = first; i < end; ++i) {
        hb_script_t own = hb_unicode_script(hb_unicode_funcs_get_default(), text[i]);
        // Spaces, digits and most signs have no script of their own and stay in the current run.
        // In "Ok Да" the run ends at index 3, before the Д, and the space goes with the Latin
        // part.
        if (own == HB_SCRIPT_COMMON || own == HB_SCRIPT_INHERITED || own == HB_SCRIPT_UNKNOWN || own == script) continue;
        if (script != HB_SCRIPT_COMMON) end = i;
        else script = own;
    }
    hb_buffer_t* buffer = library().buffer;
    hb_buffer_clear_contents(buffer);
    // The whole text is passed as context, so clusters, and with them ShapedGlyph's character, are
    // indices into the whole text and not into the run.
    hb_buffer_add_utf32(buffer, reinterpret_cast<const uint32_t*>(text.data()), int(text.size()), unsigned(first), int(end - first));
    hb_buffer_set_script(buffer, script == HB_SCRIPT_COMMON ? HB_SCRIPT_LATIN : script);
    hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
    hb_shape(shaper_, buffer, equal, digits ? std::size(equal) : 0);
    unsigned length = 0;
    auto* infos = hb_buffer_get_glyph_infos(buffer, &length);
    auto* places = hb_buffer_get_glyph_positions(buffer, &length);
    for (unsigned i = 0; i < length; ++i)
        into.push_back({infos[i].codepoint, infos[i].cluster, float(places[i].x_offset) * unit_, float(places[i].y_offset) * unit_,
                        float(places[i].x_advance) * unit_});
    // May be less than what was asked for; the caller goes on from here.
    return end;
}

void Face::draw(uint32_t glyph, const GlyphLook& look, GlyphImage& into) const {
    // Wherever drawing fails or there is nothing to see, the image keeps a width of 0.
    into = {};
    auto units = [](float pixels) { return FT_Pos(std::lround(pixels * fixed)); };
    FT_Glyph shape = nullptr;
    // Only heights are fitted to whole pixels: widths stay as the layout has measured them.
    if (FT_Set_Char_Size(face_, 0, units(look.size), 72, 72) || FT_Load_Glyph(face_, glyph, FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT)) return;
    FT_Outline& outline = face_->glyph->outline;
    if (look.thicker > 0) {
        FT_Outline_Embolden(&outline, units(look.thicker));
        // Emboldening grows the outline to the right and upwards; half of it back centres the
        // glyph again.
        FT_Outline_Translate(&outline, -units(look.thicker / 2), -units(look.thicker / 2));
    }
    FT_Outline_Translate(&outline, units(look.shift), 0);
    if (FT_Get_Glyph(face_->glyph, &shape)) return;
    if (look.edge > 0) {
        FT_Stroker_Set(library().stroker, units(look.edge), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
        // Takes the outer border with all inside it. The old shape is released and replaced, as in
        // the conversion to a bitmap below, so one FT_Done_Glyph at the end is enough.
        FT_Glyph_StrokeBorder(&shape, library().stroker, false, true);
    }
    if (!FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, nullptr, true)) {
        auto* drawn = reinterpret_cast<FT_BitmapGlyph>(shape);
        auto& bitmap = drawn->bitmap;
        if (bitmap.width && bitmap.rows) {
            // Rounded up, while the blur reaches only whole pixels within soft, so it fits: for
            // 1.5 there are 2 pixels of room and a reach of 1.
            int room = int(std::ceil(look.soft));  // into which it fades
            into.width = int(bitmap.width) + 2 * room;
            into.height = int(bitmap.rows) + 2 * room;
            into.left = drawn->left - room;
            // FreeType gives the top and stores rows from the top down, so the copy below turns
            // them over. A top of 20 with 24 rows and no room gives -4.
            into.bottom = drawn->top - int(bitmap.rows) - room;
            into.pixels.resize(size_t(into.width) * into.height);
            for (int y = 0; y < int(bitmap.rows); ++y)
                std::copy_n(bitmap.buffer + ptrdiff_t(int(bitmap.rows) - 1 - y) * bitmap.pitch, bitmap.width, &into.pixels[size_t((y + room) * into.width + room)]);
            if (look.soft > 0) soften(into, look.soft);
        }
    }
    FT_Done_Glyph(shape);
}

}  // namespace engine
