/*
 * Reads a colour from text: a leading word with its space picks a light step for the colour after
 * it.
 */
#include "common/color.h"
#include "engine/core/palette.h"
#include "engine/render/sunlight.h"

namespace tools {
using engine::LightStep;

std::optional<engine::Color> readColor(std::string_view text) {
    for (auto [word, step] : {std::pair("light ", LightStep::Light), {"middle ", LightStep::Middle}, {"shade ", LightStep::Shade}}) {
        if (!text.starts_with(word)) continue;
        auto color = engine::parseColor(text.substr(std::string_view(word).size()));
        // Once a word matched, an unreadable rest gives nothing.
        return color ? std::optional(engine::lit(*color, step)) : std::nullopt;
    }
    return engine::parseColor(text);
}

}  // namespace tools
