/*
 * Draws the expected flight while the bow is pulled, following the events for slot, weapon state
 * and force. Each new force recomputes the line through Trace, which works in the lane's space
 * with the same ballistics from the arrow's point on. Lessons switch to a wider, more opaque line
 * and copy its points to a second one beneath. MirkAwake must come before onEnable, because
 * painting needs the line it fetches.
 */
#include "battle/shooting/arrowlinedrawer.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "battle/iweaponsystem.h"
#include "battle/level/pathcontroller.h"
#include "battle/shooting/ballistics.h"
#include "battle/shooting/ingameweaponslot.h"
#include "battle/shooting/physicssystem.h"
#include "battle/tables.h"
#include "battle/states.h"

namespace Mirk {

void ArrowLineDrawer::MirkAwake() {
    BaseSingleton::MirkAwake();
    line_ = get<LineRenderer>();
}
void ArrowLineDrawer::onEnable() {
    Join();
    auto& weapons = GameControl::Instance->Shooter->WeaponSystem();
    // A slot chosen before Join sent no event here, so its colour is fetched now.
    OnSelectedSlotChanged(weapons.SelectedSlotIndex(), weapons.SelectedSlot());
}
void ArrowLineDrawer::onDisable() { Leave(); }

void ArrowLineDrawer::Trace(LineRenderer& line, vec3 force) {
    // Makes room for the longest path; the second call cuts the line to the points really
    // computed.
    line.setCount(PhysicsSystem::CalculationDensity);
    GameControl& game = *GameControl::Instance;
    const quat lane = LaneRotation(game.PathController->CurrentPathIndex());
    const vec3 start = game.Shooter->ProjectileStartPosition(), point = glm::inverse(lane) * game.Shooter->ArrowPoint();
    // The same flight, seen from the arrow's point on.
    float x = point.x - start.x;
    vec2 speed = Ballistics::DirectionAtX(force.x, x, force.y);
    // Shots fly towards -x, so the speed is given as a negative length and the angle is taken from
    // the reversed vector. A speed of (-3, 4) becomes -5 at about -53 degrees, which multiplies
    // out to (-3, 4) again.
    line.setCount(PhysicsSystem::CalculateArrowPath(line.points, {point.x, Ballistics::HeightAtX(force.x, start.y, x, force.y), 0}, lane,
                                                    {-glm::length(speed), std::atan2(-speed.y, -speed.x), 0}));
    // He holds the arrow a little beside that: the line begins at its point, and joins the flight.
    const vec3 aside = game.Shooter->ArrowPoint() - line.points.front();
    const float last = float(line.count() - 1);
    // The shift fades with the cube of the remaining way: with 11 points the first moves fully,
    // the sixth by 0.125 of it, the tenth by 0.001. The last would get zero and is left out, which
    // also avoids dividing by zero on a line of one point.
    for (int i = 0; i < line.count() - 1; ++i) line.points[size_t(i)] += aside * std::pow(1 - float(i) / last, 3.f);
}
void ArrowLineDrawer::Display(vec3 force) {
    Trace(*line_, force);
    if (isStrong_) Bed->points = line_->points;
}
void ArrowLineDrawer::ForceClear() {
    line_->setCount(0);
    Bed->setCount(0);
}
void ArrowLineDrawer::paint(Color c) {
    line_->startWidth = line_->endWidth = isStrong_ ? WidthInLessons : Width;
    line_->startColor = {c.r, c.g, c.b, isStrong_ ? 1 : 0.66f};
    line_->endColor = {c.r, c.g, c.b, isStrong_ ? 1 : 0.5f};
}
void ArrowLineDrawer::setStrong(bool strong) {
    isStrong_ = strong;
    // Painting with the present colour keeps the arrow's tint and renews only width and opacity.
    paint(line_->startColor);
    // Display no longer refills it from now on, so its old points would stay visible.
    if (!strong) Bed->setCount(0);
}

void ArrowLineDrawer::OnSelectedSlotChanged(int, IngameWeaponSlot* slot) {
    if (slot) paint(slot->Arrow().LineColor);
}
void ArrowLineDrawer::OnWeaponStateChanged(WeaponState state) {
    canDisplay_ = state == WeaponState::Pulled;
    if (!canDisplay_) ForceClear();
}
void ArrowLineDrawer::OnForceChanged(vec3 force) {
    if (canDisplay_) Display(force);
}
void ArrowLineDrawer::OnLevelEnded(LevelEndType) {
    // Stops listening first, so that no later change of force draws the line again.
    onDisable();
    ForceClear();
}

void ArrowLineDrawer::describe(Types& types) {
    auto d = types.add<ArrowLineDrawer, BaseBehaviour, ISingleton>("ArrowLineDrawer");
    FIELD(d, Bed);
}

}  // namespace Mirk
