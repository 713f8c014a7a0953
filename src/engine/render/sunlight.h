// Light falls in three steps and nothing between, chosen by how far a face looks towards the sun. That rule stands here
// and in assets/shaders/light.glsl.
#pragma once
#include "engine/core/math.h"

namespace engine {

enum class LightStep { Shade, Middle, Light };

LightStep lightStep(vec3 normal, vec3 toSun);
Color lit(Color color, LightStep step);  // a display colour as the sun shows it
inline Color litBySun(Color color, vec3 normal, vec3 toSun) { return lit(color, lightStep(normal, toSun)); }

}  // namespace engine
