/*
 * Shoots an arrow at the archer along a path that is worked out once, in the plane of its lane.
 * Spawn takes it from the pool and shoot fixes speed and angle; from then on fly asks Ballistics
 * for the place at each moment. The update token doubles as the sign that it flies, so cancelling
 * it ends both movement and harm.
 */
#include "enemies/goblins/goblinarcherarrow.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "battle/lanes.h"
#include "battle/shooting/ballistics.h"
#include "enemies/hitevent.h"
#include "engine/core/random.h"

namespace Mirk {

GoblinArcherArrow* GoblinArcherArrow::Spawn(std::string_view name, vec3 position, int lane) {
    auto* arrow = PoolManagement::ObjectPool::Spawn<GoblinArcherArrow>(name, position);
    if (arrow) arrow->shoot(lane);
    return arrow;
}

void GoblinArcherArrow::shoot(int lane) {
    lane_ = LaneRotation(lane);
    start_ = vec2(glm::inverse(lane_) * transform().position());
    vec2 way = vec2(0, GameControl::Instance->Shooter->Position().y + random.range(-MissRange, MissRange)) - start_;  // he stands on the axis
    // Half of gravity times the flight time makes up for the drop. With a way of (-30, 6), 1.5
    // seconds and a gravity of 10, the launch is (-20, 4 + 7.5).
    vec2 launch(way.x / FlightTime, way.y / FlightTime + Ballistics::Gravity() * FlightTime / 2);
    speed_ = glm::length(launch);
    angle_ = std::atan2(launch.y, launch.x);
    // If no angles are found, the angle of the straight throw stands.
    if (auto angles = Ballistics::AnglesToHit(speed_, way)) angle_ = UseHigherAngle ? angles->Higher : angles->Lower;
    time_ = 0;
    OnUpdateToken = CallbackManager::OnUpdate(this, MID_ON_UPDATE, GameTime);
    fly(0);
}

void GoblinArcherArrow::fly(float seconds) {
    // This hurries it along the same path: at 1.2, what takes 1.5 seconds by the formula is flown
    // in 1.25.
    time_ += GameControl::Instance->SpeedUpFactor * AdditionalSpeed * seconds;
    vec2 place = Ballistics::PositionAtTime(speed_, start_, angle_, time_);
    vec2 way = Ballistics::DirectionAtX(speed_, place.x - start_.x, angle_);
    transform().place(lane_ * vec3(place, 0), lane_ * turnAbout({0, 0, 1}, std::atan2(way.y, way.x) * degrees));
    if (place.y < 0) Deactivate();
}

void GoblinArcherArrow::onTouch(Collider& other) {
    // Deactivate has cancelled the token after the first touch, so a second one cannot hurt him
    // again.
    if (!IsActive()) return;
    transform().setPosition(other.closestOnBounds(transform().position()));
    object().setParent(&other.object());
    if (other.get<HitEvent>()) GameControl::Instance->Shooter->OnHit(Damage, KillerName);
    OnShooterHit();
}

void GoblinArcherArrow::Deactivate() {
    OnUpdateToken.Cancel();
    FadeOutTrail();
    PrepareDespawn();
}

// Undoes the parent set in onTouch, or the pooled arrow would stay tied to what it struck.
void GoblinArcherArrow::OnDespawn() { object().setParent(nullptr); }
void GoblinArcherArrow::FreeTokens() {
    BaseArrow::FreeTokens();
    OnUpdateToken.Cancel();
}
void GoblinArcherArrow::OnCallback(int methodID, float time) {
    if (methodID == MID_ON_UPDATE) return fly(time);
    BaseArrow::OnCallback(methodID, time);
}

void GoblinArcherArrow::describe(Types& types) {
    auto d = types.add<GoblinArcherArrow, BaseArrow>("GoblinArcherArrow");
    FIELD(d, MissRange); FIELD(d, FlightTime); FIELD(d, AdditionalSpeed); FIELD(d, Damage); FIELD(d, UseHigherAngle); FIELD(d, KillerName);
}

}  // namespace Mirk
