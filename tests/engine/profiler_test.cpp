/*
 * Measures short sleeps with nested marks and checks how calls and times are shared out between
 * them. StopwatchProfiler keeps its results and its switch for the whole program, so the fixture
 * resets and enables it before each test and switches it off afterwards. SWProfiler is an object
 * with times of its own and is also fed fixed numbers.
 */
#include <gtest/gtest.h>
#include <thread>
#include "engine/core/stopwatchprofiler.h"

namespace engine {
namespace {

struct ProfilerTest : testing::Test {
    ProfilerTest() {
        StopwatchProfiler::reset();
        StopwatchProfiler::enable(true);
    }
    ~ProfilerTest() override { StopwatchProfiler::enable(false); }
    static StopwatchProfiler::Times of(std::string_view name) {
        for (auto& times : StopwatchProfiler::measured())
            if (times.name == name) return times;
        // A name that was not measured reads as zero calls.
        return {};
    }
    static void wait() { std::this_thread::sleep_for(std::chrono::milliseconds(2)); }
};

TEST_F(ProfilerTest, AMarkKnowsWhatWasMeasuredInsideItApart) {
    for (int round = 0; round < 2; ++round) {
        StopwatchProfiler outer("outer");
        wait();
        for (int i = 0; i <= round; ++i) {
            StopwatchProfiler inner("inner");
            StopwatchProfiler again("outer");  // within itself: only the call counts
            StopwatchProfiler innermost("innermost");
            wait();
        }
    }
    const auto outer = of("outer"), inner = of("inner"), innermost = of("innermost");
    // Two rounds give two outer marks, and one plus two inner passes give three more from again.
    // The six waits are shared out accordingly: at least 4 ms in outer itself and 6 ms in
    // innermost.
    EXPECT_EQ(outer.calls, 5);
    EXPECT_EQ(inner.calls, 3);
    EXPECT_GE(innermost.total, 6);
    EXPECT_GE(outer.self, 4);
    // The time of innermost is already in inner, and again adds none, so nothing is counted twice.
    EXPECT_NEAR(outer.total, outer.self + inner.total, 1e-6);
    EXPECT_NEAR(inner.total, inner.self + innermost.total, 1e-6);

    const auto longest = StopwatchProfiler::longest();  // one of the two rounds, whichever the machine held up
    ASSERT_EQ(longest.size(), 3u);
    EXPECT_EQ(longest[0].name, "outer");
    EXPECT_LT(longest[0].total, outer.total);
}

TEST_F(ProfilerTest, CanBeSwitchedAndResetWhileSomebodyMeasures) {
    SWProfiler all;
    all.measure([] {
        StopwatchProfiler counts("counts");
        StopwatchProfiler::enable(false);
        // Begun while switched off, so it doesn't count even though measuring is on again when it
        // ends.
        StopwatchProfiler off("off");
        StopwatchProfiler::enable(true);
        wait();
        StopwatchProfiler::reset();
    });
    EXPECT_EQ(of("off").calls, 0);
    EXPECT_EQ(of("counts").calls, 1);
    // The 2 ms waited before the reset must be gone from counts, while all still has them;
    // dividing by 10'000 turns its ticks into milliseconds.
    EXPECT_LE(of("counts").total, double(all.total) / 10'000 - 2);
    { StopwatchProfiler next("next"); }
    EXPECT_EQ(of("next").calls, 1);
}

TEST(SWProfiler, ItsLeastTimeIsOneThatWasMeasured) {
    SWProfiler times;
    EXPECT_EQ(times.line(), "Last: 0 | Min: 0 | Max: 0 | AVG: 0 | Total: 0 | Frames: 0");
    for (int ticks : {1000, 3000, 1500}) times.collect(ticks);
    // The smallest is 1000 and not the 0 shown before the first measurement; the average is 5500 /
    // 3.
    EXPECT_EQ(times.line(), "Last: 1500 | Min: 1000 | Max: 3000 | AVG: 1833.333 | Total: 5500 | Frames: 3");
}

}  // namespace
}  // namespace engine
