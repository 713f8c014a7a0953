/*
 * Carries a walk from loading its graph to the written report. Start sets up an object with the
 * report, the recent events and a listener to the log; RunUIFixtures then starts a NodeTestRunner
 * and looks for faults at the end of each frame. Runners call Begin and End around their steps,
 * and Fail may come from them, from the watch or from the log. On a failure a picture is taken,
 * and onDestroy writes the reports in either case.
 */
#include "devtools/walks/reportingtestsrunner.h"
#include <algorithm>
#include "devtools/dependencyinjector.h"
#include "devtools/overlay/debugui.h"
#include "devtools/profilerfactory.h"
#include "devtools/walks/nodetestrunner.h"
#include "devtools/walks/recentevents.h"
#include "engine/core/clock.h"
#include "engine/core/stopwatchprofiler.h"
#include "engine/device/input.h"
#include "engine/engine.h"
#include "engine/render/render.h"
#include "engine/scene/world.h"
#include "engine/ui/events/screenpoint.h"
#include "engine/ui/ui.h"
#include "foundation/files/directoryhelper.h"

namespace Mirk {

constexpr Color red(1, 0.1f, 0.1f, 1);

ReportingTestsRunner& ReportingTestsRunner::Start(std::string graph, std::string folder, std::function<void(int)> finished) {
    DirectoryHelper::CreateIfNotExists(folder);
    SceneObject& object = world().create("Walk");
    scenes().keep(object);
    object.add<RecentEvents>();
    auto& made = object.add<ReportingTestsRunner>();
    DependencyInjector::Inject(made);
    made.graph_ = std::move(graph);
    made.folder_ = std::move(folder);
    made.finished_ = std::move(finished);
    // The listener holds a reference to this object, so onDestroy must take it off again.
    made.listener_ = log::listen([&made](LogLevel level, std::string_view text) { made.hear(level, text); });
    StopwatchProfiler::enable(true);
    made.startRoutine(made.RunUIFixtures());
    return made;
}

Routine ReportingTestsRunner::RunUIFixtures() {
    // Loading is a step of its own, so a failure in it has a report to stand in. It is ended only
    // if it went well.
    const int loading = Begin(graph_, graph_ + ".Load");
    guarded("the walk", [this] { scene_ = stateScene::LoadScene(graph_); });
    Ref<NodeTestRunner> walker;
    if (!HasFailed()) {
        End(loading);
        walker = &NodeTestRunner::Start(*scene_->Find(0), *this, object());
    }
    while (!HasFailed() && walker->IsRunning()) {
        co_await endOfFrame();
        if (auto fault = Watch->Look()) Fail(fault->what, fault->concerns);
    }
    // The only report is then that of loading: a graph that runs nothing must not pass.
    if (!HasFailed() && reports_.size() == 1) Fail("no step was run");
    // The walker is stopped only after the picture, which would otherwise show the scene without
    // the step that failed.
    if (HasFailed()) {
        wantPictures();
        co_await nextFrame();
        input().onResized();                     // what is drawn once and kept, as the blur behind a panel, is drawn anew
        co_await endOfFrame();
        co_await endOfFrame();
        takePicture();
    }
    if (walker) walker->Stop();
    // Emptied as it is called, so onDestroy doesn't take the walk for one broken off and answer a
    // second time.
    std::exchange(finished_, {})(HasFailed());
    world().destroy(object());
}

// ---- steps

int ReportingTestsRunner::Begin(const std::string& fixture, const std::string& name) {
    reports_.push_back({.fixture = fixture, .name = name, .started = utcNow()});
    // The index serves as the step's handle, since it stays right while the list grows.
    const int step = int(reports_.size()) - 1;
    running_.emplace_back(step, Clock::now());
    StopwatchProfiler::reset();
    return step;
}
void ReportingTestsRunner::End(int step) {
    auto run = std::ranges::find(running_, step, [](auto& each) { return each.first; });
    // A step that isn't running is passed over, so it may be ended twice.
    if (run == running_.end()) return;
    TestReport& report = reports_[size_t(step)];
    report.duration = std::chrono::duration<float>(Clock::now() - run->second).count();
    // Begin resets the profiler, so its longest frame fits only the step begun last; one that
    // began earlier gets no such line.
    if (step == running_.back().first) log::message(report.name + ", longest frame: " + ProfilerFactory::LongestFrame());
    running_.erase(run);
}
void ReportingTestsRunner::Fail(std::string why, std::vector<Ref<SceneObject>> concerns) {
    // The blame falls on the step begun last of those still running, or on the last report if none
    // is.
    TestReport& step = running_.empty() ? reports_.back() : reports_[size_t(running_.back().first)];
    // Logged as a plain message, which hear notes but doesn't take for a new failure; else the two
    // would call each other.
    log::message("FAILED: " + graph_ + ", " + step.name + ": " + why);
    step.failedMessage = std::move(why);
    concerns_ = std::move(concerns);
}
void ReportingTestsRunner::hear(LogLevel level, std::string_view text) {
    constexpr std::string_view names[] = {"Log", "Warning", "Error", "Exception"};
    std::string line = formatDate(toLocal(utcNow()), "HH:mm:ss.fff") + " " + std::string(names[int(level)]);
    // Fills up to 23 so that the colons stand in one column: 12 for the time, a blank, and at most
    // 9 for "Exception" make 22.
    line.resize(std::max<size_t>(line.size(), 23), ' ');
    line += ": " + std::string(text) + "\n";
    for (auto& [step, since] : running_) reports_[size_t(step)].log += line;
    // A milder line than the worst so far changes nothing, while an equal or worse one replaces
    // the reason. If it has failed while worst_ is still Message, the cause lay outside the log
    // and is kept.
    if (level == LogLevel::Message || level < worst_ || (HasFailed() && worst_ == LogLevel::Message)) return;  // the worst one is the cause
    worst_ = level;
    Fail(std::string(names[int(level)]) + " in the log: " + std::string(text));
}

// ---- what came of it

void ReportingTestsRunner::takePicture() const {
    // What has been destroyed meanwhile gets no frame.
    for (auto& object : concerns_)
        if (object) DebugUI::DrawRect(areaOf(*object), red);
    ui().rebuild();
    renderer().drawFrame(true);
    renderer().screenshot(folder_ + "/failure.png");
}

void ReportingTestsRunner::onDestroy() {
    // First of all, so that what is logged below no longer comes back to hear.
    log::unlisten(listener_);
    // Still set only if the routine never got to its end, as when the game is closed during the
    // walk.
    if (finished_) {
        Fail("the game ended before the walk did");
        finished_(1);
    }
    while (!running_.empty()) End(running_.back().first);
    // After the loop, so that steps cut off have their duration, too.
    log::message(Summary(reports_));
    WriteReports(folder_, reports_);
}

}  // namespace Mirk
