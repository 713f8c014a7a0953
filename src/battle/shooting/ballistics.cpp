/*
 * Answers questions about a throw under constant gravity from formulas alone, so no call depends
 * on an earlier one. Times and distances follow from the height above the end of the path, places
 * and directions from the start, while AnglesToHit and AngleOfReach work backwards from a goal to
 * the angle. The rest tests shapes for overlap by comparing distances.
 */
#include "battle/shooting/ballistics.h"
#include "engine/core/format.h"
#include "engine/physics/physics.h"
#include "foundation/space/vectors.h"

namespace Mirk::Ballistics {

float Gravity() { return -physics().gravity.y; }

float TimeOfFlight(float speed, float height, float angle, float gravity) {
    float up = speed * std::sin(angle);
    // The later root of height + up * t - gravity * t * t / 2 = 0: with up 0, height 5 and gravity
    // 10 it is 1 s.
    return (up + std::sqrt(up * up + 2 * gravity * height)) / gravity;
}
float DistanceTraveled(float speed, float height, float angle, float gravity) {
    return speed * std::cos(angle) * TimeOfFlight(speed, height, angle, gravity);
}
float DistanceTraveledFromGround(float speed, float angle, float gravity) { return std::sin(2 * angle) * speed * speed / gravity; }
vec3 CalculateLastPoint(vec3 start, float additionalY, vec3 force) {
    // Raising the start lets the path run on for longer; the y that comes back is about 0,
    // whatever additionalY is.
    start.y += additionalY;
    return {PositionAtTime(force.x, vec2(start), force.y, TimeOfFlight(force.x, start.y, force.y)), 0};
}
float HeightAtX(float speed, float height, float x, float angle, float gravity) {
    float across = speed * std::cos(angle);
    return height + x * std::tan(angle) - gravity * x * x / (2 * across * across);
}
vec2 PositionAtTime(float speed, vec2 start, float angle, float time, float gravity) {
    return start + vec2(speed * std::cos(angle) * time, speed * std::sin(angle) * time - gravity * time * time / 2);
}
vec2 DirectionAtX(float speed, float x, float angle, float gravity) {
    float across = speed * std::cos(angle);
    return {across, speed * std::sin(angle) - gravity * x / across};
}
float VelocityAtX(float speed, float x, float angle, float gravity) { return glm::length(DirectionAtX(speed, x, angle, gravity)); }

std::optional<Angles> AnglesToHit(float speed, vec2 target, float gravity) {
    // Speed 20, gravity 10 and target (20, 0) give root 120000 and the angles 15 and 75 degrees,
    // here in radians. Only the square of the speed counts; a negative target.x turns the signs of
    // the angles on level ground.
    float square = speed * speed, pull = gravity * target.x;
    float root = square * square - gravity * (pull * target.x + 2 * target.y * square);
    if (root < 0) return std::nullopt;
    return Angles{std::atan((square - std::sqrt(root)) / pull), std::atan((square + std::sqrt(root)) / pull)};
}
std::string ToString(const std::optional<Angles>& angles) {
    const Angles is = angles.value_or(Angles{});
    return format("Has Result: {0}, which lower component is: {1} / {2} , higher component is: {3} / {4}", angles.has_value(), is.Lower * degrees, is.Lower,
                  is.Higher * degrees, is.Higher);
}
float AngleOfReach(float speed, float distance, float gravity) { return std::asin(gravity * distance / (speed * speed)) / 2; }

bool InsideCircle(vec3 center, float radius, vec3 place) { return SqrDistance(center, place) < radius * radius; }
bool Hit(vec3 a, vec3 b, float radius) { return SqrDistance(a, b) <= radius * radius; }
bool AABBCircleIntersection(vec3 min, vec3 max, vec3 center, float radius) {
    return SqrDistance(center, glm::clamp(center, min, max)) < radius * radius;
}
bool RectCircleIntersection(vec3 boxCenter, std::span<const vec3, 4> corners, vec3 center, float radius) {
    const float away = glm::distance(boxCenter, center);
    if (away == 0) return true;
    float reach = 0;
    // How far the box extends towards the sphere: with corners at 1 along that line and radius 2,
    // a centre 3 away still touches, and that counts.
    for (vec3 corner : corners) reach = std::max(reach, glm::dot(corner - boxCenter, (center - boxCenter) / away));
    return away <= reach + radius;
}

}  // namespace Mirk::Ballistics
