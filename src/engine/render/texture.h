// Texture: a picture for drawing, with premultiplied alpha. (0, 0) is its lower left corner, for pixels and for
// coordinates alike, in loaded pictures as in render textures; rows of pixels go from the bottom up.
//
// A loaded picture is unpacked by another thread. Whoever draws with it waits for that; the ui asks first, and leaves out for a
// few frames what isn't ready.
#pragma once
#include <cstdint>
#include <future>
#include <memory>
#include <span>
#include <string>
#include <vector>
#include "engine/core/math.h"
#include "engine/core/resource.h"
#include "engine/render/glname.h"

namespace engine {

enum class PixelFormat : int32_t { Rgba, Rg, R };         // one byte for each letter; R alone is white, so far covered
enum class Filter : int32_t { Bilinear, Point };
enum class Wrap : int32_t { Clamp, Repeat };

class Texture : public Resource {
public:
    Texture(int width, int height, PixelFormat format = PixelFormat::Rgba);
    static std::shared_ptr<Texture> load(const std::string& path);  // pictures/<path>.png
    static std::shared_ptr<Texture> decode(std::string_view png, const std::string& name);
    static std::shared_ptr<Texture> make(int width, int height, Color color);
    static Asset<Texture> plain();                                  // one white pixel

    int width() const { return width_; }
    int height() const { return height_; }
    vec2 size() const { return {width_, height_}; }
    PixelFormat format() const { return format_; }

    // Loaded pictures are drawn finer than they show. Their measures are those in which they were made: units of the
    // canvas. Others have one unit for each pixel.
    vec2 units() const { return units_; }
    vec4 border() const { return border_; }  // left, bottom, right, top: what keeps its size when the picture is stretched

    Filter filter() const { return filter_; }
    Wrap wrap() const { return wrap_; }
    void setFilter(Filter filter);
    void setWrap(Wrap wrap);

    // Replaces a part; the bytes are those of the format, row by row. Outside the picture nothing may lie.
    void upload(int x, int y, int width, int height, std::span<const uint8_t> pixels);
    void upload(std::span<const uint8_t> pixels) { upload(0, 0, width_, height_, pixels); }

    bool unpacked() const;         // nobody has to wait for its pixels
    bool ready() const;            // it can be drawn with now, without holding up the frame
    std::span<const uint8_t> pixels();  // of one that was never drawn with; empty for others

    uint32_t id();                 // OpenGL's name; needs a context
    void bind(int unit);

protected:
    void finish();                 // waits for the thread that unpacks it
    int width_, height_;
    vec2 units_;
    vec4 border_{0};
    PixelFormat format_;
    Filter filter_ = Filter::Bilinear;
    Wrap wrap_ = Wrap::Clamp;
    GlName<GlKind::Texture> id_;
    bool settingsChanged_ = true;
    std::vector<uint8_t> pixels_;  // until the first use; empty: transparent
    mutable std::future<std::vector<uint8_t>> unpacking_;
};

int bytesPerPixel(PixelFormat format);

}  // namespace engine
