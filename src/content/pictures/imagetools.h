// Tools for pictures: cut to what can be seen, fitted into a square, written as BMP.
#pragma once
#include <ostream>
#include <span>
#include <string_view>
#include "engine/render/texture.h"
#include "foundation/mirk.h"

namespace Mirk {

namespace ImageHelper {
glm::ivec2 GetScaledSize(int width, int height, int scale);       // its longer side becomes `scale`
// Null where nothing can be seen. For pictures that were never drawn with: those have given their pixels away.
std::shared_ptr<Texture> CreateTrimmed(Texture& texture);
}  // namespace ImageHelper

namespace BmpEncoder {
constexpr std::string_view Extension = "bmp";
bool IsSupportedFileExtension(std::string_view extension);   // "bmp" and "dip", in large letters or small
void Encode(int width, int height, std::ostream& stream, std::span<const Color32> content);  // rows from the bottom up
}  // namespace BmpEncoder

}  // namespace Mirk
