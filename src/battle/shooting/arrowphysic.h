// The path of one arrow: 101 places from the bow to the ground and below, evenly spaced in time. It is worked out once at
// launch, and made again in the same memory for the arrow's next flight.
#pragma once
#include <array>
#include "engine/core/math.h"
#include "foundation/mirk.h"

namespace Mirk {

class ArrowPhysic {
public:
    static constexpr int Precision = 100;
    static constexpr float AdditionalY = 6;  // it ends so far below the tower's foot: all ground lies above that

    void Setup(vec3 start, vec3 force, quat lane);
    vec3 At(float share) const;              // of the time of flight, from 0 to 1

    // The space that the arrow's tip fills at each place, for whoever wants to know what it will meet.
    void CalculateCollision(quat lane, vec3 extent, vec3 center);

    float TimeOfFlight = 0;
    std::array<float, Precision + 1> Times{}, Angles{};  // Angles: of the flight, in degrees
    std::array<vec3, Precision + 3> Points{};            // with one beyond each end, so that the curve passes through all others
    std::array<vec3, Precision + 1> AABBMin{}, AABBMax{};
};

}  // namespace Mirk
