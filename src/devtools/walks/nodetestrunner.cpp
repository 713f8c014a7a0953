/*
 * Walks the nodes of a graph one after another as a routine. RunUIFixtures picks the next node,
 * RunUITest lets it run until it is done or its time is up, and start puts the step, an inner
 * graph and what runs beside it below this object. Steps and failures go to the shared report,
 * whose HasFailed ends the walk.
 */
#include "devtools/walks/nodetestrunner.h"
#include "devtools/walks/recentevents.h"
#include "devtools/walks/reportingtestsrunner.h"
#include "devtools/walks/uitest.h"
#include "engine/core/format.h"

namespace Mirk {

constexpr int stop = 1;  // the id of the node in which every walk must end

NodeTestRunner& NodeTestRunner::Start(statePanel& state, ReportingTestsRunner& report, SceneObject& above, bool isBeside) {
    auto& made = world().create("Runner", &above).add<NodeTestRunner>();
    // All three are set before the routine, which begins by reading CurrentTest.
    made.CurrentTest = &state;
    made.report_ = &report;
    made.isBeside_ = isBeside;
    made.startRoutine(made.RunUIFixtures());
    return made;
}
void NodeTestRunner::Stop(const statePanel& state) {
    std::vector<NodeTestRunner*> all;
    world().findAllActive(all);
    for (NodeTestRunner* runner : all)
        if (runner->CurrentTest == &state) return runner->Stop();
}
void NodeTestRunner::Stop() { world().destroyNow(object()); }
void NodeTestRunner::onDestroy() {
    // A node cut off midway neither passed nor failed, so it mustn't go on looking as if it ran.
    if (CurrentTest && CurrentTest->runState == StateRunState::Running) CurrentTest->runState = StateRunState::Idle;
    // May come for a step that has ended already, or for -1; the report ignores both.
    report_->End(step_);
}

// Where several nodes follow, each whole path is walked before the next one begins.
Routine NodeTestRunner::RunUIFixtures() {
    std::vector<statePanel*> due{CurrentTest};
    while (!due.empty()) {
        CurrentTest = due.front();
        due.erase(due.begin());
        co_await RunUITest();
        if (report_->HasFailed()) co_return;
        auto next = CurrentTest->GetNextNodes(timedOut_, result_);
        if (next.empty() && CurrentTest->id != stop && !isBeside_) report_->Fail("a dead end: after " + CurrentTest->Name() + " no path leads on to Stop");
        // What follows goes to the front, before what was still due: if A leads to B and C, and B
        // to D, the order is A, B, D, C.
        due.insert(due.begin(), next.begin(), next.end());
    }
    // From here on IsRunning is false, which tells whoever waits for this runner.
    CurrentTest = nullptr;
}

Routine NodeTestRunner::RunUITest() {
    statePanel& state = *CurrentTest;
    const double end = time.unscaledNow + state.Limit();
    state.runState = StateRunState::Running;
    start();
    do {
        co_await nextFrame();
        // Asked after the frame, so a step that gets done in its last frame isn't late. What runs
        // beside a node has no limit of its own.
        timedOut_ = !isBeside_ && isBusy() && time.unscaledNow >= end;
    } while (isBusy() && !timedOut_);
    // Running out of time is a failure only where the graph has no path for it. The condition is
    // asked for now, while the step that holds it still exists.
    if (timedOut_ && state.GetNextNodes(true, "").empty()) {
        const Condition* awaited = Awaited();
        report_->Fail("it took longer than " + toText(state.Limit()) + " s: " + Position(), awaited ? awaited->Concerns() : std::vector<Ref<SceneObject>>());
    }
    // The report is one for the whole walk, so a failure of anything below or beside marks this
    // node, too.
    state.runState = report_->HasFailed() ? StateRunState::Failed : StateRunState::Passed;
    // Kept for the choice of the next node, since the step is about to be destroyed.
    result_ = test_ ? test_->Result : "";
    if (test_) test_->stopRoutines();
    if (test_) world().destroy(*test_);
    while (!object().children().empty()) world().destroyNow(*object().children().front());
    // After the children are gone, whose own steps end in their onDestroy.
    report_->End(step_);
}

void NodeTestRunner::start() {
    const statePanel& state = *CurrentTest;
    const engine::Type* type = state.Type();
    inner_ = state.FixtureScene ? &Start(*state.FixtureScene->Find(0), *report_, object()) : nullptr;
    test_ = nullptr;
    step_ = -1;
    // A node without a step may still hold a graph; with neither, isBusy is false after one frame.
    if (!type) return;
    object().setName(state.FixtureType);
    for (statePanel* beside : state.GetParallelNodes()) Start(*beside, *report_, object(), true);
    // Only the main path counts steps: a runner beside it would age events that the node still
    // waits for.
    if (!isBeside_) object().getInParents<RecentEvents>()->NextStep();
    step_ = report_->Begin(state.FixtureType, state.Name());
    // Unchecked cast: the type a node names must derive from UITest. Its fields are filled before
    // its routine starts.
    test_ = &static_cast<UITest&>(object().add(*type));
    state.FillFields(*test_);
    run_ = test_->startRoutine(test_->RunAllTests());
}
// Where there is an inner graph, it alone decides when the node is done.
bool NodeTestRunner::isBusy() const { return inner_ ? inner_->IsRunning() : test_ && routines().running(run_); }

const Condition* NodeTestRunner::Awaited() const { return inner_ ? inner_->Awaited() : test_ ? test_->Awaited() : nullptr; }
std::string NodeTestRunner::Position() const {
    // Goes down through the graphs and names each node on the way, as "Evening, Shop waited for
    // ...".
    if (inner_) return CurrentTest->Name() + ", " + inner_->Position();
    const Condition* awaited = Awaited();
    if (!awaited) return CurrentTest->Name() + " went on and on";
    const std::string why = awaited->Why();
    return CurrentTest->Name() + " waited for " + awaited->ToString() + (why.empty() ? "" : ", but " + why);
}

}  // namespace Mirk
