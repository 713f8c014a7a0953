// What the game must know of a picture besides its pixels.
#pragma once
#include <string>
#include <vector>

namespace tools {

struct Measures {
    float width = 0, height = 0;   // in units of the canvas
    float pixels = 2;              // for each unit
    std::vector<float> border;     // left, top, right, bottom; empty: the picture is never stretched by parts
};

// Writes pictures.txt: a line for each picture, "kit/frame 120 120" and its border if it has one.
// Its name is what follows "pictures/" in the path of its source. A source with spaces is such a line already, of a picture that
// another program draws.
void writeMeasures(const std::string& table, const std::vector<std::string>& sources);

}  // namespace tools
