// ReportingTestsRunner: one walk through the game, and its judge. It fails on whatever would stop a new player: a line in the log that
// isn't a plain message, a step that takes too long, a control that can't be reached, a dead end. The first failure ends the walk.
// What came of it stands in its folder, with a picture of the failure.
#pragma once
#include <chrono>
#include <functional>
#include "devtools/walks/screenwatch.h"
#include "devtools/walks/statescene.h"
#include "devtools/walks/testreport.h"
#include "engine/core/log.h"
#include "engine/scene/component.h"

namespace Mirk {

class NodeTestRunner;

class ReportingTestsRunner : public Component {
public:
    Ref<ScreenWatch> Watch;                     // a part: see dependencyinjector.h

    // On an object of its own, which stays across scenes. Whoever waits is told the exit code.
    static ReportingTestsRunner& Start(std::string graph, std::string folder, std::function<void(int exitCode)> finished);

    int Begin(const std::string& fixture, const std::string& name);  // a step; the answer ends it
    void End(int step);
    void Fail(std::string why, std::vector<Ref<SceneObject>> concerns = {});
    bool HasFailed() const { return std::ranges::any_of(reports_, &TestReport::Failed); }

    void onDestroy() override;                  // the reports are written, however the walk has ended
    static void describe(Types& types) {
        auto d = types.add<ReportingTestsRunner, Component>("ReportingTestsRunner");
        FIELD(d, Watch);
    }

private:
    using Clock = std::chrono::steady_clock;
    Routine RunUIFixtures();
    void hear(LogLevel level, std::string_view text);
    void takePicture() const;                   // with a frame around each thing that the failure is about

    std::string graph_, folder_;
    std::shared_ptr<stateScene> scene_;
    std::function<void(int)> finished_;
    std::vector<TestReport> reports_;
    std::vector<std::pair<int, Clock::time_point>> running_;  // the step that all others stand beside comes last
    std::vector<Ref<SceneObject>> concerns_;
    LogLevel worst_ = LogLevel::Message;        // that failed it
    int listener_ = 0;
};

}  // namespace Mirk
