/*
 * Turns finger movement into a force whose x is the bow's speed and whose y is the angle in
 * radians. Movement shifts target_; while the bow is pulled, force_.y runs after it and each step
 * is told to the listeners. CalculateArrowPath works out the flight for a force, and aimAgain uses
 * it to find the goal that a new bow must hit too.
 */
#include "battle/shooting/physicssystem.h"
#include "app/events/eventqueue.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "battle/lanes.h"
#include "battle/level/pathcontroller.h"
#include "battle/shooting/arrowphysic.h"
#include "battle/shooting/ballistics.h"
#include "battle/tables.h"
#include "battle/states.h"
#include "engine/core/time.h"
#include "engine/physics/physics.h"
#include "foundation/scene/layers.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void PhysicsSystem::OnInitialize() { Join(); }
void PhysicsSystem::OnRelease() { Leave(); }

void PhysicsSystem::OnWeaponStateChanged(WeaponState state) {
    pulled_ = state == WeaponState::Pulled;
    if (state == WeaponState::Released) target_ = 0;
}
void PhysicsSystem::OnWeaponChanged(Weapon* weapon) {
    // This comes before bowSpeed_ is overwritten, as aimAgain needs the old speed to find the old
    // goal.
    if (pulled_ && bowSpeed_ < 0 && weapon->Force != bowSpeed_) aimAgain(weapon->Force);
    bowSpeed_ = weapon->Force;
}

void PhysicsSystem::OnInputDeltaChanged(float delta) {
    const float steps = time.unscaledDelta * Time::steadyRate;
    target_ = std::clamp(target_ + WexaDataController::Sensitivity() * delta * 0.04f * steps, MIN_RADIAN, MAX_RADIAN);
    if (!pulled_) return;  // the bow isn't ready: this way counts as soon as it is
    // The frame rate doesn't matter: one step leaves 0.15 of the gap, and two half steps leave
    // 0.387 * 0.387, the same 0.15.
    force_ = {bowSpeed_, force_.y + (target_ - force_.y) * (1 - std::pow(0.15f, steps)), 0};
    EventQueue::NotifyOnForceChanged(force_);
}

void PhysicsSystem::OnInputPointerReleased(int finger, int mainTouchIndex) {
    if (finger == mainTouchIndex && !pulled_) target_ = 0;
}

void PhysicsSystem::aimAgain(float newSpeed) {
    vec3 path[CalculationDensity], start = gameControl().Shooter->ProjectileStartPosition();
    quat lane = LaneRotation(gameControl().PathController->CurrentPathIndex());
    int count = CalculateArrowPath(path, start, lane, {bowSpeed_, force_.y, 0});
    vec3 goal = glm::inverse(lane) * path[count - 1];
    // No ground was met before the last stretch, whose end may lie below height 0, so height 0 is
    // taken for the goal.
    if (count == CalculationDensity) goal.y = 0;
    if (auto angles = Ballistics::AnglesToHit(newSpeed, {goal.x - start.x, goal.y - start.y})) target_ = force_.y = angles->Lower;
}

int PhysicsSystem::CalculateArrowPath(std::span<vec3> points, vec3 start, quat lane, vec3 force, bool checkForGround) {
    int count = std::min(int(points.size()), CalculationDensity);
    float span = Ballistics::DistanceTraveled(force.x, start.y + ArrowPhysic::AdditionalY, force.y);
    for (int i = 0; i < count; ++i) {
        // Divided by the full density and not by count: a list of 10 points holds only the first
        // 9/19 of the way.
        float x = span * float(i) / (CalculationDensity - 1);
        points[size_t(i)] = lane * vec3(start.x + x, Ballistics::HeightAtX(force.x, start.y, x, force.y), 0);
        if (!i || !checkForGround) continue;
        if (CastHit hit = physics().line(points[size_t(i - 1)], points[size_t(i)], Layers::GROUND_LAYERMASK)) {
            points[size_t(i)] = hit.point;
            return i + 1;
        }
    }
    return count;
}

}  // namespace Mirk
