// Colours as the sources of pictures write them: "Oak+Ink:38", or as the sun shows them: "light Oak", "middle Oak",
// "shade Oak+Ink:38".
#pragma once
#include <optional>
#include <string_view>
#include "engine/core/math.h"

namespace tools {

std::optional<engine::Color> readColor(std::string_view text);

}  // namespace tools
