// Space is left-handed: x right, y up, z forward; a yaw of +90 degrees turns +z to +x.
// Angles are degrees; Euler angles turn about z first, then x, then y.
#pragma once
#include <cstdint>
#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

namespace engine {

using vec2 = glm::vec2;
using vec3 = glm::vec3;
using vec4 = glm::vec4;
using quat = glm::quat;
using mat4 = glm::mat4;

struct Color {
    float r = 0, g = 0, b = 0, a = 0;
    bool operator==(const Color&) const = default;
};
struct Color32 {
    uint8_t r = 0, g = 0, b = 0, a = 0;
    bool operator==(const Color32&) const = default;
};
struct Rect {  // x, y: the corner with the smallest coordinates
    float x = 0, y = 0, width = 0, height = 0;
    bool operator==(const Rect&) const = default;
    bool contains(vec2 p) const { return p.x >= x && p.x < x + width && p.y >= y && p.y < y + height; }
};
struct Bounds {
    vec3 center{0}, extents{0};  // extents: half the size
    bool operator==(const Bounds&) const = default;
};
struct Ray {
    vec3 origin{0}, direction{0, 0, 1};
};

inline constexpr Color white{1, 1, 1, 1};
inline constexpr float degrees = 180 / 3.14159265358979f;  // radians * degrees
inline constexpr float radians = 3.14159265358979f / 180;  // degrees * radians

Color32 toBytes(Color color);
Color toFloats(Color32 color);

quat euler(vec3 angles);
vec3 eulerAngles(quat rotation);                     // each from 0 up to 360
quat turnAbout(vec3 axis, float angle);
quat lookRotation(vec3 forward, vec3 up = {0, 1, 0});  // identity where forward has no length
quat blend(quat a, quat b, float t);                 // component-wise, shortest way, normalised, t clamped
float angleBetween(vec3 a, vec3 b);                  // 0 to 180; 0 where one has no length

inline float clamp01(float v) { return v < 0 ? 0 : v > 1 ? 1 : v; }
inline float lerp(float a, float b, float t) { return a + (b - a) * clamp01(t); }
inline vec3 lerp(vec3 a, vec3 b, float t) { return a + (b - a) * clamp01(t); }
Color lerp(Color a, Color b, float t);
float smoothStep(float from, float to, float t);
float roundEven(float v);  // halves go to the even neighbour
int32_t toInt(float v);    // cut off; the nearest int where it has none, 0 for NaN

}  // namespace engine
