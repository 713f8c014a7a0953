/*
 * Blends the arms from the clip's pose to one in which the arrow lies on the path of the shot.
 * Aim, LetGo and Ease only store the force and the flags; onLate moves share_ accordingly and
 * places the hands by it.
 */
#include "battle/tower/bowarms.h"
#include "app/flow/gamemanager.h"
#include "battle/shooting/ballistics.h"
#include "engine/animation/reach.h"

namespace Mirk {

void BowArms::Aim(vec3 force) {
    force_ = force;
    aims_ = holdsString_ = true;
}

void BowArms::onLate() {
    const float seconds = time.delta > 0 ? time.delta : GameManager::RealUnscaledDeltaTime();  // lessons stop time, and he aims all the same
    // Dividing by the negative Sinking lowers the share. A frame of 0.016 s adds 0.1 while he
    // aims, and full aim takes ten such frames.
    share_ = clamp01(share_ + seconds / (aims_ ? Raising : -Sinking));
    if (share_ <= 0) return;
    const float share = smoothStep(0, 1, share_);
    // The path falls a little already on the arrow's length: it lies along it with its point.
    const vec3 start = Start->position(), nock = Nock->position();
    // How far the arrow's point lies from the path's start along local x; the path's slope and
    // height are taken there.
    const float x = transform().directionToLocal(Point->position() - start).x;
    const vec3 way = transform().directionToWorld(glm::normalize(vec3(Ballistics::DirectionAtX(force_.x, x, force_.y), 0)));
    const vec3 point = start + transform().directionToWorld({x, Ballistics::HeightAtX(force_.x, 0, x, force_.y), 0});
    // Drops the nock at a right angle onto the line through the point, so it moves no further than
    // needed.
    const vec3 onPath = point + way * glm::dot(nock - point, way);
    const quat turn = blend(quat(1, 0, 0, 0), quat(glm::normalize(Point->position() - nock), way), share);
    // Worked out from the clip's pose before reach moves the arm, and set again after it, so that
    // the arrow keeps its direction.
    const quat hand = turn * BowHand->rotation();
    reach(*BowHand, lerp(nock, onPath, share) + turn * (BowHand->position() - nock));
    BowHand->setRotation(hand);
    // With a grip the hand stays there until the share has sunk to 0; without one it leaves the
    // string at LetGo. The position is read afresh, after the bow hand has moved.
    if (Grip || holdsString_) reach(*StringHand, lerp(StringHand->position(), (Grip ? Grip : Nock)->position(), share));
}

void BowArms::describe(Types& types) {
    auto d = types.add<BowArms, BaseBehaviour>("BowArms");
    FIELD(d, Start);
    FIELD(d, Nock);
    FIELD(d, Point);
    FIELD(d, BowHand);
    FIELD(d, StringHand);
    FIELD(d, Grip);
}

}  // namespace Mirk
