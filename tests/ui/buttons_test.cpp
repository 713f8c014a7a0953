#include "engine/core/clock.h"
#include "engine/ui/text/text.h"
#include "tap.h"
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
    plus.OnPress = [&] { return ++pressed < enough; };
    play(2);
    tapOn(plus.object());
    EXPECT_EQ(pressed, 1);
    for (int i = 0; i < 60; ++i) input().pressKey(Key::Return), play(1);  // only a finger repeats
    input().releaseKey(Key::Return);
    EXPECT_EQ(std::exchange(pressed, 1), 2);
    input().press(Input::mouse, middleOf(plus.object()));
    play(60);
    int inFirstSecond = pressed - 1;
    play(60);
    EXPECT_GE(pressed - 1 - inFirstSecond, inFirstSecond + 3);
    enough = pressed + 5;
    play(120);
    EXPECT_EQ(pressed, enough);
    input().release(Input::mouse, middleOf(plus.object()));
}

TEST_F(ButtonTest, ACountdownEndsOnce) {
    const int jobs = CallbackManager::Count();
    auto& left = *canvas.find("Left")->get<Countdown>();
    int64_t end = utcNow() + 3 * ticksPerSecond;
    int ended = 0;
    left.Run([] { return 9 * ticksPerSecond; });  // gives way to the next one
    left.Run([&] { return end - utcNow(); }, [&] { ++ended; });
    EXPECT_EQ(CallbackManager::Count(), jobs + 1);
    EXPECT_EQ(left.get<Text>()->text(), "00:00:02");
    end = 0;
    play(60);
    EXPECT_EQ(std::pair(left.get<Text>()->text(), ended), std::pair(std::string("00:00:00"), 1));
}

}  // namespace
}  // namespace Mirk
