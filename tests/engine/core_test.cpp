/*
 * Checks the engine's core helpers through what a caller can observe. The event and log tests
 * collect what listeners hear in a string or a counter, so one comparison proves both the calls
 * and their order, even when listeners are removed, fail or destroy the event on the way. The
 * random test runs two generators in step, and the math tests compare rotated vectors within a
 * small tolerance.
 */
#include <gtest/gtest.h>
#include "engine/core/event.h"
#include "engine/core/math.h"
#include "engine/core/random.h"

namespace engine {
namespace {

TEST(Event, ListenersComeAndGoWhileItIsTold) {
    std::string heard;
    Event<int> event;
    Subscription second, late;
    auto first = event.add([&](int n) {
        heard += "a" + std::to_string(n);
        // Ended during the first round before its turn, so no "b" is heard. The listener added
        // next has to wait for the following round, hence "c" only after "a2".
        second.end();
        if (!late) late = event.add([&](int) { heard += "c"; });
    });
    second = event.add([&](int) { heard += "b"; });
    event(1);
    event(2);
    EXPECT_EQ(heard, "a1a2c");
    first.end();
    late.keep();
    EXPECT_FALSE(event.empty());
    event.clear();
    EXPECT_TRUE(event.empty());
}

TEST(Event, MayGoWhileItIsTold) {
    int heard = 0;
    auto event = std::make_unique<Event<>>();
    // The event dies inside its own call, yet the second listener must still be told.
    event->add([&] { event.reset(); }).keep();
    event->add([&] { ++heard; }).keep();
    (*event)();
    EXPECT_EQ(heard, 1);
}

TEST(Log, ListenersMayFailLogAndLeave) {
    bool written = log::enabled();
    log::enable(false);
    std::string heard;
    int id = 0;
    int failing = log::listen([](LogLevel, std::string_view) { throw 1; });
    id = log::listen([&](LogLevel level, std::string_view text) {
        heard += std::to_string(int(level)) + std::string(text);
        // Logging from inside a listener must not come back to it, or this text would show up in
        // what was heard.
        log::message("from inside");
        log::unlisten(id);
    });
    EXPECT_FALSE(guarded("here", [] { throw std::runtime_error("oh"); }));
    log::warning("not heard");
    log::unlisten(failing);
    log::enable(written);
    EXPECT_EQ(heard, "3here: oh");
}

TEST(Random, RangesAndSeeds) {
    Random a, b;
    a.seed(7);
    b.seed(7);
    int seen[4] = {};
    for (int i = 0; i < 1000; ++i) {
        int n = a.range(-1, 3);
        ASSERT_TRUE(n >= -1 && n < 3);
        ++seen[n + 1];
        ASSERT_EQ(n, b.range(-1, 3));
        float f = a.range(0.1f, 0.3f);
        ASSERT_TRUE(f >= 0.1f && f <= 0.3f);
        b.bits();
        ASSERT_LE(glm::length(a.insideCircle()), 1);
        // Both generators have drawn different things by now; copying the whole state brings them
        // back in step for the next comparison.
        b = a;
    }
    for (int n : seen) EXPECT_NEAR(n, 250, 60);
    EXPECT_EQ(a.range(5, 5), 5);
    // The span of 4294967295 does not fit in an int.
    EXPECT_LT(a.range(INT32_MIN, INT32_MAX), INT32_MAX);
}

TEST(Math, TurnsInALeftHandedSpace) {
    auto near = [](vec3 a, vec3 b) { return glm::length(a - b) < 1e-5f; };
    EXPECT_TRUE(near(euler({0, 90, 0}) * vec3(0, 0, 1), {1, 0, 0}));
    EXPECT_TRUE(near(euler({90, 0, 90}) * vec3(1, 0, 0), {0, 0, 1}));  // about z first, then x
    EXPECT_TRUE(near(lookRotation({1, 0, 0}) * vec3(0, 0, 1), {1, 0, 0}));
    EXPECT_TRUE(near(lookRotation({0, -2, 0}) * vec3(0, 0, 1), {0, -1, 0}));
    // Different angles can describe one rotation, so the turned vectors are compared, not the
    // angles.
    for (vec3 a : {vec3(10, 200, 300), vec3(350, 5, 0), vec3(270, 40, 0), vec3(0, 0, 359)})
        EXPECT_TRUE(near(euler(eulerAngles(euler(a))) * vec3(1, 2, 3), euler(a) * vec3(1, 2, 3))) << a.x;
    EXPECT_NEAR(angleBetween({1, 0, 0}, {-3, 0, 0}), 180, 1e-3f);
    EXPECT_EQ(angleBetween({1, 0, 0}, {0, 0, 0}), 0);
    EXPECT_TRUE(roundEven(2.5f) == 2 && roundEven(3.5f) == 4 && smoothStep(2, 4, 0.5f) == 3);
}

}  // namespace
}  // namespace engine
