/*
 * Samples one flight into tables, then lays a box at each sample; CalculateCollision reads the
 * Points and Angles that Setup left, so Setup comes first.
 */
#include "battle/shooting/arrowphysic.h"
#include "battle/lanes.h"
#include "battle/shooting/ballistics.h"

namespace Mirk {

void ArrowPhysic::Setup(vec3 start, vec3 force, quat lane) {
    float speed = force.x, angle = force.y;
    TimeOfFlight = Ballistics::TimeOfFlight(speed, start.y + AdditionalY, angle);
    for (size_t i = 0; i < Times.size(); ++i) {
        // Precision is 100 and there are 101 entries, so the last sample, i = 100, falls on the
        // full TimeOfFlight.
        Times[i] = float(i) / Precision * TimeOfFlight;
        vec2 place = Ballistics::PositionAtTime(speed, {start.x, start.y}, angle, Times[i]);
        vec2 direction = Ballistics::DirectionAtX(speed, place.x - start.x, angle);
        // Points runs one index ahead of Times and Angles, as its first and last entries are left
        // to SteerEnds.
        Points[i + 1] = lane * vec3(place, 0);
        Angles[i] = std::atan2(direction.y, direction.x) * degrees;
    }
    SteerEnds(Points);
}

vec3 ArrowPhysic::At(float share) const { return Interpolation(Points, share); }

void ArrowPhysic::CalculateCollision(quat lane, vec3 extent, vec3 center) {
    float yaw = eulerAngles(lane).y;
    for (size_t i = 0; i < AABBMin.size(); ++i) {
        quat turned = euler({0, yaw, Angles[i]});
        vec3 middle = Points[i + 1] + turned * center, corner = glm::abs(turned * extent);
        AABBMin[i] = middle - corner;
        AABBMax[i] = middle + corner;
    }
}

}  // namespace Mirk
