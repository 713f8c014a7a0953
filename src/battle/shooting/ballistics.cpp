#include "battle/shooting/ballistics.h"
#include "engine/physics/physics.h"
#include "foundation/space/vectors.h"

namespace Mirk::Ballistics {

float Gravity() { return -physics().gravity.y; }

float TimeOfFlight(float speed, float height, float angle, float gravity) {
    float up = speed * std::sin(angle);
    return (up + std::sqrt(up * up + 2 * gravity * height)) / gravity;
}
float DistanceTraveled(float speed, float height, float angle, float gravity) {
    return speed * std::cos(angle) * TimeOfFlight(speed, height, angle, gravity);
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

std::optional<Angles> AnglesToHit(float speed, vec2 target, float gravity) {
    float square = speed * speed, pull = gravity * target.x;
    float root = square * square - gravity * (pull * target.x + 2 * target.y * square);
    if (root < 0) return std::nullopt;
    return Angles{std::atan((square - std::sqrt(root)) / pull), std::atan((square + std::sqrt(root)) / pull)};
}

bool AABBCircleIntersection(vec3 min, vec3 max, vec3 center, float radius) {
    return SqrDistance(center, glm::clamp(center, min, max)) < radius * radius;
}

}  // namespace Mirk::Ballistics
