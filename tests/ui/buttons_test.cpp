/*
 * Plays a finger and the Return key on buttons, and checks what they set off; a countdown and the
 * outlines of pictures are tested here too. The callbacks count into local variables, and the
 * tests compare these counts after a number of frames. Input takes effect while frames are played,
 * so each press, release or key needs a play before its result is read. The scenes come from
 * templates, and the ones that several tests share are built by the fixture.
 */
#include "engine/core/clock.h"
#include "engine/ui/controls/button.h"
#include "engine/ui/text/text.h"
#include "tap.h"
#include "ui/effects/outlines.h"
#include "ui/effects/countdown.h"
#include "ui/effects/repeatbutton.h"
#include "ui/guitest.h"

namespace Mirk {
namespace {

struct ButtonTest : GuiTest {
    SceneObject& canvas = make(R"(<use template="Kit/Canvas"><rect name="Plus" size="200 100"><Image/><Button/><RepeatButton/></rect><rect name="Left"><Text/><Countdown/></rect></use>)");
};

TEST_F(ButtonTest, AHeldOneRepeatsFasterAndFaster) {
    auto& plus = *canvas.find("Plus")->get<RepeatButton>();
    int pressed = 0, enough = 1000;
    // The answer says whether the button may go on repeating. Once enough is reached it is false,
    // and the repeating has to end even though the finger is still down.
    plus.OnPress = [&] { return ++pressed < enough; };
    play(2);
    tapOn(plus.object());
    EXPECT_EQ(pressed, 1);
    for (int i = 0; i < 60; ++i) input().pressKey(Key::Return), play(1);  // only a finger repeats
    input().releaseKey(Key::Return);
    // One press came from the tap and one from the key, in spite of 60 frames with the key held.
    // The count goes back to 1 for the part that follows.
    EXPECT_EQ(std::exchange(pressed, 1), 2);
    input().press(Input::mouse, middleOf(plus.object()));
    play(60);
    int inFirstSecond = pressed - 1;
    play(60);
    // The second 60 frames must bring at least three presses more than the first 60, or the pace
    // hasn't risen.
    EXPECT_GE(pressed - 1 - inFirstSecond, inFirstSecond + 3);
    enough = pressed + 5;
    play(120);
    EXPECT_EQ(pressed, enough);
    input().release(Input::mouse, middleOf(plus.object()));
}

TEST_F(ButtonTest, NobodyHoldsItOnceTwoFingersHaveLetGo) {
    auto& plus = *canvas.find("Plus")->get<RepeatButton>();
    int pressed = 0;
    // The count is never zero here, so the answer is always yes, and nothing but letting go can
    // stop the repeating.
    plus.OnPress = [&] { return ++pressed; };
    play(2);
    for (int finger : {1, 2}) input().press(finger, middleOf(plus.object())), play(2);
    for (int finger : {1, 2}) input().release(finger, middleOf(plus.object())), play(2);
    EXPECT_EQ(pressed, 2);
    play(60);
    EXPECT_EQ(pressed, 2);
}

TEST_F(ButtonTest, TheReturnKeyPressesItOnce) {
    SceneObject& buy = *make(R"(<use template="Kit/Canvas"><use template="Kit/Button" name="Buy"/></use>)").find("Buy");
    int pressed = 0;
    buy.get<Button>()->clicked.addForGood([&] { ++pressed; });
    play(2);
    // The key goes to whatever is selected, so the button has to be chosen first.
    SharedEventSystem::Select(&buy);
    input().pressKey(Key::Return);
    play(2);
    input().releaseKey(Key::Return);
    play(2);
    EXPECT_EQ(pressed, 1);
}

TEST_F(ButtonTest, OneThatPopsUpGrowsWhileItIsPressed) {
    SceneObject& star = *make(R"(<use template="Kit/Canvas"><rect name="Star" size="200 100" scale="2 1 1"><Image/><PopUpButton/></rect></use>)").find("Star");
    auto size = [&] { return vec2(star.transform().localScale()); };
    play(2);
    // After one frame it has begun to grow, and after eight it has reached 1.2 times its own
    // scale: (2, 1) becomes (2.4, 1.2). Letting go has to bring back exactly that scale, not 1.
    for (int held : {1, 8}) {
        input().press(Input::mouse, middleOf(star));
        play(held);
        EXPECT_GT(size().x, 2);
        EXPECT_TRUE(held < 5 || size() == vec2(2.4f, 1.2f));
        input().release(Input::mouse, middleOf(star));
        play(8);
        EXPECT_EQ(size(), vec2(2, 1));
    }
}

TEST_F(ButtonTest, ACountdownEndsOnce) {
    const int jobs = CallbackManager::Count();
    auto& left = *canvas.find("Left")->get<Countdown>();
    int64_t end = utcNow() + 3 * ticksPerSecond;
    int ended = 0;
    left.Run([] { return 9 * ticksPerSecond; });  // gives way to the next one
    left.Run([&] { return end - utcNow(); }, [&] { ++ended; });
    // Two calls of Run leave one job behind, so the first countdown was taken off.
    EXPECT_EQ(CallbackManager::Count(), jobs + 1);
    // A little of the three seconds has already passed, and the rest is rounded down to whole
    // seconds.
    EXPECT_EQ(left.get<Text>()->text(), "00:00:02");
    // Now the end lies far in the past. The text must stop at zero, and 60 frames may tell the end
    // just once.
    end = 0;
    play(60);
    EXPECT_EQ(std::pair(left.get<Text>()->text(), ended), std::pair(std::string("00:00:00"), 1));
}

// Each ring has more copies than the one within; the picture itself comes last.
TEST_F(ButtonTest, ARoundOutlineIsMadeOfRings) {
    SceneObject& both = make(R"(<rect><Image/><ColorOutline color="#ff000080"/><ScaledOutline/></rect>)");
    ColorOutline &round = *both.get<ColorOutline>(), &shape = *both.get<ScaledOutline>();
    auto drawn = [](ColorOutline& outline, uint8_t alpha) {
        UiMesh mesh;
        mesh.setStream(std::vector<UiVertex>(3, {.color = {10, 20, 30, alpha}}));
        outline.modify(mesh);
        return mesh.stream();
    };
    auto corners = drawn(round, 255);
    // The triangle's three corners are there once for each of the 145 copies and once for the
    // picture.
    EXPECT_EQ(corners.size(), 3u * (145 + 1));
    EXPECT_EQ(corners.front().color, (Color32{255, 0, 0, 128}));
    EXPECT_EQ(corners.back().color, (Color32{10, 20, 30, 255}));
    EXPECT_EQ(drawn(round, 200).front().color.a, 0);
    // With all settings at zero two copies still remain, which makes 3 * (2 + 1) = 9 corners.
    round.SetCircleCount(0), round.SetFirstSample(0), round.SetSampleIncrement(0);
    EXPECT_EQ(drawn(round, 255).size(), 3u * (2 + 1));
    for (auto& corner : drawn(shape, 255)) EXPECT_EQ(corner.color, ScaledOutline::Tint);
}

}  // namespace
}  // namespace Mirk
