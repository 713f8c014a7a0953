/*
 * Draws a stroke by giving all Lines the same seven points; while From and To are set, onLate
 * strikes anew each time next_ runs out, on unscaled time.
 */
#include "enemies/effects/zigzag.h"

namespace Mirk {

float Flicker() {
    static uint32_t state = 1;
    state = state * 1664525 + 1013904223;
    // The upper 24 bits over 2^23 give 0 to just under 2, less 1: the first call yields about
    // -0.527.
    return float(state >> 8) / 8388608.f - 1;
}

void Zigzag::Strike(vec3 from, vec3 to) {
    constexpr int corners = 7;
    for (auto& line : Lines) line->setCount(corners);
    for (int i = 0; i < corners; ++i) {
        vec3 at = lerp(from, to, float(i) / (corners - 1));
        // The first and last corner stay exactly on from and to.
        if (i && i < corners - 1) at += vec3(Flicker(), Flicker(), Flicker()) * Jag;
        for (auto& line : Lines) line->setPoint(i, at);
    }
}
void Zigzag::Hide() {
    for (auto& line : Lines)
        if (line) line->setCount(0);
    next_ = 0;
}
void Zigzag::onLate() {
    if (!From || !To || (next_ -= time.unscaledDelta) > 0) return;
    next_ = Flickers;
    Strike(From->position(), To->position());
}

void Zigzag::describe(Types& types) {
    auto d = types.add<Zigzag, BaseBehaviour>("Zigzag");
    FIELD(d, Lines);
    FIELD(d, From);
    FIELD(d, To);
    FIELD(d, Jag);
}

}  // namespace Mirk
