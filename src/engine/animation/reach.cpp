/*
 * Finds where elbow and hand must lie for a wanted place, then turns the upper arm and after it
 * the forearm to match.
 */
#include "engine/animation/reach.h"
#include <algorithm>
#include "engine/scene/transform.h"

namespace engine {
namespace {
void turn(Transform& part, vec3 from, vec3 to) {
    part.setRotation(quat(glm::normalize(from), glm::normalize(to)) * part.rotation());
}
}  // namespace

Arm Arm::reaching(vec3 place) const {
    vec3 way = place - shoulder, bent = elbow - shoulder;
    float upper = glm::length(bent), lower = glm::length(hand - elbow);
    float most = upper + lower, least = std::fabs(upper - lower);
    float distance = std::clamp(glm::length(way), least * 1.01f, most * 0.999f);
    way = glm::normalize(way);
    // Law of cosines: parts of 3 and 4 at distance 5 put the elbow 1.8 along the way and 2.4
    // aside.
    float along = (upper * upper + distance * distance - lower * lower) / (2 * distance);
    vec3 aside = glm::normalize(bent - way * glm::dot(bent, way));
    return {shoulder, shoulder + way * along + aside * std::sqrt(std::max(upper * upper - along * along, 0.f)), shoulder + way * distance};
}

void reach(Transform& hand, vec3 place) {
    Transform &forearm = *hand.parent(), &upper = *forearm.parent();
    const Arm arm{upper.position(), forearm.position(), hand.position()}, bent = arm.reaching(place);
    turn(upper, arm.elbow - arm.shoulder, bent.elbow - arm.shoulder);
    // Positions are read anew, since turning the upper arm has carried forearm and hand along.
    turn(forearm, hand.position() - forearm.position(), bent.hand - forearm.position());
}

}  // namespace engine
