/*
 * Keeps a picture's pixels on their way from a file or from memory to the graphics card. They wait
 * in unpacking_ while a background job decodes them, move to pixels_ in finish(), and leave for
 * the card at the first id(), which frees the copy in memory. Methods that need the pixels call
 * finish() first. Filter and wrap are only noted when set, and id() applies them.
 */
#include "engine/render/texture.h"
#include <chrono>
#include <sstream>
#include <stdexcept>
#include <unordered_map>
#include <epoxy/gl.h>
#include <png.h>
#include "engine/core/background.h"
#include "engine/core/log.h"
#include "engine/core/stopwatchprofiler.h"
#include "engine/core/time.h"

namespace engine {
namespace {
struct GlFormat {
    GLenum internal, external;
};
GlFormat glFormat(PixelFormat format) {
    if (format == PixelFormat::Rg) return {GL_RG8, GL_RG};
    if (format == PixelFormat::R) return {GL_R8, GL_RED};
    return {GL_RGBA8, GL_RGBA};
}
// Expects four bytes for each pixel. Adding 127 rounds to the nearest value: 100 at alpha 129
// gives 13027 / 255, which is 51. Full alpha would change nothing and is skipped.
void premultiply(std::vector<uint8_t>& pixels) {
    for (size_t i = 0; i < pixels.size(); i += 4) {
        unsigned alpha = pixels[i + 3];
        if (alpha != 255)
            for (size_t k = i; k < i + 3; ++k) pixels[k] = uint8_t((pixels[k] * alpha + 127) / 255);
    }
}

// pictures.txt: name, width, height, and the border from the left over the top.
struct Measures {
    vec2 units{0};
    vec4 border{0};
};
// The table is read at the first need and again when the resource folder changes, which makes
// pointers returned earlier invalid. A picture that isn't listed gives null.
const Measures* measuresOf(const std::string& path) {
    static std::string folder;
    static std::unordered_map<std::string, Measures> all;
    if (folder != Resources::folder()) {
        folder = Resources::folder();
        all.clear();
        std::string text, name, line;
        if (!Resources::read("pictures.txt", text)) Resources::damaged("there is no pictures.txt");
        for (std::istringstream lines(text); std::getline(lines, line);) {
            std::istringstream words(line);
            // Numbers are then read with a decimal point, whatever the locale of the program.
            words.imbue(std::locale::classic());
            Measures m;
            if (!(words >> name >> m.units.x >> m.units.y)) {
                Resources::damaged("pictures.txt: not a picture's measures: " + line);
                continue;
            }
            vec4 b(0);
            // The file goes left, top, right, bottom, while the border is kept as left, bottom,
            // right, top: 1 2 3 4 becomes 1 4 3 2. Without all four numbers it stays 0.
            if (words >> b.x >> b.y >> b.z >> b.w) m.border = {b.x, b.w, b.z, b.y};
            all[name] = m;
        }
    }
    auto found = all.find(path);
    return found == all.end() ? nullptr : &found->second;
}
}  // namespace

int bytesPerPixel(PixelFormat format) { return format == PixelFormat::Rgba ? 4 : format == PixelFormat::Rg ? 2 : 1; }

// Until load() finds listed measures, the units are the size in pixels.
Texture::Texture(int width, int height, PixelFormat format)
    : width_(width), height_(height), units_(width, height), format_(format) {
    if (width < 1 || height < 1 || width > 8192 || height > 8192)
        throw std::runtime_error("a texture can't be " + std::to_string(width) + " x " + std::to_string(height));
}

// Reads a PNG in two steps: its size is needed at once, its pixels later.
namespace {
// Can't be copied, because image_ refers to the bytes in data_ and owns libpng's state. pixels()
// may be called only once, since finishing the read uses that state up.
class Png {
public:
    Png(std::string data, std::string name) : data_(std::move(data)), name_(std::move(name)) {
        image_.version = PNG_IMAGE_VERSION;
        if (!png_image_begin_read_from_memory(&image_, data_.data(), data_.size())) fail();
        // Set between the two steps, so that libpng converts any kind of PNG to four bytes for
        // each pixel.
        image_.format = PNG_FORMAT_RGBA;
    }
    Png(const Png&) = delete;
    ~Png() { png_image_free(&image_); }
    int width() const { return int(image_.width); }
    int height() const { return int(image_.height); }
    std::vector<uint8_t> pixels() {
        std::vector<uint8_t> pixels(PNG_IMAGE_SIZE(image_));
        // The negative stride stores the bottom row first, which is where OpenGL starts counting.
        if (!png_image_finish_read(&image_, nullptr, pixels.data(), -width() * 4, nullptr)) fail();
        premultiply(pixels);
        return pixels;
    }

private:
    [[noreturn]] void fail() { throw std::runtime_error(name_ + ": " + image_.message); }
    png_image image_{};
    std::string data_, name_;
};
}  // namespace

// The header is read here, so a broken one throws at once, while damage in the pixels comes to
// light in finish(). The job shares ownership of the Png and may thus outlive this call.
std::shared_ptr<Texture> Texture::load(const std::string& path) {
    std::string data, file = "pictures/" + path + ".png";
    if (!Resources::read(file, data)) return nullptr;
    auto png = std::make_shared<Png>(std::move(data), file);
    auto texture = std::make_shared<Texture>(png->width(), png->height());
    texture->unpacking_ = inBackground([png] { return png->pixels(); });
    if (const Measures* m = measuresOf(path)) {
        texture->units_ = m->units;
        texture->border_ = m->border;
    }
    return texture;
}
// Unpacks before it returns, so damage of either kind is thrown to the caller.
std::shared_ptr<Texture> Texture::decode(std::string_view data, const std::string& name) {
    Png png(std::string(data), name);
    auto texture = std::make_shared<Texture>(png.width(), png.height());
    texture->pixels_ = png.pixels();
    return texture;
}

// A damaged picture is told when it is first needed, and shows nothing until the run ends.
void Texture::finish() {
    // get() empties the future, even when it throws, so the work and any report of damage happen
    // once.
    if (!unpacking_.valid()) return;
    try {
        pixels_ = unpacking_.get();
    } catch (...) {
        log::exception(std::current_exception(), "picture");
        Resources::damaged(describe(std::current_exception()));
    }
}
bool Texture::unpacked() const {  // a run that must repeat exactly waits
    return time.steady || !unpacking_.valid() || unpacking_.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}
// Spreads uploads over frames. A yes is paid for from the frame's budget whether or not id()
// follows, so ask only when about to draw.
bool Texture::ready() const {
    constexpr int mostInAFrame = 1 << 20;  // pixels that the graphics card gets: a few milliseconds
    static int frame, left;
    if (id_.made() || time.steady) return true;
    if (!unpacked()) return false;
    if (std::exchange(frame, time.frame) != time.frame) left = mostInAFrame;
    // Any remainder lets a whole picture through, so one larger than the budget still gets its
    // turn. Two of 800 x 800 take 1280000 of the 1048576 pixels, and a third waits for the next
    // frame.
    if (left <= 0) return false;
    left -= width_ * height_;
    return true;
}
// May block until the job is done. After id() has sent the pixels to the card the span is empty,
// and one taken earlier is no longer valid.
std::span<const uint8_t> Texture::pixels() {
    finish();
    return pixels_;
}

std::shared_ptr<Texture> Texture::make(int width, int height, Color color) {
    auto texture = std::make_shared<Texture>(width, height);
    texture->pixels_.resize(size_t(width) * height * 4);
    Color32 bytes = toBytes({color.r * color.a, color.g * color.a, color.b * color.a, color.a});
    for (size_t i = 0; i < texture->pixels_.size(); i += 4) std::memcpy(&texture->pixels_[i], &bytes, 4);
    return texture;
}

Asset<Texture> Texture::plain() {
    static Asset<Texture> white = make(1, 1, engine::white);
    return white;
}

void Texture::setFilter(Filter filter) {
    settingsChanged_ |= filter != filter_;
    filter_ = filter;
}
void Texture::setWrap(Wrap wrap) {
    settingsChanged_ |= wrap != wrap_;
    wrap_ = wrap;
}

// finish() comes first, or the background result would later replace the part written here.
void Texture::upload(int x, int y, int width, int height, std::span<const uint8_t> pixels) {
    finish();
    size_t each = bytesPerPixel(format_);
    // Subtracting on the right side avoids the overflow that x + width could have.
    if (x < 0 || y < 0 || width < 0 || height < 0 || x > width_ - width || y > height_ - height)
        throw std::runtime_error("the part lies outside the texture");
    if (pixels.size() < each * width * height) throw std::runtime_error("too few pixels for the part of a texture");
    if (!width || !height) return;
    if (id_.made()) {
        glBindTexture(GL_TEXTURE_2D, id_);
        // Rows lie without gaps. With OpenGL's default of 4, a row of three one-byte pixels would
        // be read as four bytes.
        glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
        glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, glFormat(format_).external, GL_UNSIGNED_BYTE, pixels.data());
        return;
    }
    // Not on the card yet: the part goes into the copy in memory, and whatever was never written
    // is 0.
    pixels_.resize(each * width_ * height_);
    for (int row = 0; row < height; ++row)
        std::memcpy(&pixels_[each * (size_t(y + row) * width_ + x)], &pixels[each * row * width], each * width);
}

// The first call creates storage of a fixed size and fills it; later calls touch the card only
// after a change of settings. Needs a current OpenGL context, and may leave this texture bound to
// the active unit.
uint32_t Texture::id() {
    bool fresh = !id_.made();
    if (fresh) {
        StopwatchProfiler mark("upload of pictures");
        finish();
        GlFormat format = glFormat(format_);
        glBindTexture(GL_TEXTURE_2D, id_);
        glTexStorage2D(GL_TEXTURE_2D, 1, format.internal, width_, height_);
        // Fills up with zeros where pixels are absent, as after a damaged picture, so the upload
        // reads no further than the buffer.
        pixels_.resize(size_t(bytesPerPixel(format_)) * width_ * height_);
        // A texture of one channel gives its value in all four, alpha included.
        if (format_ == PixelFormat::R)
            for (GLenum letter : {GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B, GL_TEXTURE_SWIZZLE_A}) glTexParameteri(GL_TEXTURE_2D, letter, GL_RED);
        glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, width_, height_, format.external, GL_UNSIGNED_BYTE, pixels_.data());
        // The swap gives the memory back, which clear() would not.
        std::vector<uint8_t>().swap(pixels_);
    }
    if (fresh || settingsChanged_) {
        settingsChanged_ = false;
        glBindTexture(GL_TEXTURE_2D, id_);
        GLint filter = filter_ == Filter::Point ? GL_NEAREST : GL_LINEAR;
        GLint wrap = wrap_ == Wrap::Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
    }
    return id_;
}

void Texture::bind(int unit) {
    // The unit is chosen first, because id() may bind as well and would otherwise disturb another
    // unit.
    glActiveTexture(GL_TEXTURE0 + unit);
    glBindTexture(GL_TEXTURE_2D, id());
}

}  // namespace engine
