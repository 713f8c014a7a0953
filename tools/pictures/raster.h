// Draws a carving: flat faces in three steps of light, the nearest one wins.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace tools {
struct CarvedPicture;

struct Image {
    int width = 0, height = 0;
    std::vector<uint8_t> rgba;
};

Image draw(const CarvedPicture& picture);
void writePng(const std::string& file, const Image& image);

}  // namespace tools
