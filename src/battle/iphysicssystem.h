// The force of the next shot. It has three numbers: x is the bow's speed, which is negative because shots fly towards -x in
// their lane; y is the angle in radians, and a negative one raises the path; z is 0.
#pragma once
#include "engine/core/math.h"
#include "foundation/mirk.h"

namespace Mirk {

class IPhysicsSystem {
public:
    virtual vec3 Force() const = 0;
    virtual void ResetForce() = 0;  // the aim eases back to level

    static float GetAnimAngle(vec3 force) { return force.y * -degrees; }  // as a figure holds it: up is positive

protected:
    ~IPhysicsSystem() = default;
};

}  // namespace Mirk
