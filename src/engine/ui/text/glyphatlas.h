// GlyphAtlas: the texture with all glyphs that texts show, each at the size in pixels in which it appears, so that its
// edges stay crisp in every window. When it is full, a larger one takes over, and in the end an empty one. Texts keep
// the texture that they were laid out with until they have been laid out again.
#pragma once
#include <unordered_map>
#include "engine/render/texture.h"
#include "engine/ui/text/face.h"

namespace engine {

class GlyphAtlas {
public:
    explicit GlyphAtlas(int size = 1024, int mostSize = 4096);

    // Where a glyph lies, in pixels of the texture, with a transparent one all round. No width: there is nothing to see.
    struct Place {
        int16_t x = 0, y = 0, width = 0, height = 0;
        int16_t left = 0, bottom = 0;            // from the pen
    };
    Place find(const Asset<Face>& face, uint32_t glyph, const GlyphLook& look);

    const Asset<Texture>& texture();             // with all that was found so far
    int version() const { return version_; }     // grows when another texture begins: places found before don't fit it
    size_t drawn() const { return drawn_; }      // glyphs that had to be worked out so far

private:
    struct Key {
        Handle face;
        uint32_t glyph;
        GlyphLook look;
        bool operator==(const Key&) const = default;
    };
    struct Hash {
        size_t operator()(const Key& key) const;
    };
    struct Shelf {                               // glyphs of about the same height stand side by side
        int y, height, used;
    };
    void begin(int size);
    bool findRoom(int width, int height, Place& place);

    int size_ = 0, mostSize_;
    int version_ = 0;
    size_t drawn_ = 0;
    std::unordered_map<Key, Place, Hash> places_;
    std::vector<Shelf> shelves_;
    std::vector<uint8_t> pixels_;
    int changedFrom_ = 0, changedTo_ = 0;        // rows that the texture doesn't have yet
    Asset<Texture> texture_;
    GlyphImage image_;
};
GlyphAtlas& glyphs();

}  // namespace engine
