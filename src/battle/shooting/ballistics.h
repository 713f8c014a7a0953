// Flights in closed form. No arrow is simulated: its whole path is known when it leaves the bow.
//
// Speeds are signed along the horizontal way, angles are radians, heights count from where the path shall end. Gravity is how
// strongly it pulls down: the world's, unless something has its own.
#pragma once
#include <optional>
#include "engine/core/math.h"
#include "foundation/mirk.h"

namespace Mirk::Ballistics {

float Gravity();  // the world's

float TimeOfFlight(float speed, float height, float angle, float gravity = Gravity());  // until the height is used up; NaN when it is never reached
float DistanceTraveled(float speed, float height, float angle, float gravity = Gravity());
float HeightAtX(float speed, float height, float x, float angle, float gravity = Gravity());
vec2 PositionAtTime(float speed, vec2 start, float angle, float time, float gravity = Gravity());
vec2 DirectionAtX(float speed, float x, float angle, float gravity = Gravity());

// The flat and the steep angle by which a shot meets a point, given from where it starts; nothing when it is out of reach.
struct Angles {
    float Lower, Higher;
};
std::optional<Angles> AnglesToHit(float speed, vec2 target, float gravity = Gravity());

// Whether a sphere reaches into a box.
bool AABBCircleIntersection(vec3 min, vec3 max, vec3 center, float radius);

}  // namespace Mirk::Ballistics
