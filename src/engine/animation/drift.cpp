/*
 * Each frame sets the rotation afresh from the one at waking, the total time, a steady turn and a
 * sine swing.
 */
#include "engine/animation/drift.h"
#include <cmath>
#include "engine/core/time.h"
#include "engine/scene/sceneobject.h"

namespace engine {

void Drift::onWake() { rest_ = transform().localRotation(); }

void Drift::onFrame() {
    since_ += time.delta;
    // Cut to within 180 degrees while still a double: 370 becomes 10.
    auto around = [&](float speed) { return float(std::remainder(speed * since_, 360)); };
    vec3 angles = vec3(around(turn.x), around(turn.y), around(turn.z)) + swing * float(std::sin(since_ / std::max(.01f, seconds) * 6.2831853));
    transform().setLocalRotation(rest_ * euler(angles));
}

void Drift::describe(Types& types) {
    auto d = types.add<Drift, Component>("Drift");
    FIELD(d, turn);
    FIELD(d, swing);
    FIELD(d, seconds);
}

}  // namespace engine
