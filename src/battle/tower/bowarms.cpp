#include "battle/tower/bowarms.h"
#include "engine/animation/reach.h"

namespace Mirk {

void BowArms::Aim(float angle) {
    angle_ = angle;
    aims_ = holdsString_ = true;
}

void BowArms::onLate() {
    share_ = clamp01(share_ + time.delta / (aims_ ? Raising : -Sinking));
    if (share_ <= 0) return;
    const float share = smoothStep(0, 1, share_);
    const vec3 way = transform().directionToWorld({-std::cos(angle_), -std::sin(angle_), 0}), start = Start->position();

    const vec3 nock = Nock->position(), onPath = start + way * glm::dot(nock - start, way);
    const quat turn = blend(quat(1, 0, 0, 0), quat(glm::normalize(Point->position() - nock), way), share);
    const quat hand = turn * BowHand->rotation();
    reach(*BowHand, lerp(nock, onPath, share) + turn * (BowHand->position() - nock));
    BowHand->setRotation(hand);
    if (holdsString_) reach(*StringHand, lerp(StringHand->position(), Nock->position(), share));
}

void BowArms::describe(Types& types) {
    auto d = types.add<BowArms, BaseBehaviour>("BowArms");
    FIELD(d, Start);
    FIELD(d, Nock);
    FIELD(d, Point);
    FIELD(d, BowHand);
    FIELD(d, StringHand);
}

}  // namespace Mirk
