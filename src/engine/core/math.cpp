/*
 * Converts colours, builds and takes apart rotations, and blends values. The functions share no
 * state; most of the care goes to inputs without a direction or a valid result, which get a fixed
 * answer instead of NaN.
 */
#include "engine/core/math.h"
#include <cmath>

namespace engine {

Color32 toBytes(Color c) {
    // The half makes the cut-off round to nearest: 0.5 gives 128.
    auto byte = [](float v) { return uint8_t(clamp01(v) * 255 + 0.5f); };
    return {byte(c.r), byte(c.g), byte(c.b), byte(c.a)};
}
Color toFloats(Color32 c) { return {c.r / 255.f, c.g / 255.f, c.b / 255.f, c.a / 255.f}; }

quat turnAbout(vec3 axis, float angle) {
    float length = glm::length(axis);
    return length > 0 ? glm::angleAxis(angle * radians, axis / length) : quat(1, 0, 0, 0);
}

quat euler(vec3 a) {
    return glm::angleAxis(a.y * radians, vec3(0, 1, 0)) * glm::angleAxis(a.x * radians, vec3(1, 0, 0)) *
           glm::angleAxis(a.z * radians, vec3(0, 0, 1));
}

vec3 eulerAngles(quat q) {
    glm::mat3 m = glm::mat3_cast(q);  // m[column][row]; m = Y * X * Z
    // In the product Y * X * Z this element is minus the sine of x alone, so x is found first.
    float sinX = -m[2][1];
    vec3 a;
    if (std::fabs(sinX) > 0.99999f) {  // looking straight up or down: only the sum of the other two counts
        a = {std::copysign(90.f, sinX), std::atan2(-m[0][2], m[0][0]) * degrees, 0};
    } else {
        a = {std::asin(sinX) * degrees, std::atan2(m[2][0], m[2][2]) * degrees, std::atan2(m[0][1], m[1][1]) * degrees};
    }
    // atan2 and asin give negative angles too; -90 becomes 270.
    for (int i = 0; i < 3; ++i)
        if (a[i] < 0) a[i] += 360;
    return a;
}

quat lookRotation(vec3 forward, vec3 up) {
    float length = glm::length(forward);
    if (length < 1e-8f) return quat(1, 0, 0, 0);
    vec3 z = forward / length, x = glm::cross(up, z);
    float side = glm::length(x);
    if (side < 1e-6f) {  // the hint lies along the view: any side will do
        // Crosses with an axis that z is surely not parallel to, or the side would again have no
        // length.
        x = std::fabs(z.x) < 0.9f ? glm::cross(vec3(1, 0, 0), z) : glm::cross(vec3(0, 0, 1), z);
        side = glm::length(x);
    }
    x /= side;
    return glm::quat_cast(glm::mat3(x, glm::cross(z, x), z));
}

quat blend(quat a, quat b, float t) {
    t = clamp01(t);
    // b and -b are the same rotation; the sign with the positive dot product lies on the shorter
    // way.
    if (glm::dot(a, b) < 0) b = -b;
    quat mixed = a * (1 - t) + b * t;
    float length = glm::length(mixed);
    return length > 0 ? mixed / length : a;
}

float angleBetween(vec3 a, vec3 b) {
    float product = std::sqrt(glm::dot(a, a) * glm::dot(b, b));
    if (product < 1e-15f) return 0;
    // Rounding can push the quotient just past 1, where acos gives NaN.
    return std::acos(glm::clamp(glm::dot(a, b) / product, -1.f, 1.f)) * degrees;
}

Color lerp(Color a, Color b, float t) {
    t = clamp01(t);
    return {a.r + (b.r - a.r) * t, a.g + (b.g - a.g) * t, a.b + (b.b - a.b) * t, a.a + (b.a - a.a) * t};
}

float smoothStep(float from, float to, float t) {
    t = clamp01(t);
    t = t * t * (3 - 2 * t);
    return to * t + from * (1 - t);
}

// Relies on the default rounding mode: 2.5 gives 2, 3.5 gives 4.
float roundEven(float v) { return std::nearbyint(v); }

int32_t toInt(float v) {
    // Tested before the cast, which is undefined out of range. 2147483648 is already too large,
    // while its negative still fits, hence >= here and < below.
    if (v >= 2147483648.f) return INT32_MAX;
    if (v < -2147483648.f) return INT32_MIN;
    return v == v ? int32_t(v) : 0;
}

}  // namespace engine
