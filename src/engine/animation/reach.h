// Reach: bends an arm of two parts so that the hand comes to a place, whatever a clip has done with the body. Called late in
// the frame, when clips have posed the figure; legs bend by the same rule as clips are read (choreography.h).
#pragma once
#include "engine/core/math.h"

namespace engine {

class Transform;

// The hand hangs on the forearm, that on the upper arm. The elbow keeps its side. Out of reach: the arm is stretched.
void reach(Transform& hand, vec3 place);

struct Arm {
    vec3 shoulder, elbow, hand;
    Arm reaching(vec3 place) const;
};

}  // namespace engine
