// Pictures cut from volumes, as icons are: text that says what to cut, seen by one camera in one light.
//
//   # A coin with the sign of home
//   turn y -26 x -8                         lines that stand further in are placed by the line above them
//     disc .8 10  Gold thick .2
//     move 0 0 .06
//       plate -.09 -.4 / .09 -.4 / 0 .46  Gold thick .2
//
// STYLE.md lists every word.
#pragma once
#include <string>
#include "pictures/measures.h"
#include "pictures/volumes.h"

namespace tools {

struct Carving {
    Measures measures{.width = 96, .height = 96};
    float unit = 44;     // units of the canvas for each unit of the carving
    float pitch = 14;    // of the camera that looks down at it, degrees
    vec2 middle{0, 2};   // of the carving, from the middle of the picture, y down
    Block block;
};

Carving readCarving(const std::string& file);
void renderCarving(const std::string& file, const std::string& png);

}  // namespace tools
