/*
 * Evaluates a Catmull-Rom curve, which passes through its inner points. SplinePointGenerator adds
 * a steering point at both ends, so that Interpolation runs from the path's first point at t = 0
 * to its last at t = 1.
 */
#include "battle/lanes.h"
#include <algorithm>

namespace Mirk {

vec3 Interpolation(std::span<const vec3> points, float t) {
    if (points.size() < 4) return vec3(0);
    float s = t * float(points.size() - 3);
    float last = float(points.size() - 4);
    // Five path points become seven, with four pieces and last = 3. At t = 1, s is 4 but begin
    // stays 3, so u = 1 lands on the last path point without reading past the end.
    float begin = s < last ? std::max(std::floor(s), 0.f) : last;  // clamped before it becomes a whole number
    const vec3* p = &points[size_t(begin)];
    float u = s - begin;
    return 0.5f * (2.f * p[1] + (p[2] - p[0]) * u + (2.f * p[0] - 5.f * p[1] + 4.f * p[2] - p[3]) * (u * u) +
                   (3.f * p[1] - p[0] - 3.f * p[2] + p[3]) * (u * u * u));
}

// Each end mirrors its second neighbour through the first: inner points at 0 and 10 put the front
// at -10. At least three points are needed.
void SteerEnds(std::span<vec3> points) {
    points.front() = 2.f * points[1] - points[2];
    points.back() = 2.f * points[points.size() - 2] - points[points.size() - 3];
}
std::vector<vec3> SplinePointGenerator(std::span<const vec3> path) {
    if (path.size() < 2) return {};
    std::vector<vec3> points(path.size() + 2);
    std::ranges::copy(path, points.begin() + 1);
    SteerEnds(points);
    return points;
}

float Slope(std::span<const vec3> points, float t) {
    constexpr float reach = 0.02f;
    // Near the ends the clamp shortens the measured stretch to one side.
    vec3 way = Interpolation(points, std::min(t + reach, 1.f)) - Interpolation(points, std::max(t - reach, 0.f));
    return std::atan2(way.y, std::hypot(way.x, way.z)) * degrees;
}

}  // namespace Mirk
