/*
 * Draws the graph of the innermost active walk over the game. Each frame onFrame looks up the
 * runner and its current node, moves looksAt_ towards that node, draws the edges of all nodes and
 * then their boxes, so that the boxes cover the ends of the lines. Whatever is drawn passes
 * through onScreen, which depends on looksAt_, so that has to be moved first.
 */
#include "devtools/walks/graphview.h"
#include "devtools/overlay/debugui.h"
#include "devtools/walks/nodetestrunner.h"
#include "engine/device/input.h"
#include "engine/scene/world.h"

namespace Mirk {

// The arc cosine alone gives 0 to 180 and can't tell up from down, so y supplies the sign: from
// (0, 0) to (0, 10), downwards in the graph, it is -90. Two equal points have no direction and
// give 0 instead of a division by zero.
float FSM_NS::angle(vec2 start, vec2 end) {
    const vec2 way = end - start;
    if (glm::length(way) < 1e-15f) return 0;
    const float turn = glm::degrees(std::acos(way.x / glm::length(way)));
    return start.y < end.y ? -turn : turn;
}

constexpr Color back(0.13f, 0.1f, 0.2f, 0.92f), busy(0.42f, 0.38f, 0.16f, 0.95f), edge(0.85f, 0.8f, 0.9f, 0.8f), stopColor(1, 0, 0, 1), startColor(0, 1, 0, 1), graphColor(0, 1, 1, 1),
    running(0.65f, 0.65f, 0.15f, 1), passed(0, 1, 0, 1), failed(1, 0, 0, 1);

// The order decides: a failure shows even on Stop, while nodes 0 and 1 otherwise keep their own
// colours. That they run is seen only by the busy filling in draw.
static Color highlight(const statePanel& state) {
    if (state.runState == StateRunState::Failed) return failed;
    if (state.id == 1) return stopColor;
    if (state.id == 0) return startColor;
    if (state.runState == StateRunState::Running) return running;
    if (state.FixtureScene) return graphColor;
    return state.runState == StateRunState::Passed ? passed : back;
}
static vec2 middle(const Rect& box) { return {box.x + box.width / 2, box.y + box.height / 2}; }

// The lower quarter of the screen is the least in the way.
vec2 GraphView::onScreen(vec2 place) const {
    // The screen's y grows upwards, the graph's downwards, hence the minus. With a unit of 1 on
    // 1920 x 1080, looksAt_ lands at (960, 270), and a point 40 further down the graph at y 230.
    const vec2 away = (place - looksAt_) * DebugUI::Unit();
    return input().screenSize() * vec2(0.5f, 0.25f) + vec2(away.x, -away.y);
}

void GraphView::onFrame() {
    const NodeTestRunner* runner = world().findActive<NodeTestRunner>();
    while (runner && runner->Inner()) runner = runner->Inner();
    if (!runner || !runner->CurrentTest) return;
    const stateScene& scene = *runner->CurrentTest->scene;
    const vec2 goal = middle(runner->CurrentTest->location);
    // Within one graph it goes 15% of the way each frame, so 100 away becomes 85, then 72.25.
    // Another graph has its own coordinates, so there it jumps. The old pointer is compared, not
    // followed.
    looksAt_ = std::exchange(shown_, &scene) == &scene ? looksAt_ + (goal - looksAt_) * 0.15f : goal;
    for (auto& state : scene.states) drawEdges(state);
    for (auto& state : scene.states) draw(state);
}

void GraphView::draw(const statePanel& state) const {
    auto box = [&](float margin) {
        // The corner is the box's lower left one on the screen, so it takes the graph's greatest
        // y.
        const vec2 corner = onScreen({state.location.x - margin, state.location.y + state.location.height + margin});
        const vec2 size = vec2(state.location.width + 2 * margin, state.location.height + 2 * margin) * DebugUI::Unit();
        return Rect{corner.x, corner.y, size.x, size.y};
    };
    DebugUI::DrawColorBox(box(2), highlight(state));
    DebugUI::DrawColorBox(box(0), state.runState == StateRunState::Running ? busy : back, state.stateName);
}
void GraphView::drawEdges(const statePanel& state) const {
    float below = state.location.height / 2 + 2;             // where the next outcome is written
    for (auto& connection : state.events) {
        // Find's answer is used unchecked: a connection must lead to a node of the same graph.
        const statePanel& target = *state.scene->Find(connection.targetId);
        const vec2 from = middle(state.location), to = middle(target.location), head = FSM_NS::midPoint(from, to);
        DebugUI::DrawLine(onScreen(from), onScreen(to), edge);
        if (!connection.ResultTypeString.empty()) {
            constexpr float width = 130, height = 22;
            // Each named outcome goes 22 lower than the one before: under a node 40 high at 44,
            // then at 66.
            const vec2 corner = onScreen(FSM_NS::quarterPoint(from, to) + vec2(-width / 2, (below += height)));
            DebugUI::DrawColorBox({corner.x, corner.y, width * DebugUI::Unit(), height * DebugUI::Unit()}, Color(0, 0, 0, 0), connection.ResultTypeString);
        }
        // Two strokes of 12 from the middle of the line, each 30 degrees off the way back. The
        // sine is negated since the angle counts upwards.
        for (float side : {-150.f, 150.f}) {
            const float turn = glm::radians(FSM_NS::angle(from, to) + side);
            DebugUI::DrawLine(onScreen(head), onScreen(head + vec2(std::cos(turn), -std::sin(turn)) * 12.f), edge);
        }
    }
}

}  // namespace Mirk
