/*
 * Draws the line of the pull that a lesson asks for, cut off where it meets the ring around the
 * target. SetTutorialLine has the curve traced and shortens it, SetValidTutorialLine sets its
 * width and order, and ForceClear empties it.
 */
#include "screens/tutorial/tutoriallinedrawer.h"
#include "battle/shooting/arrowlinedrawer.h"
#include "engine/render/camera.h"
#include "screens/tutorial/tutorialgui.h"

namespace Mirk {

void TutorialLineDrawer::SetTutorialLine(vec3 force, vec3 target) {
    auto line = get<LineRenderer>();
    ArrowLineDrawer::Trace(*line, force);
    const Camera* camera = Camera::main();
    if (!camera) return;
    const vec2 middle = camera->worldToScreen(target);
    const float end = TutorialGUI::RingReach();
    auto isBefore = [&](vec3 point) { return glm::distance(vec2(camera->worldToScreen(point)), middle) > end; };
    auto& points = line->points;
    const auto inside = std::ranges::find_if_not(points, isBefore);
    // No cut if the line begins within the ring or never reaches it.
    if (inside == points.begin() || inside == points.end()) return;
    vec3 before = *std::prev(inside), behind = *inside;
    // Eight halvings narrow the crossing to 1/256 of the segment; before stays outside the ring,
    // so the line ends just short of it.
    for (int i = 0; i < 8; ++i) {
        const vec3 half = (before + behind) * 0.5f;
        (isBefore(half) ? before : behind) = half;
    }
    *inside = before;
    points.erase(std::next(inside), points.end());
}
void TutorialLineDrawer::SetValidTutorialLine(bool valid) {
    auto line = get<LineRenderer>();
    line->startWidth = line->endWidth = valid ? ValidWidth : Width;
    line->sortingOrder = valid ? 1 : -2;
}
void TutorialLineDrawer::ForceClear() {
    if (Initialized()) Instance()->get<LineRenderer>()->setCount(0);
}

}  // namespace Mirk
