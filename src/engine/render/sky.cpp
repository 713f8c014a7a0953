/*
 * Adds no geometry of its own: draw() fills the sky material, leaves it in the draw list and
 * writes the fog into the list's surroundings. Angles are kept in degrees and turned into sines or
 * radians here, anew at each draw.
 */
#include "engine/render/sky.h"
#include "engine/render/drawlist.h"
#include "engine/scene/sceneobject.h"

namespace engine {

void Sky::draw(DrawList& list) {
    Material& m = materialOr("sky");
    auto sine = [](float angle) { return std::sin(angle * radians); };
    auto direction = [&](vec2 place) {
        return transform().directionToWorld(euler({-place.y, place.x, 0}) * vec3(0, 0, 1));
    };
    m.set("_Color0", color0);
    m.set("_Color1", color1);
    m.set("_Color2", color2);
    m.set("_Color3", color3);
    // The sine of a height is the y of a unit direction pointing there: 30 degrees give .5.
    m.set("_Heights", vec4(sine(heights.x), sine(heights.y), sine(heights.z), sine(heights.w)));
    m.set("_Sun", vec4(direction(sunPlace), sunRadius * radians));
    m.set("_SunColor", sunColor);
    m.set("_Glow", vec4(glowColor.r, glowColor.g, glowColor.b, glowRadius * radians));
    list.sky = &m;

    Surroundings& s = list.surroundings;
    s.fog = vec4(fogBegin, fogGrowth, fogMost, 0);
    // A ramp along the object's right that is 0 at the first yaw and 1 at the second. For -8 and
    // 23 degrees the sines are about -.139 and .391, so over is .530. The lower limit prevents a
    // division by zero when both yaws are equal.
    float from = sine(fogYaws.x), over = std::max(1e-3f, sine(fogYaws.y) - from);
    s.fogSide = vec4(transform().right() / over, -from / over);
    s.fogColors[0] = vec4(fogSunward.r, fogSunward.g, fogSunward.b, 1);
    s.fogColors[1] = vec4(fogAway.r, fogAway.g, fogAway.b, 1);
}

void Sky::describe(Types& types) {
    auto d = types.add<Sky, Renderer>("Sky");
    FIELD(d, color0);
    FIELD(d, color1);
    FIELD(d, color2);
    FIELD(d, color3);
    FIELD(d, heights);
    FIELD(d, sunPlace);
    FIELD(d, sunRadius);
    FIELD(d, glowRadius);
    FIELD(d, sunColor);
    FIELD(d, glowColor);
    FIELD(d, fogBegin);
    FIELD(d, fogGrowth);
    FIELD(d, fogMost);
    FIELD(d, fogSunward);
    FIELD(d, fogAway);
    FIELD(d, fogYaws);
}

}  // namespace engine
