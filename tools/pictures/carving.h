// Pictures cut from the same volumes as figures, as icons are, and seen by one camera in one light. x looks at the
// viewer, y up, z to the right.
//
//   picture 96 96 unit 44 pitch 14 middle 0 2      the first line, where this shall be different: width and height;
//                                                  units of the canvas for one of the carving; how far the camera looks
//                                                  down; where it stands, from the middle of the picture (y down)
//   picture 96 96 opens up                         its alpha says what is seen first when it appears by the shader "reveal":
//                                                  the lower part, or the middle (opens apart)
//   at 0 0 0 turn 0 26 8
//     disc Gold .2 10 .8                           all further words: engine/animation/volumes.h
//   figure Goblin/Scout of Head                    a figure of a rig, or a part of it
//   figure Dwarf mesh Bow3                         one of the things that it can hold
#pragma once
#include <string>
#include "engine/render/mesh.h"
#include "pictures/measures.h"

namespace tools {

struct CarvedPicture {
    Measures measures{.width = 96, .height = 96};
    enum class Opens { No, Up, Apart } opens{};
    float unit = 44, pitch = 14;
    engine::vec2 middle{0, 2};
    engine::MeshData mesh;
    std::vector<std::string> used;  // the files that it was read from
};

CarvedPicture readCarving(const std::string& file);
std::vector<std::string> renderCarving(const std::string& file, const std::string& png);  // the files that it was read from

}  // namespace tools
