/*
 * Turns colours and surface directions into three steps of light. readColor takes the step from a
 * leading word and passes the parsed colour through lit.
 */
#include "common/light.h"

namespace tools {
using engine::Color;

// Shade turns a grey of 0.5 into 0.27, 0.215, 0.35: darker and bluer. Alpha stays.
Color lit(Color c, Step step) {
    switch (step) {
        case Step::Light: return {c.r * 1.06f + 0.035f, c.g + 0.02f, c.b * 0.90f, c.a};
        case Step::Middle: return {c.r * 0.80f, c.g * 0.735f, c.b * 0.78f + 0.015f, c.a};
        case Step::Shade: return {c.r * 0.47f + 0.035f, c.g * 0.40f + 0.015f, c.b * 0.56f + 0.07f, c.a};
    }
    return c;
}

// The normal must have length 1. Straight up gives 0.62, Light; straight right gives -0.48, Shade.
Step stepFor(engine::vec3 normal) {
    static const engine::vec3 sun = glm::normalize(engine::vec3(-0.48f, 0.62f, 0.62f));
    float facing = glm::dot(normal, sun);
    return facing > 0.52f ? Step::Light : facing > 0.08f ? Step::Middle : Step::Shade;
}

std::optional<Color> readColor(std::string_view text) {
    for (auto [word, step] : {std::pair{"light ", Step::Light}, {"middle ", Step::Middle}, {"shade ", Step::Shade}})
        if (text.starts_with(word)) {
            auto color = engine::parseColor(text.substr(std::string_view(word).size()));
            return color ? std::optional(lit(*color, step)) : std::nullopt;
        }
    return engine::parseColor(text);
}

}  // namespace tools
