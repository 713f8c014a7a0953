/*
 * Tests input scripts: one is played frame by frame into an input and compared with the touches,
 * keys and wishes that result, and faulty ones must be refused with file and line.
 */
#include "engine/device/script.h"
#include <gtest/gtest.h>

using namespace engine;
namespace {

TEST(Script, PlaysPointersAndKeysOverFrames) {
    Input in;
    in.resize(1000, 500);
    Script script("# a shot\n"
                  "press 20% 50%\n"
                  "wait 2\n"
                  "move 300 50% over 4   # a quarter of the way in each frame\n"
                  "release\n"
                  "key Escape\n"
                  "screenshot after it.png\n"
                  "wait 0.1s\n"
                  "tap 0 0 finger 3\n"
                  "close\n", "shot.txt");
    std::string seen;
    std::vector<float> x;
    int asked = -1, closed = -1, escape = -1;
    for (int frame = 0; frame < 20; ++frame) {
        // The script feeds the input before the input steps, so a command shows in the very frame
        // it is played.
        for (auto& wish : script.step(in)) {
            if (wish.what == Script::Wish::Screenshot && wish.file == "after it.png") asked = frame;
            if (wish.what == Script::Wish::Close) closed = frame;
        }
        in.step();
        if (in.keyDown(Key::Escape)) escape = frame;
        seen += in.touches().empty() ? '-' : "BMSEC"[int(in.touches()[0].phase)];
        if (in.touch(0) && in.touch(0)->pointer == Input::mouse) x.push_back(in.touch(0)->position.x);
    }
    // Press in frame 0, four moves from frame 2, release in frame 6. The wait of 0.1s is six
    // frames, so the tap begins in frame 12.
    EXPECT_EQ(seen, "BSMMMME-----BE------");
    EXPECT_EQ(x, (std::vector<float>{200, 200, 225, 250, 275, 300, 300}));
    EXPECT_EQ(escape, 6);
    EXPECT_EQ(asked, 6);
    EXPECT_EQ(closed, 12);
    EXPECT_TRUE(script.over());
}

TEST(Script, MistakesNameTheirLine) {
    for (std::string line : {"pres 1 1", "press 1", "press 1 x", "press 1 1 over 2", "move 1 1 over -2", "tap 1% 1% finger 12", "key Nothing", "type", "wait", "wait soon", "wait nan"}) {
        try {
            Script("wait 1\n\n" + line, "a.txt");
            ADD_FAILURE() << line;
        } catch (const std::runtime_error& e) {
            EXPECT_EQ(std::string(e.what()).substr(0, 9), "a.txt:3: ") << e.what();
        }
    }
}

}  // namespace
