/*
 * Draws a running battle's lanes and the hit zones of its enemies as debug lines, anew on every
 * late update. onLate picks the colours and hands the shapes to one of the two draw overloads, for
 * a lane's points or for a collider. Nothing is kept between frames, so a lane that opens or an
 * enemy that goes shows in the next drawing.
 */
#include "devtools/overlay/lanesview.h"
#include "battle/gamecontrol.h"
#include "battle/ispawncontroller.h"
#include "battle/lanes.h"
#include "battle/level/pathcontroller.h"
#include "devtools/developergui.h"
#include "devtools/overlay/debugui.h"
#include "enemies/baseenemy.h"
#include "engine/core/palette.h"
#include "engine/physics/collider.h"

namespace Mirk {
namespace {

// The position in the list is the value of the HitTypeEnum, so a new hit type needs its colour at
// the same place. None marks the end and has no colour.
constexpr std::array<std::string_view, size_t(HitTypeEnum::None)> colours = {  // by zone
    "Blood", "Fire", "Gold", "Gold", "Home blue", "Home blue", "Home blue", "Spark", "Leaf gold", "Leaf gold"};

void draw(std::span<const vec3> lane, Color color) {
    constexpr int steps = 5;                     // between two points
    if (lane.size() < 4) return;
    // The curve has three spans fewer than the lane has points: 6 points give 3 spans and 15 short
    // lines. With fewer than 4 there is no curve.
    const int count = int(lane.size() - 3) * steps;
    for (int i = 0; i < count; ++i) DebugUI::DrawLine(Interpolation(lane, float(i) / float(count)), Interpolation(lane, float(i + 1) / float(count)), color);
    constexpr vec3 arm(0, 0.3f, 0);
    // The first and last points get no mark.
    for (const vec3& point : lane.subspan(1, lane.size() - 2)) DebugUI::DrawLine(point - arm, point + arm, color);
}

// The box around it, turned as it is; pale while no arrow is on its way.
void draw(const Collider& zone, Color color) {
    if (!zone.enabled()) color.a = 0.35f;
    const Shape shape = zone.shape();
    // The radius widens the box on all sides, so that rounded shapes fit in as well.
    const vec3 half = shape.half + shape.radius;
    // The bits of i choose the side on x, y and z: 5 is right on x, left on y, right on z.
    auto corner = [&](int i) { return shape.center + shape.axes * (half * vec3(i & 1 ? 1 : -1, i & 2 ? 1 : -1, i & 4 ? 1 : -1)); };
    // An edge joins two corners that differ in one bit. Starting from the corner without that bit
    // draws each of the 12 edges once.
    for (int i = 0; i < 8; ++i)
        for (int axis : {1, 2, 4})
            if (!(i & axis)) DebugUI::DrawLine(corner(i), corner(i | axis), color, 1.5f);
}

}  // namespace

void LanesView::onLate() {
    const bool isCovered = DeveloperGUI::Initialized() && DeveloperGUI::Instance()->IsActive();
    if (!GameControl::Instance || isCovered) return;
    PathController& lanes = *GameControl::Instance->PathController;
    // The current lane is tested first, so it stays gold whether it is opened or not.
    for (int lane = 0; lane < laneCount; ++lane) draw(lanes.Path(lane), *parseColor(lane == lanes.CurrentPathIndex() ? "Gold" : lanes.IsOpened(lane) ? "Bone" : "Bone*40"));
    for (auto& enemy : GameControl::Instance->SpawnController->CurrentEnemies())
        for (size_t zone = 0; zone < colours.size(); ++zone)
            if (Collider* place = enemy->GetCollider(HitTypeEnum(zone)); place && place->object().activeInScene()) draw(*place, *parseColor(colours[zone]));
}

}  // namespace Mirk
