// Vectors: one component changed in an expression, conversions, smoothing. Whatever changes whole vectors, GLM's
// operators say already: a + b, a * b, v.x += 2.
#pragma once
#include <limits>
#include <span>
#include <vector>
#include "engine/core/math.h"
#include "engine/core/type.h"
#include "foundation/mirk.h"

namespace Mirk {

template <class V>
concept Vector = std::same_as<V, vec2> || std::same_as<V, vec3>;

constexpr vec2 down{0, -1}, left{-1, 0};

template <Vector V> constexpr V SetX(V v, float x) { return v.x = x, v; }
template <Vector V> constexpr V SetY(V v, float y) { return v.y = y, v; }
constexpr vec3 SetZ(vec3 v, float z) { return v.z = z, v; }
constexpr vec3 SetZ(vec2 v, float z) { return {v.x, v.y, z}; }
constexpr vec3 SetXY(vec3 v, float x, float y) { return {x, y, v.z}; }
constexpr vec3 SetXY(vec3 v, vec2 xy) { return {xy.x, xy.y, v.z}; }
constexpr vec3 SetXZ(vec3 v, float x, float z) { return {x, v.y, z}; }
constexpr vec3 SetYZ(vec3 v, float y, float z) { return {v.x, y, z}; }

template <Vector V> constexpr V AddX(V v, float x) { return v.x += x, v; }
template <Vector V> constexpr V AddY(V v, float y) { return v.y += y, v; }
constexpr vec3 AddZ(vec3 v, float z) { return v.z += z, v; }
template <Vector V> constexpr V AddXY(V v, float x, float y) { return v.x += x, v.y += y, v; }
constexpr vec3 AddXY(vec3 v, vec2 xy) { return AddXY(v, xy.x, xy.y); }

template <Vector V> constexpr V MulX(V v, float x) { return v.x *= x, v; }
template <Vector V> constexpr V MulY(V v, float y) { return v.y *= y, v; }
constexpr vec3 MulZ(vec3 v, float z) { return v.z *= z, v; }
constexpr vec3 MulXY(vec3 v, vec2 xy) { return {v.x * xy.x, v.y * xy.y, v.z}; }
constexpr vec3 MulXZ(vec3 v, float x, float z) { return {v.x * x, v.y, v.z * z}; }

constexpr vec3 Sub(vec3 a, vec3 b) { return {a.x - b.x, a.y - b.y, a.z}; }  // z stays

constexpr vec2 ToVector2(vec3 v) { return {v.x, v.y}; }
constexpr vec3 ToVector3(vec2 v, float z = 0) { return {v.x, v.y, z}; }
std::vector<vec2> ToVector2List(std::span<const vec3> points);
std::vector<vec3> ToVector3List(std::span<const vec2> points);

inline vec3 Abs(vec3 v) { return glm::abs(v); }
constexpr float Cross(vec3 a, vec3 b) { return a.x * b.y - a.y * b.x; }  // in the x-y plane
constexpr float SqrDistance(vec3 a, vec3 b) { return (a.x - b.x) * (a.x - b.x) + (a.y - b.y) * (a.y - b.y) + (a.z - b.z) * (a.z - b.z); }
vec2 Rotate(vec2 v, float angle);                   // counter-clockwise
vec3 Compress(vec3 v, float multiplier = 1000);     // onto a grid of 1 / multiplier
constexpr vec3 Lerp(vec3 from, vec3 to, float t) { return from + (to - from) * t; }  // goes on beyond the ends; lerp doesn't
constexpr vec2 Lerp(vec3 from, vec2 to, float t) { return vec2(from.x, from.y) + (to - vec2(from.x, from.y)) * t; }
vec3 SmoothStep(vec3 from, vec3 to, float t);

float Random(vec2 range);  // from x to y
vec3 Random(vec3 to);      // each component between 0 and that of the vector

// One step of a soft way to the target, that starts and ends gently and never goes past it. Call it every frame with the
// same velocity; the whole way takes about smoothTime.
constexpr float anySpeed = std::numeric_limits<float>::infinity();
template <Vector V>
V SmoothDamp(V current, V target, V& velocity, float smoothTime, float maxSpeed = anySpeed, float deltaTime = time.delta);
template <Vector V>
V SmoothDampUnscaled(V current, V target, V& velocity, float smoothTime, float maxSpeed = anySpeed) {
    return SmoothDamp(current, target, velocity, smoothTime, maxSpeed, time.unscaledDelta);
}

// Two corners, set in a scene or template, between which a point is drawn.
struct Vector2Range {
    bool Enabled = false;
    vec2 Min{0}, Max{0};
    vec2 GetRandom() const;
    vec2 Clamp(vec2 point) const;  // only where Enabled
    static void describe(Types&);
};
struct Vector3Range {
    bool Enabled = false;
    vec3 Min{0}, Max{0};
    vec3 GetRandom() const;
    static void describe(Types&);
};

}  // namespace Mirk
