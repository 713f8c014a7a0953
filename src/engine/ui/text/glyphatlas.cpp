/*
 * Keeps each drawn glyph in a square of pixels in memory and remembers its place by face, glyph
 * and look. New ones are set side by side on shelves, and the rows they touch are uploaded
 * together when the texture is next asked for. So texture comes after the calls to find, and when
 * version has grown between them, the places found before must be looked up again.
 */
#include "engine/ui/text/glyphatlas.h"
#include <cstring>
#include "engine/core/stopwatchprofiler.h"

namespace engine {

GlyphAtlas& glyphs() {
    static auto* glyphs = new GlyphAtlas;
    return *glyphs;
}

GlyphAtlas::GlyphAtlas(int size, int mostSize) : mostSize_(mostSize) { begin(size); }

size_t GlyphAtlas::Hash::operator()(const Key& key) const {
    // Hashes the raw bytes, so Key must stay free of padding, or equal keys could hash apart.
    return std::hash<std::string_view>()({reinterpret_cast<const char*>(&key), sizeof key});
}

void GlyphAtlas::begin(int size) {
    // With the default sizes it goes from 1024 to 2048 and 4096; the next doubling empties it at
    // 4096 instead.
    if (size > mostSize_) {  // no larger one: all begins anew
        size = size_;
        places_.clear();
        shelves_.clear();
        pixels_.clear();
    }
    std::vector<uint8_t> pixels(size_t(size) * size);
    // Copied row by row, as the rows get longer. Glyphs keep their coordinates, so places_ and
    // shelves_ stay valid.
    if (!pixels_.empty())
        for (int y = 0; y < size_; ++y) std::memcpy(&pixels[size_t(y) * size], &pixels_[size_t(y) * size_], size_t(size_));
    pixels_.swap(pixels);
    size_ = size;
    changedFrom_ = 0;
    changedTo_ = shelves_.empty() ? 0 : size;
    // A new object, so whoever still holds the old texture keeps its contents.
    texture_ = std::make_shared<Texture>(size, size, PixelFormat::R);
    ++version_;
}

bool GlyphAtlas::findRoom(int width, int height, Place& place) {
    Shelf* best = nullptr;
    int end = 0;
    for (auto& shelf : shelves_) {
        end = shelf.y + shelf.height;
        if (shelf.height >= height && shelf.used + width <= size_ && (!best || shelf.height < best->height)) best = &shelf;
    }
    // A shelf over a quarter too high is taken only if no new one fits: for 20 rows, 25 will do,
    // but 28 tries a new shelf first.
    if (!best || best->height > height + height / 4) {
        // end is now the top of the last shelf, where free room begins. 21 rows get a shelf of 24.
        int tall = std::min((height + 3) & ~3, size_ - end);  // those that follow may be a little higher
        if (tall >= height && width <= size_) best = &shelves_.emplace_back(Shelf{end, tall, 0});
    }
    if (!best) return false;
    place.x = int16_t(best->used);
    place.y = int16_t(best->y);
    best->used += width;
    return true;
}

GlyphAtlas::Place GlyphAtlas::find(const Asset<Face>& face, uint32_t glyph, const GlyphLook& look) {
    Key key{face->handle(), glyph, look};
    if (auto found = places_.find(key); found != places_.end()) return found->second;
    StopwatchProfiler mark("new letters");
    ++drawn_;
    face->draw(glyph, look, image_);
    Place place;
    if (image_.width) {
        int width = image_.width + 2, height = image_.height + 2;
        // No atlas could hold it, and the loop below would never end.
        if (width > mostSize_ || height > mostSize_) return place;
        while (!findRoom(width, height, place)) begin(size_ * 2);
        place.width = int16_t(width);
        place.height = int16_t(height);
        place.left = int16_t(image_.left - 1);
        place.bottom = int16_t(image_.bottom - 1);
        for (int y = 0; y < image_.height; ++y)
            std::memcpy(&pixels_[size_t(place.y + 1 + y) * size_ + place.x + 1], &image_.pixels[size_t(y) * image_.width], size_t(image_.width));
        // An empty range lies at row 0; without this the upload would start there.
        if (changedFrom_ == changedTo_) changedFrom_ = place.y;
        changedFrom_ = std::min(changedFrom_, int(place.y));
        changedTo_ = std::max(changedTo_, place.y + height);
    }
    // Entered only now, since begin may have cleared places_. Glyphs with nothing to see are
    // remembered too.
    places_.emplace(key, place);
    return place;
}

const Asset<Texture>& GlyphAtlas::texture() {
    if (changedFrom_ < changedTo_) {
        StopwatchProfiler mark("upload of letters");
        // Whole rows, because those lie in one piece in pixels_.
        texture_->upload(0, changedFrom_, size_, changedTo_ - changedFrom_, {&pixels_[size_t(changedFrom_) * size_], size_t(changedTo_ - changedFrom_) * size_});
        changedFrom_ = changedTo_ = 0;
    }
    return texture_;
}

}  // namespace engine
