/*
 * Sorts a face into one of three light steps by the cosine of its angle to the sun, then tints the
 * colour with that step's factors.
 */
#include "engine/render/sunlight.h"

namespace engine {

// Both vectors must have length 1. At 45 degrees from the sun the cosine is .71, Light; at 70 it
// is .34, Middle; at 90, Shade.
LightStep lightStep(vec3 normal, vec3 toSun) {
    float s = glm::dot(normal, toSun);
    return s > .52f ? LightStep::Light : s > .08f ? LightStep::Middle : LightStep::Shade;
}

// Alpha passes through. Nothing is clamped: a red of 1 becomes 1.095 in full light.
Color lit(Color c, LightStep step) {
    if (step == LightStep::Light) return {c.r * 1.06f + .035f, c.g * 1.f + .02f, c.b * .9f, c.a};
    if (step == LightStep::Middle) return {c.r * .8f, c.g * .735f, c.b * .78f + .015f, c.a};
    return {c.r * .47f + .035f, c.g * .4f + .015f, c.b * .56f + .07f, c.a};
}

}  // namespace engine
