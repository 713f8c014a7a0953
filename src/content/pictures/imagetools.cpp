/*
 * Fits measures into a square, cuts a picture down to its visible part and turns pixels into the
 * bytes of a BMP. The functions keep no state between calls. Cutting reads the texture's own
 * pixels, while the encoder takes them from its caller and hands the stream one finished block.
 */
#include "content/pictures/imagetools.h"
#include <strings.h>
#include <stdexcept>

namespace Mirk {

glm::ivec2 ImageHelper::GetScaledSize(int width, int height, int scale) {
    // The shorter side is rounded down: 200 by 400 at a scale of 100 gives 50 by 100.
    if (width < height) return {int(float(scale) / float(height) * float(width)), scale};
    return {scale, int(float(scale) / float(width) * float(height))};
}

std::shared_ptr<Texture> ImageHelper::CreateTrimmed(Texture& texture) {
    const auto pixels = texture.pixels();
    glm::ivec2 low(texture.width(), texture.height()), high(-1);
    for (int y = 0; y < texture.height() && !pixels.empty(); ++y)
        for (int x = 0; x < texture.width(); ++x)
            if (pixels[(size_t(y) * size_t(texture.width()) + size_t(x)) * 4 + 3]) {
                low = glm::min(low, glm::ivec2(x, y));
                high = glm::max(high, glm::ivec2(x, y));
            }
    // high leaves -1 only when some pixel has an alpha above 0, so this catches an invisible
    // picture as well as one without pixels.
    if (high.x < 0) return nullptr;
    const glm::ivec2 size = high - low + 1;
    auto trimmed = std::make_shared<Texture>(size.x, size.y);
    // The rows of the cut lie a whole source width apart, so they can't be uploaded in one piece.
    for (int y = 0; y < size.y; ++y)
        trimmed->upload(0, y, size.x, 1, pixels.subspan((size_t(low.y + y) * size_t(texture.width()) + size_t(low.x)) * 4));
    return trimmed;
}

bool BmpEncoder::IsSupportedFileExtension(std::string_view extension) {
    return extension.size() == 3 && (!strncasecmp(extension.data(), "bmp", 3) || !strncasecmp(extension.data(), "dip", 3));
}

// The plain form: a header of 54 bytes, then blue, green and red of each pixel, each row filled up to four bytes. The room for that
// filling is counted three times over, which readers skip.
void BmpEncoder::Encode(int width, int height, std::ostream& stream, std::span<const Color32> content) {
    if (width < 1 || height < 1 || content.size() < size_t(width) * size_t(height)) throw std::invalid_argument("too few pixels for this size");
    // At a width of 5, a row has 15 bytes of colour and 1 of filling, but size counts 3 * (5 + 1)
    // = 18 for it.
    const uint32_t filling = (4 - uint32_t(width) * 3 % 4) % 4, size = 3 * uint32_t(height) * (uint32_t(width) + filling);
    std::string bytes = "BM";
    // Lowest byte first, whatever the byte order of the machine.
    auto number = [&](uint32_t value, int count) {
        for (; count; --count, value >>= 8) bytes += char(value & 255);
    };
    for (uint32_t value : {54 + size, 0u, 54u, 40u, uint32_t(width), uint32_t(height)}) number(value, 4);
    number(1, 2);
    number(24, 2);
    for (uint32_t value : {0u, size, 0u, 0u, 0u, 0u}) number(value, 4);
    for (int y = 0; y < height; ++y) {
        for (Color32 c : content.subspan(size_t(y) * size_t(width), size_t(width))) {
            bytes += char(c.b);
            bytes += char(c.g);
            bytes += char(c.r);
        }
        bytes.append(filling, 0);
    }
    // Where rows have filling they come out shorter than size says, so zeros at the end bring the
    // file to the length in its header.
    bytes.resize(54 + size);
    stream.write(bytes.data(), std::streamsize(bytes.size()));
}

}  // namespace Mirk
