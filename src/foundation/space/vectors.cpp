/*
 * Converts, rotates, rounds and smooths vectors, and draws or clamps points within ranges.
 */
#include "foundation/space/vectors.h"
#include <algorithm>
#include <cmath>
#include "foundation/lists/change.h"
#include "foundation/numbers/mathfhelper.h"

namespace Mirk {

std::vector<vec2> ToVector2List(std::span<const vec3> points) { return Select(points, ToVector2); }
std::vector<vec3> ToVector3List(std::span<const vec2> points) {
    return Select(points, [](vec2 p) { return ToVector3(p); });
}

// Counterclockwise in degrees: (1, 0) turned by 90 gives about (0, 1).
vec2 Rotate(vec2 v, float angle) {
    float c = std::cos(angle * radians), s = std::sin(angle * radians);
    return {v.x * c - v.y * s, v.x * s + v.y * c};
}
// Rounds to steps of 1 / multiplier: with 4, 1.3 becomes 5.2, then 5, then 1.25.
vec3 Compress(vec3 v, float multiplier) {
    return {roundEven(v.x * multiplier) / multiplier, roundEven(v.y * multiplier) / multiplier, roundEven(v.z * multiplier) / multiplier};
}
vec3 SmoothStep(vec3 from, vec3 to, float t) { return lerp(from, to, smoothStep(0, 1, t)); }

float Random(vec2 range) { return random.range(range.x, range.y); }
vec3 Random(vec3 to) { return Vector3Range{.Max = to}.GetRandom(); }

template <Vector V>
V SmoothDamp(V current, V target, V& velocity, float smoothTime, float maxSpeed, float deltaTime) {
    // Keeps the division below finite when smoothTime is 0.
    smoothTime = std::max(smoothTime, 0.0001f);
    float pull = 2 / smoothTime, x = pull * deltaTime;
    // Approximates exp(-x), so the pull fades smoothly with time.
    float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    V away = current - target;
    float distance = glm::length(away), farthest = maxSpeed * smoothTime;
    // Limits the speed by shortening the way: maxSpeed 10 and smoothTime 0.5 treat a distance of
    // 20 as 5.
    if (distance > farthest) away *= farthest / distance;
    V step = (velocity + pull * away) * deltaTime;
    velocity = (velocity - pull * step) * decay;
    V next = current - away + (away + step) * decay;
    // A positive product means that next has passed the target; then it stops there with no
    // velocity left.
    if (glm::dot(target - current, next - target) <= 0) return next;
    velocity = V(0);
    return target;
}
// The template's body is visible only here, so each vector type that others use needs its own
// line.
template vec2 SmoothDamp(vec2, vec2, vec2&, float, float, float);
template vec3 SmoothDamp(vec3, vec3, vec3&, float, float, float);

vec2 Vector2Range::GetRandom() const {
    float x = random.range(Min.x, Max.x);
    return {x, random.range(Min.y, Max.y)};
}
// Max is applied last, so it wins where Min exceeds it.
vec2 Vector2Range::Clamp(vec2 point) const { return Enabled ? glm::min(glm::max(point, Min), Max) : point; }
vec3 Vector3Range::GetRandom() const {
    float x = random.range(Min.x, Max.x), y = random.range(Min.y, Max.y);
    return {x, y, random.range(Min.z, Max.z)};
}

void Vector2Range::describe(Types& types) {
    auto d = types.add<Vector2Range>("Vector2Range");
    FIELD(d, Enabled); FIELD(d, Min); FIELD(d, Max);
}
void Vector3Range::describe(Types& types) {
    auto d = types.add<Vector3Range>("Vector3Range");
    FIELD(d, Enabled); FIELD(d, Min); FIELD(d, Max);
}

}  // namespace Mirk
