// GraphView: the graph that is being walked, drawn over the game. The node that runs stands still in the picture, and the others pass by.
// What has passed is green, what failed red.
#pragma once
#include "devtools/walks/statescene.h"
#include "engine/scene/component.h"

namespace Mirk {

namespace FSM_NS {
constexpr vec2 midPoint(vec2 a, vec2 b) { return a + (b - a) * 0.5f; }
constexpr vec2 quarterPoint(vec2 a, vec2 b) { return a + (b - a) * 0.25f; }
float angle(vec2 start, vec2 end);               // of the way, in degrees; y grows downwards, as in the graph
}  // namespace FSM_NS

class GraphView : public Component {
public:
    void onFrame() override;
    static void describe(Types& types) { types.add<GraphView, Component>("GraphView"); }

private:
    vec2 onScreen(vec2 place) const;             // of a point of the graph
    void draw(const statePanel& state) const;
    void drawEdges(const statePanel& state) const;

    vec2 looksAt_{0};                            // the point of the graph that the picture follows
    const stateScene* shown_ = nullptr;
};

}  // namespace Mirk
