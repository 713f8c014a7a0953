/*
 * Moves the wolf frame by frame as a routine that its caller awaits. MoveTo leaves speed_ as it
 * is, so one leg flows into the next, and SitDown sets it to 0.
 */
#include "battle/abilities/wolfmover.h"
#include "content/sounds/audiomanagergenerated.h"

namespace Mirk {

// Drops the height and pushes a point within TowerRadius out to the rim: (1, 2, 0) becomes (4, 0,
// 0). The very centre has no direction to push in and stays.
static vec3 outsideOfTower(vec3 place) {
    place.y = 0;
    const float away = glm::length(place);
    return away >= WolfMover::TowerRadius || away <= 0 ? place : place * (WolfMover::TowerRadius / away);
}

Routine WolfMover::MoveTo(vec3 place) {
    Anim->crossFade("run", 0.15f);
    // The goal is pushed out just as each step is, or he could never arrive at a place inside the
    // tower.
    const vec3 goal = outsideOfTower(place);
    for (vec3 way = goal - transform().position(); glm::length(way) > Arrived; way = goal - transform().position()) {
        step(way);
        co_await nextFrame();
    }
}
void WolfMover::step(vec3 way) {
    const float left = glm::length(way);
    // The last term brakes within 1.5 units of the goal: with 0.5 left he runs at most 4.
    speed_ = std::min({speed_ + 18 * time.delta, Speed, 2.5f + 3 * left});  // he has weight: he gathers way, and slows down to grab
    const vec3 to = transform().position() + way * std::min(speed_ * time.delta / left, 1.f);
    transform().setPosition(outsideOfTower(to));
    turnTo(lookRotation(way));
}
void WolfMover::turnTo(quat rotation) { transform().setRotation(blend(transform().rotation(), rotation, 9 * time.delta)); }

Routine WolfMover::SitDown() {
    speed_ = 0;
    AudioManagerGenerated::Wolf_howl.Play();
    Anim->crossFade("howl");
    Anim->crossFadeQueued("sit");
    for (float left = 0.6f; left > 0; left -= time.delta) {
        turnTo(seat_);
        co_await nextFrame();
    }
}

void WolfMover::describe(Types& types) {
    auto d = types.add<WolfMover, BaseBehaviour>("WolfMover");
    FIELD(d, Anim);
}

}  // namespace Mirk
