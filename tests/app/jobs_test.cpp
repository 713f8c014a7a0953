/*
 * Drives CallbackManager by hand and compares its calls as text. The fixture's frame sets the
 * engine's clock and runs the frame pass, then the late pass; frames empties the receiver's record
 * first, so what it returns covers just those frames. The jobs belong to the manager and not to a
 * test, so TearDown cancels them while the receiver is still alive.
 */
#include <gtest/gtest.h>
#include <string>
#include "app/jobs/callbackmanager.h"

using namespace Mirk;

namespace {

// Writes down each call as "id:value".
struct Receiver : Object, ICallbackReceiver {
    std::string calls;
    std::function<void(int)> inside;
    void OnCallback(int id, float value) override {
        char text[32];
        std::snprintf(text, sizeof text, "%d:%.3g ", id, double(value));
        calls += text;
        // Runs after the call is written down, so one that throws or cancels still shows.
        if (inside) inside(id);
    }
};

struct Jobs : testing::Test {
    Receiver r;
    void frame(float seconds, float scale = 1) {
        ++engine::time.frame;
        engine::time.unscaledDelta = seconds;
        engine::time.delta = seconds * scale;
        CallbackManager::FramePass();
        CallbackManager::LatePass();
    }
    std::string frames(int n, float seconds, float scale = 1) {
        r.calls.clear();
        for (int i = 0; i < n; ++i) frame(seconds, scale);
        return r.calls;
    }
    void TearDown() override {
        CallbackManager::CancelJobs();
        EXPECT_EQ(CallbackManager::Count(), 0);
    }
};

TEST_F(Jobs, EachKindCallsAsItSays) {
    using CM = CallbackManager;
    // With frames of 0.25 s a delay of 0.5 is only just reached in the second, so its call comes
    // in the third. A repeat of 0.2 drops the 0.05 left over each time: four calls, where keeping
    // it would give five in one second.
    struct Case {
        const char* name;
        std::function<JobCancellationToken(Receiver*)> schedule;
        const char* expected;  // four frames of 0.25 s
    } cases[] = {
        {"update", [](auto* r) { return CM::OnUpdate(r, 1); }, "1:0.25 1:0.25 1:0.25 1:0.25 "},
        {"delayed strictly after its time", [](auto* r) { return CM::DelayedCallback(r, 1, 0.5f); }, "1:0 "},
        {"repeat drops the excess", [](auto* r) { return CM::RepeatCallback(r, 1, 0.2f); }, "1:0 1:0 1:0 1:0 "},
        {"periodic ends with exactly 1", [](auto* r) { return CM::PeriodicCallback(r, 1, 2, 0.5f); }, "1:0.5 1:1 2:0 "},
        {"inverse ends with exactly 0", [](auto* r) { return CM::PeriodicCallbackInverse(r, 1, 0.75f); }, "1:0.667 1:0.333 1:0 "},
        {"periodic without a time", [](auto* r) { return CM::PeriodicCallback(r, 1, 0.f); }, "1:1 "},
        {"once, in the late pass", [](auto* r) { return CM::CallOnce(r, 1); }, "1:0.25 "},
        {"next frame", [](auto* r) { return CM::CallNextFrame(r, 1); }, "1:0.25 "},
    };
    for (auto& c : cases) {
        auto token = c.schedule(&r);
        EXPECT_EQ(frames(4, 0.25f), c.expected) << c.name;
        // Ends the updates and repeats, which would otherwise go on into the next case.
        token.Cancel();
    }
}

TEST_F(Jobs, ScaledOnesStandStillWithTime) {
    CallbackManager::OnUpdate(&r, 1, GameTime);
    CallbackManager::DelayedCallback(&r, 2, 0.1f, GameTime);
    CallbackManager::DelayedCallback(&r, 3, 0.1f);
    EXPECT_EQ(frames(2, 0.25f, 0), "1:0 3:0 1:0 ");
    EXPECT_EQ(frames(1, 0.25f, 1), "1:0.25 2:0 ");
}

TEST_F(Jobs, FixedStepsAreAsLongOnEveryDisplay) {
    CallbackManager::OnFixedUpdate(&r, 1);
    frame(1.f / 240);
    CallbackManager::FixedPass();
    // The step is 1/60 s, though the frame was 1/240.
    EXPECT_EQ(r.calls, "1:0.0167 ");
}

TEST_F(Jobs, OneScheduledInsideAPassRunsInIt) {
    r.inside = [&](int id) {
        if (id == 1) CallbackManager::DelayedCallback(&r, 2, 0);
    };
    CallbackManager::DelayedCallback(&r, 1, 0);
    EXPECT_EQ(frames(1, 0.1f), "1:0 2:0 ");
}

TEST_F(Jobs, TokensNameOneRun) {
    JobCancellationToken token;
    r.inside = [&](int id) {
        EXPECT_FALSE(token.IsRunning());  // already in its last call
        token.Cancel();
        if (id == 1) token = CallbackManager::DelayedCallback(&r, 2, 0);
    };
    token = CallbackManager::DelayedCallback(&r, 1, 0);
    auto first = token;
    frames(3, 0.1f);
    r.inside = nullptr;
    auto next = CallbackManager::DelayedCallback(&r, 3, 1);
    // Its run is over, so this must not touch next, even if that took over the same record.
    first.Cancel();
    EXPECT_TRUE(next.IsRunning());
    next.Pause();
    EXPECT_EQ(frames(30, 0.1f), "");
    next.Restart();
    next.SetPercentage(0.5f);
    // Half of 1 s is left and 5 * 0.0999 = 0.4995 passes, so the call is just not due; the frame
    // after ForceFinish would bring it, but stays silent.
    EXPECT_EQ(frames(5, 0.0999f), "");
    next.ForceFinish();
    EXPECT_EQ(frames(1, 0.1f), "");
    EXPECT_FALSE(next.IsRunning());
}

TEST_F(Jobs, OneThatNobodyCouldEndAnyMoreEnds) {
    JobCancellationToken token = CallbackManager::OnUpdate(&r, 1);
    // Overwriting the token ends job 1, which nobody could cancel now. A returned token that was
    // never kept, as in other tests here, leaves its job running.
    token = CallbackManager::OnUpdate(&r, 2);
    r.inside = [&](int id) {
        if (id == 2) token = CallbackManager::OnUpdate(&r, 3);
    };
    EXPECT_EQ(frames(2, 0.1f), "2:0.1 3:0.1 3:0.1 ");
    token = JobCancellationToken(token);  // the same job: it goes on
    EXPECT_EQ(frames(1, 0.1f), "3:0.1 ");
}

TEST_F(Jobs, ReverseGoesOnFromWhereItIs) {
    auto token = CallbackManager::PeriodicCallback(&r, 1, 1.f);
    frames(3, 0.25f);
    token.Reverse();
    // Three quarters had passed, so the share falls from there and not from 1.
    EXPECT_EQ(frames(3, 0.25f), "1:0.5 1:0.25 1:0 ");
    token = CallbackManager::PeriodicCallback(&r, 1, 0.f);
    token.SetDelay(1);  // no time before, so nothing of it has passed
    EXPECT_EQ(frames(2, 0.5f), "1:0.5 1:1 ");
}

TEST_F(Jobs, CancellingAllInsideACallSparesReusedRecords) {
    r.inside = [&](int id) {
        if (id != 1) return;
        // Cancels job 3 before its turn; job 2, scheduled next, may take a freed record and must
        // still run in this pass.
        CallbackManager::CancelJobs();
        CallbackManager::OnUpdate(&r, 2);
    };
    CallbackManager::OnUpdate(&r, 1);
    CallbackManager::OnUpdate(&r, 3);
    EXPECT_EQ(frames(2, 0.1f), "1:0.1 2:0.1 2:0.1 ");
}

TEST_F(Jobs, EndWithTheirReceiverAndSurviveErrors) {
    auto gone = std::make_unique<Receiver>();
    CallbackManager::OnUpdate(gone.get(), 1);
    r.inside = [](int) { throw std::runtime_error("a fault in a job"); };
    CallbackManager::OnUpdate(&r, 1);
    CallbackManager::OnUpdate(&r, 2);
    gone.reset();
    EXPECT_EQ(frames(2, 0.1f), "1:0.1 2:0.1 1:0.1 2:0.1 ");
    // The receiver's end removed its job without a Cancel; the two that threw stay.
    EXPECT_EQ(CallbackManager::Count(), 2);
}

}  // namespace
