// A walk as a graph: each node is a step or another graph, each edge says what comes next. Graphs are text files in
// assets/streaming/stateMachine/Scenes; the first node has the id 0, and a walk is only complete when it reaches "Stop", the id 1.
//
//   {"id": 4, "FixtureType": "WaitforLevelEndTest", "Data": {"Seconds": "600"}, "events": [
//       {"targetId": 5, "Type": 1},                              1: beside it, as long as it lasts; 2: when it takes too long
//       {"targetId": 6, "ResultTypeString": "OnVictory"}]}       only after that outcome
#pragma once
#include <memory>
#include "engine/core/math.h"
#include "foundation/lists/dictionary.h"
#include "foundation/mirk.h"

namespace Mirk {

class UITest;
struct stateScene;
struct statePanel;

enum class StateRunState : int32_t { Idle, Running, Passed, Failed };
enum class EventConnectionType : int32_t { Sequence, Parallel, Timeout };

namespace FSM_NS {
struct EventConnection {
    int32_t targetId = -1;
    EventConnectionType Type = EventConnectionType::Sequence;
    std::string ResultTypeString;                  // empty: after any outcome, and after none
};
}  // namespace FSM_NS

struct statePanel {
    Rect location{};                               // its box, where the graph is drawn
    std::string stateName = "newName";
    std::string FixtureType;                       // the step's class; empty: none
    std::string FixtureSceneString;                // or another graph
    std::vector<FSM_NS::EventConnection> events;
    Dictionary<std::string, std::string> Data;     // values of the step's fields; Seconds: its limit
    int32_t id = 0;

    stateScene* scene = nullptr;                   // whose node it is
    std::shared_ptr<stateScene> FixtureScene;
    StateRunState runState = StateRunState::Idle;

    const engine::Type* Type() const;              // null: no such class
    std::vector<std::string_view> Results() const;
    const std::string* GetData(std::string_view name) const { return Data.Find(name); }
    int GetInt(std::string_view name) const;       // 0 where no number stands
    void FillFields(UITest& test) const;           // those that Data names
    double Limit() const;                          // in seconds of real time
    std::string Name() const;                      // "PressTest.12", in a graph within a graph "PressTest.Smith.12"

    std::vector<statePanel*> GetNextNodes(bool timedOut, std::string_view result) const;
    std::vector<statePanel*> GetParallelNodes() const { return targets(EventConnectionType::Parallel, ""); }

private:
    std::vector<statePanel*> targets(EventConnectionType type, std::string_view result) const;
};

struct stateScene {
    std::string Name;
    std::vector<statePanel> states;
    bool isInner = false;                          // runs within another one

    static std::vector<std::string> availableScenes();          // without those that are a piece of another
    static const std::vector<const Type*>& TestFixtures();      // all steps that there are
    static std::string FileOf(const std::string& name);  // throws for what isn't a plain name
    // With all graphs in it. Throws when the file or anything that it names is wrong, and says where.
    static std::shared_ptr<stateScene> LoadScene(const std::string& name);

    statePanel* Find(int id);                      // null: there is none

    // To make one by code, and write it with JSONExtension::ToJson.
    static stateScene CreateNew();
    statePanel& AddState(const Rect& place, const std::string& name);
    void Refactor();                               // before it is written: edges to nowhere go

private:
    static std::shared_ptr<stateScene> load(const std::string& name, std::vector<std::string> above);
    void check(const statePanel& state) const;
    void arrange();                                // who has no place stands to the right of the one that leads to him
};

void describeGraphs(Types& types);

}  // namespace Mirk
