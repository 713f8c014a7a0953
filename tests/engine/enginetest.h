// The fixture for tests on scene objects: types are known, frames can be run, and nothing is left behind. Each test begins with the time,
// the chance and the fingers of a new program, whichever ran before it.
#pragma once
#include <gtest/gtest.h>
#include "engine/core/random.h"
#include "engine/core/time.h"
#include "engine/device/input.h"
#include "engine/engine.h"
#include "engine/scene/world.h"

namespace engine {

class EngineTest : public testing::Test {
protected:
    EngineTest() {
        describeEngine(types);
        time = {};
        random = {};
        input() = {};
    }
    ~EngineTest() override {
        scenes().clear();
        if (!sharesResources_) unload();
        Resources::setFolder(folder_);
        EXPECT_EQ(routines().count(), 0u);
    }
    // Registers the test's own classes, bases first; once in the whole program.
    template <class... T>
    void describe() {
        ((typeSlot<T> ? void() : T::describe(types)), ...);
    }
    static void frame() {
        time.beginFrame();
        world().fixedPass();
        world().framePass();
        routines().step(Step::Frame);
        world().latePass();
        routines().step(Step::EndOfFrame);
        scenes().step();
        world().endFrame();
    }
    // What the log is told while the test runs.
    struct Logged {
        std::string text;
        int id = log::listen([this](LogLevel, std::string_view line) { text += std::string(line) + "\n"; });
        bool written = log::enabled();
        Logged() { log::enable(false); }
        ~Logged() {
            log::unlisten(id);
            log::enable(written);
        }
    };
    inline static Types types;

    // What the test has loaded stays for the next one of its suite; the last one lets go of it. To load it takes longer than most tests.
    void shareResources() { sharesResources_ = true; }
    static void unload() {
        Resources::unloadUnused();
        EXPECT_EQ(world().count(), 0u);
    }
    static void TearDownTestSuite() { unload(); }

private:
    bool sharesResources_ = false;
    std::string folder_ = Resources::folder();
};

}  // namespace engine
