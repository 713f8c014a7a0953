#include "engine/animation/reach.h"
#include <algorithm>
#include "engine/scene/transform.h"

namespace engine {
namespace {
void turn(Transform& part, vec3 from, vec3 to) {
    part.setRotation(quat(glm::normalize(from), glm::normalize(to)) * part.rotation());
}
}  // namespace

void reach(Transform& hand, vec3 place) {
    Transform &forearm = *hand.parent(), &upper = *forearm.parent();
    vec3 shoulder = upper.position(), elbow = forearm.position() - shoulder, way = place - shoulder;
    float upperLength = glm::length(elbow), lowerLength = glm::length(hand.position() - forearm.position());
    float most = upperLength + lowerLength, least = std::fabs(upperLength - lowerLength);
    float distance = std::clamp(glm::length(way), least * 1.01f, most * 0.999f);
    way = glm::normalize(way);
    float along = (upperLength * upperLength + distance * distance - lowerLength * lowerLength) / (2 * distance);
    vec3 aside = glm::normalize(elbow - way * glm::dot(elbow, way));
    turn(upper, elbow, way * along + aside * std::sqrt(std::max(upperLength * upperLength - along * along, 0.f)));
    turn(forearm, hand.position() - forearm.position(), shoulder + way * distance - forearm.position());
}

}  // namespace engine
