// NodeTestRunner: walks one path through a graph, node after node. It stands on an object of its own; graphs within its graph, and what
// runs beside a node, have runners below it, which end with that node. So nothing outlives what started it.
#pragma once
#include "devtools/walks/statescene.h"
#include "engine/scene/component.h"

namespace Mirk {

class Condition;
class ReportingTestsRunner;
class UITest;

class NodeTestRunner : public Component {
public:
    static NodeTestRunner& Start(statePanel& state, ReportingTestsRunner& report, SceneObject& above, bool isBeside = false);
    static void Stop(const statePanel& state);       // whoever is there; nobody: nothing happens
    void Stop();

    bool IsRunning() const { return CurrentTest; }
    const NodeTestRunner* Inner() const { return inner_.get(); }  // of the graph that runs in this one's node
    std::string Position() const;                    // where it is, and what it waits for
    const Condition* Awaited() const;                // null: nothing just now
    statePanel* CurrentTest = nullptr;
    void onDestroy() override;                       // its step, too, is over
    static void describe(Types& types) { types.add<NodeTestRunner, Component>("NodeTestRunner"); }

private:
    Routine RunUIFixtures();
    Routine RunUITest();
    void start();
    bool isBusy() const;                             // with the step, or the graph in its place

    ReportingTestsRunner* report_ = nullptr;
    bool isBeside_ = false;                          // of a node, which sets the limits and ends it
    Ref<UITest> test_;
    Ref<NodeTestRunner> inner_;
    RoutineHandle run_;
    int step_ = -1;                                  // in the report
    std::string result_;
    bool timedOut_ = false;
};

}  // namespace Mirk
