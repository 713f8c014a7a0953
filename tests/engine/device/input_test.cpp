#include "engine/device/input.h"
#include <gtest/gtest.h>

using namespace engine;
namespace {

TEST(Input, ThePointerIsATouchAndTheMouse) {
    Input in;
    in.resize(1280, 780);
    EXPECT_FLOAT_EQ(in.dpi(), 300);
    in.press(Input::mouse, {10, 20});
    in.step();
    ASSERT_EQ(in.touches().size(), 1u);
    EXPECT_EQ(in.touches()[0].finger, 0);
    EXPECT_EQ(in.touches()[0].phase, TouchPhase::Began);
    EXPECT_TRUE(in.buttonDown(0) && in.buttonHeld(0) && in.anyDown());

    in.move(Input::mouse, {13, 20});
    in.move(Input::mouse, {15, 26});
    in.press(77, {500, 500});  // a second pointer leaves the mouse where it is
    in.step();
    EXPECT_EQ(in.touches()[0].phase, TouchPhase::Moved);
    EXPECT_EQ(in.touches()[0].delta, vec2(5, 6));
    EXPECT_EQ(in.touches()[1].finger, 1);
    EXPECT_EQ(in.mousePosition(), vec2(15, 26));
    EXPECT_TRUE(!in.buttonDown(0) && in.buttonHeld(0));

    in.release(Input::mouse, {15, 26});
    in.step();
    EXPECT_EQ(in.touches()[0].phase, TouchPhase::Ended);
    EXPECT_TRUE(in.buttonUp(0) && !in.buttonHeld(0));
    in.step();
    ASSERT_EQ(in.touches().size(), 1u);
    EXPECT_EQ(in.touches()[0].finger, 1);
    EXPECT_EQ(in.touches()[0].phase, TouchPhase::Stationary);

    in.press(88, {1, 2});  // the free number 0 goes to the next finger, and with it the mouse
    in.step();
    EXPECT_EQ(in.touch(0)->pointer, 88);
    EXPECT_EQ(in.mousePosition(), vec2(1, 2));
    EXPECT_TRUE(in.buttonDown(0));
}

// Two quick taps between two frames: nothing is lost, and everybody sees each press and each end.
TEST(Input, QuickTapsTakeTheirFrames) {
    Input in;
    for (int tap = 0; tap < 2; ++tap) {
        in.press(5, {1, 1});
        in.move(5, {2, 2});
        in.release(5, {2, 2});
    }
    std::string seen;
    for (int i = 0; i < 6; ++i) {
        in.step();
        seen += in.touches().empty() ? '-' : "BMSEC"[int(in.touches()[0].phase)];
    }
    EXPECT_EQ(seen, "BEBE--");
}

TEST(Input, LosingThePlayerLetsEverythingGo) {
    Input in;
    in.press(Input::mouse, {1, 1});
    in.pressKey(Key::Escape);
    in.pressButton(1);
    in.type("ż");
    in.step();
    EXPECT_TRUE(in.keyDown(Key::Escape) && in.keyHeld(Key::Escape) && in.buttonHeld(1));
    EXPECT_EQ(in.text(), "ż");
    in.press(9, {2, 2});  // nobody has seen this one yet
    in.letGo();
    in.step();
    EXPECT_EQ(in.touches()[0].phase, TouchPhase::Cancelled);
    EXPECT_FALSE(in.keyHeld(Key::Escape) || in.buttonHeld(0) || in.buttonHeld(1) || in.anyDown());
    EXPECT_EQ(in.text(), "");
    in.step();
    in.step();
    EXPECT_FALSE(in.touching());
}

}  // namespace
