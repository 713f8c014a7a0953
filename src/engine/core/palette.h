// The palette: the few named colours from which everything is made, read from assets/palette.txt.
// Written forms: "Gold", "Oak+Ink:38" (38 % of the second), "Gold*50" (half transparent), "#rrggbb", "#rrggbbaa".
#pragma once
#include <optional>
#include <string_view>
#include "engine/core/math.h"

namespace engine {

std::optional<Color> parseColor(std::string_view text);

}  // namespace engine
