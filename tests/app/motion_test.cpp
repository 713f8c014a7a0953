#include <gtest/gtest.h>
#include "app/appworld.h"
#include "app/motion/tween.h"

using namespace Mirk;

namespace {

struct Tweens : AppWorld {
    std::string shown;
    void frames(int n) {
        while (n--) frame();
    }
};

TEST_F(Tweens, RunAfterTheirTargetAndStop) {
    auto gold = IntTween::Get();
    int last = -1, repaints = 0, finishes = 0;
    gold->OnRepaint = [&](int value, int target) {
        EXPECT_EQ(target, gold->amount());
        if (gold->IsRunning()) {
            EXPECT_GE(value, last);
        }
        last = value;
        ++repaints;
    };
    gold->OnFinish = [&] { ++finishes; };
    gold->SetAmount(100);
    frames(20);
    EXPECT_TRUE(last > 55 && last < 70) << last;  // 5 % of the way each frame
    gold->SetAmount(100);  // the same target: it is shown once, and the tween goes on from where it was
    EXPECT_EQ(std::exchange(last, -1), 100);
    EXPECT_TRUE(gold->IsRunning());
    frames(100);
    EXPECT_EQ(last, 100);
    EXPECT_EQ(finishes, 1);
    int before = repaints;
    frames(10);
    EXPECT_EQ(repaints, before);  // one that has arrived does nothing
    gold->SetAmount(50);
    gold->Stop();
    EXPECT_EQ(last, 50);
    gold->SetAmount(90);
    gold.Release();
    EXPECT_EQ(CallbackManager::Count(), 0);
    EXPECT_EQ(IntTween::Get()->amount(), 0);
}

}  // namespace
