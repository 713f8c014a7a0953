// Colours as sources write them, and the one light that falls on everything: three steps and nothing between.
#pragma once
#include <optional>
#include <string_view>
#include "engine/core/palette.h"

namespace tools {

enum class Step { Shade, Middle, Light };

engine::Color lit(engine::Color color, Step step);
Step stepFor(engine::vec3 normal);  // x right, y up, z towards the viewer

// "Oak+Ink:38", or one of its three steps: "light Oak", "middle Oak", "shade Oak+Ink:38".
std::optional<engine::Color> readColor(std::string_view text);

}  // namespace tools
