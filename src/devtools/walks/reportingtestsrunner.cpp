#include "devtools/walks/reportingtestsrunner.h"
#include <algorithm>
#include "devtools/dependencyinjector.h"
#include "devtools/overlay/debugui.h"
#include "devtools/profilerfactory.h"
#include "devtools/walks/nodetestrunner.h"
#include "devtools/walks/recentevents.h"
#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/core/stopwatchprofiler.h"
#include "engine/device/input.h"
#include "engine/engine.h"
#include "engine/render/render.h"
#include "engine/scene/world.h"
#include "engine/ui/events/screenpoint.h"
#include "engine/ui/ui.h"
#include "foundation/files/directoryhelper.h"
#include "foundation/files/filehelper.h"
#include "foundation/lists/search.h"

namespace Mirk {

static const std::string Delimeter(80, '-');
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
    made.listener_ = log::listen([&made](LogLevel level, std::string_view text) { made.hear(level, text); });
    StopwatchProfiler::enable(true);
    made.startRoutine(made.RunUIFixtures());
    return made;
}

Routine ReportingTestsRunner::RunUIFixtures() {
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
    if (testsCount() == 1) Fail("no step was run");
    if (HasFailed()) {
        wantPictures();
        co_await nextFrame();
        input().onResized();                     // what is drawn once and kept, as the blur behind a panel, is drawn anew
        co_await endOfFrame();
        co_await endOfFrame();
        takePicture();
    }
    if (walker) walker->Stop();
    std::exchange(finished_, {})(HasFailed());
    world().destroy(object());
}

// ---- steps

int ReportingTestsRunner::Begin(const std::string& fixture, const std::string& name) {
    reports_.push_back({.fixture = fixture, .name = name, .started = utcNow()});
    running_.emplace_back(testsCount() - 1, Clock::now());
    StopwatchProfiler::reset();
    return testsCount() - 1;
}
void ReportingTestsRunner::End(int step) {
    auto run = std::ranges::find(running_, step, [](auto& each) { return each.first; });
    if (run == running_.end()) return;
    TestReport& report = reports_[size_t(step)];
    report.duration = std::chrono::duration<float>(Clock::now() - run->second).count();
    if (step == running_.back().first) log::message(report.name + ", longest frame: " + ProfilerFactory::LongestFrame());
    running_.erase(run);
}
void ReportingTestsRunner::Fail(std::string why, std::vector<Ref<SceneObject>> concerns) {
    TestReport& step = reports_[size_t(running_.empty() ? testsCount() - 1 : running_.back().first)];
    log::message("FAILED: " + graph_ + ", " + step.name + ": " + why);
    step.failedMessage = std::move(why);
    concerns_ = std::move(concerns);
}
void ReportingTestsRunner::hear(LogLevel level, std::string_view text) {
    constexpr std::string_view names[] = {"Log", "Warning", "Error", "Exception"};
    std::string line = formatDate(toLocal(utcNow()), "HH:mm:ss.fff") + " " + std::string(names[int(level)]);
    line.resize(std::max<size_t>(line.size(), 23), ' ');
    line += ": " + std::string(text) + "\n";
    for (auto& [step, since] : running_) reports_[size_t(step)].log += line;
    if (level == LogLevel::Message || level < worst_) return;  // the worst one is the cause
    worst_ = level;
    Fail(std::string(names[int(level)]) + " in the log: " + std::string(text));
}

// ---- what came of it

int ReportingTestsRunner::testsFailedCount() const { return int(std::ranges::count_if(reports_, &TestReport::Failed)); }

void ReportingTestsRunner::takePicture() const {
    for (auto& object : concerns_)
        if (object) DebugUI::DrawRect(areaOf(*object), red);
    ui().rebuild();
    renderer().drawFrame(true);
    renderer().screenshot(folder_ + "/failure.png");
}

void ReportingTestsRunner::onDestroy() {
    log::unlisten(listener_);
    if (finished_) {
        Fail("the game ended before the walk did");
        finished_(1);
    }
    while (!running_.empty()) End(running_.back().first);
    log::message(Summary());
    write();
}

std::vector<std::string> ReportingTestsRunner::fixtures() const {
    std::vector<std::string> names;
    for (auto& step : reports_)
        if (!Contains(names, step.fixture)) names.push_back(step.fixture);
    return names;
}

std::string ReportingTestsRunner::Summary() const {
    const int total = testsCount(), passed = total - testsFailedCount();
    const std::string result = format("{0}\nTEST RESULTS: {1:0.000}% = {2}/{3}\n", Delimeter, 100.0 * passed / total, passed, total);
    std::string text = passed == total ? Delimeter + "\nALL UI TESTS PASSED\n" : "";
    text += result;
    for (auto& fixture : fixtures()) {
        text += "\tTest Fixture : " + fixture + "\n";
        for (auto& step : reports_)
            if (step.fixture == fixture) text += format("\t\t{0} : {1} ({2:0.000}s)\n", step.Failed() ? "FAILED" : "OK    ", step.name, step.duration);
    }
    return text + result;
}

// What XML can't hold goes; the end of a section within a text is split over two.
static std::string section(std::string_view text) {
    std::string plain = "<![CDATA[";
    for (char c : text) {
        if (c == '>' && plain.ends_with("]]")) plain += "]]><![CDATA[";
        if (uint8_t(c) >= ' ' || c == '\n' || c == '\t') plain += c;
    }
    return plain + "]]>";
}
static std::string escaped(std::string_view text) {
    std::string plain;
    for (char c : text.substr(0, text.find('\n'))) {
        constexpr std::pair<char, std::string_view> signs[] = {{'&', "&amp;"}, {'<', "&lt;"}, {'>', "&gt;"}, {'"', "&quot;"}};
        auto sign = std::ranges::find(signs, c, [](auto& each) { return each.first; });
        if (sign != std::end(signs)) plain += sign->second;
        else if (uint8_t(c) >= ' ') plain += c;
    }
    return plain;
}

std::string ReportingTestsRunner::xml(const std::string& fixture) const {
    std::string cases;
    int tests = 0, failures = 0;
    int64_t started = 0;
    float seconds = 0;
    for (auto& step : reports_) {
        if (step.fixture != fixture) continue;
        if (!tests++) started = step.started;
        failures += step.Failed();
        seconds += step.duration;
        cases += format("<testcase name=\"{0}\" classname=\"{1}\" time=\"{2:0.000}\">\n", step.name.substr(fixture.size() + 1), fixture, step.duration);
        if (step.Failed()) cases += "<failure message=\"" + escaped(step.failedMessage) + "\">" + section(step.failedMessage) + "</failure>\n";
        cases += "<system-out>" + section(step.log) + "</system-out>\n</testcase>\n";
    }
    const std::string head = format("<testsuite name=\"{0}\" tests=\"{1}\" skipped=\"0\" failures=\"{2}\" errors=\"0\" timestamp=\"{3}\" time=\"{4:0.000}\">\n",
                                    fixture, tests, failures, formatDate(toLocal(started), "yyyy-MM-dd'T'HH:mm:ss"), seconds);
    return "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n" + head + cases + "</testsuite>\n";
}
void ReportingTestsRunner::write() const {
    for (auto& step : reports_) FileHelper::AppendText(folder_ + "/TEST-" + step.name + ".out", step.log);
    for (auto& fixture : fixtures()) FileHelper::WriteAllText(folder_ + "/TEST-" + fixture + ".xml", xml(fixture));
}

}  // namespace Mirk
