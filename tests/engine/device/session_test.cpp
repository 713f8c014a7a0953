// Whole runs of the program, each in a process of its own, because a run takes the window and the exit code for itself.
#include <gtest/gtest.h>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include "engine/core/clock.h"
#include "engine/core/time.h"
#include "engine/device/notices.h"
#include "engine/device/system.h"
#include "engine/engine.h"
#include "engine/scene/scenes.h"
#include "engine/scene/template.h"
#include "engine/scene/world.h"

using namespace engine;
namespace {

// Tells on standard error what it lives through.
struct Witness : Component {
    // Shared by all witnesses and set before a run starts. A plain function pointer takes only
    // lambdas without captures.
    inline static void (*atFrame)(int) = nullptr;
    static void describe(Types& types) { types.add<Witness, Component>("Witness"); }
    void onFrame() override {
        if (atFrame) atFrame(engine::time.frame);
    }
    void onPause(bool on) override { std::fprintf(stderr, on ? "paused " : "back "); }
    void onQuit() override { std::fprintf(stderr, "quit at %d ", engine::time.frame); }
    void onDestroy() override { std::fprintf(stderr, "gone "); }
};

class Session : public testing::Test {
protected:
    Session() {
        // The child process inherits the variable, and the 0 keeps it from being overwritten
        // there, so both use one folder although their process numbers differ.
        setenv("SESSION_FOLDER", ("session" + std::to_string(getpid())).c_str(), 0);  // the same in the process of the run
        folder = std::filesystem::temp_directory_path() / std::getenv("SESSION_FOLDER");
        // In this style the child starts the program anew and repeats the test up to its own
        // statement, so handlers, options and script files set before it are set there too.
        testing::FLAGS_gtest_death_test_style = "threadsafe";
        options.headless = true;
        options.speed = INFINITY;
        // Ends the runs that nothing else ends sooner.
        options.frames = 50;
        options.data = folder;
        std::filesystem::create_directories(folder);
    }
    ~Session() override { std::filesystem::remove_all(folder); }
    // Never returns, so the child leaves without running the fixture's destructor, and the folder
    // stays for the parent to check and remove.
    [[noreturn]] void play() {
        std::exit(run(options, {.title = "test", .folder = "test", .describe = [](Types& types) { Witness::describe(types); },
                                .beforeFirstScene = [] { world().create().add<Witness>(); }}));
    }
    std::string folder;
    Options options;
};

TEST_F(Session, EverybodyIsToldToPauseBeforeTheEnd) {
    EXPECT_EXIT(play(), testing::ExitedWithCode(0), "^paused quit at 50 gone $");
    Witness::atFrame = [](int frame) { if (frame == 3) quit(7); };
    EXPECT_EXIT(play(), testing::ExitedWithCode(7), "^paused quit at 3 gone $");
    for (int signal : {SIGTERM, SIGINT}) {
        // Static, because the handler below can't capture the loop's variable.
        static int which;
        which = signal;
        Witness::atFrame = [](int frame) { if (frame == 5) raise(which); };
        // The signal comes in frame 5; the run may end in that frame or the next, and still with
        // code 0.
        EXPECT_EXIT(play(), testing::ExitedWithCode(0), "^paused quit at [56] gone $") << signal;
    }
}

TEST_F(Session, ADamagedFileEndsItInThePlayersWords) {
    // Hides the fixture's play: this one names a first scene, supplies the words for damage, and
    // turns an escaping exception into its text on standard error and code 1.
    auto play = [this](const char* scene, void (*atFrame)(int)) {
        Witness::atFrame = atFrame;
        try {
            run(options, {.title = "test", .folder = "test", .scenes = {scene}, .describe = [](Types& types) { Witness::describe(types); },
                          .beforeFirstScene = [] { world().create().add<Witness>(); },
                          .damaged = [](const std::string& cause) { return "Install it again: " + cause; }});
        } catch (const std::exception& e) {
            std::fputs(e.what(), stderr);
            std::exit(1);
        }
        std::exit(0);
    };
    // Loading fails in the middle of a frame, yet the witness is still paused, told to quit and
    // destroyed before the message comes out.
    EXPECT_EXIT(play("", [](int frame) { if (frame == 3) Resources::load<Template>("Maps/Nowhere"); }), testing::ExitedWithCode(1),
                "paused quit at 3 gone Install it again: there is no templates/Maps/Nowhere.xml$") << "what was done until then is saved";
    EXPECT_EXIT(play("", [](int frame) { if (frame == 3) scenes().loadAdditive("Nowhere"); }), testing::ExitedWithCode(1), "Install it again: no such scene: Nowhere$");
    EXPECT_EXIT(play("Nowhere", nullptr), testing::ExitedWithCode(1), "Install it again: no such scene: Nowhere$");
    // A wrong scene among the options is not damage: the message comes without the "Install it
    // again" words, and the ^ shows that no hook printed before it.
    options.scene = "Elsewhere";  // a slip of whoever started it
    EXPECT_EXIT(play("", nullptr), testing::ExitedWithCode(1), "^there is no scene Elsewhere$");
}

TEST_F(Session, AScriptDrivesIt) {
    options.input = folder + "/script";
    std::ofstream(options.input) << "wait 4\npause\nwait 10\nresume\nwait 3\nscreenshot " << folder << "/shot.png\nclose";
    options.width = 320, options.height = 200;
    // Waiting while paused adds no frames: the waits of 4 and 3 lead to a quit at 8, and the 10
    // between them leave no mark.
    EXPECT_EXIT(play(), testing::ExitedWithCode(0), "^paused back paused quit at 8 gone $");
    EXPECT_GT(std::filesystem::file_size(folder + "/shot.png"), 100u);
}

TEST_F(Session, NoticesNeedNoFrames) {
    options.input = folder + "/script";
    std::ofstream(options.input) << "wait 4\npause\nwait 3s\nresume\nwait 3\nclose";
    // Of the two notices planned in frame 3, the one after 2 seconds falls due within the pause of
    // 3 seconds. The one after 4 must not appear, as the game is back by then.
    Witness::atFrame = [](int frame) {
        for (int seconds : {2, 4})
            if (frame == 3) notices().plan("after", std::to_string(seconds), utcNow() + seconds * ticksPerSecond);
    };
    EXPECT_EXIT(play(), testing::ExitedWithCode(0), "^paused notice: after 2\nback paused quit at . gone $");
}

}  // namespace
