// Flights in closed form. No arrow is simulated: its whole path is known when it leaves the bow.
//
// Speeds are signed along the horizontal way, angles are radians, heights count from where the path shall end. Gravity is how
// strongly it pulls down: the world's, unless something has its own.
#pragma once
#include <optional>
#include <span>
#include <string>
#include "engine/core/math.h"
#include "foundation/mirk.h"

namespace Mirk::Ballistics {

float Gravity();  // the world's

float TimeOfFlight(float speed, float height, float angle, float gravity = Gravity());  // until the height is used up; NaN when it is never reached
float DistanceTraveled(float speed, float height, float angle, float gravity = Gravity());
float DistanceTraveledFromGround(float speed, float angle, float gravity = Gravity());
vec3 CalculateLastPoint(vec3 start, float additionalY, vec3 force);  // where a shot comes down, so much below the ground; its lane isn't turned
float HeightAtX(float speed, float height, float x, float angle, float gravity = Gravity());
vec2 PositionAtTime(float speed, vec2 start, float angle, float time, float gravity = Gravity());
vec2 DirectionAtX(float speed, float x, float angle, float gravity = Gravity());
float VelocityAtX(float speed, float x, float angle, float gravity = Gravity());  // its length

// The flat and the steep angle by which a shot meets a point, given from where it starts; nothing when it is out of reach.
struct Angles {
    float Lower, Higher;
};
std::optional<Angles> AnglesToHit(float speed, vec2 target, float gravity = Gravity());
std::string ToString(const std::optional<Angles>& angles);                      // for people, in degrees and radians
float AngleOfReach(float speed, float distance, float gravity = Gravity());     // the flat one, on level ground; NaN when it is out of reach

// ---- overlaps
bool InsideCircle(vec3 center, float radius, vec3 place);
bool Hit(vec3 a, vec3 b, float radius);                                         // they are no farther apart
bool AABBCircleIntersection(vec3 min, vec3 max, vec3 center, float radius);     // a sphere reaches into a box
// The same for a box that is turned. Only the line between both centres is asked, so near its corners the answer is generous.
bool RectCircleIntersection(vec3 boxCenter, std::span<const vec3, 4> corners, vec3 center, float radius);

}  // namespace Mirk::Ballistics
