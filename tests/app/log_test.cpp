/*
 * Checks that MIRK_LOG leaves its argument unevaluated while IsDebugBuild is false, by counting
 * how often the lambda in it runs.
 */
#include <gtest/gtest.h>
#include "app/mirklogger.h"

TEST(MirkLog, WorksOutItsArgumentsOnlyForThoseWhoMakeTheGame) {
    int worked = 0;
    auto text = [&] { return "line " + std::to_string(++worked); };
    for (bool isDebugBuild : {false, true}) {
        const bool before = std::exchange(Mirk::Global::IsDebugBuild, isDebugBuild);
        MIRK_LOG(text());
        Mirk::Global::IsDebugBuild = before;
        EXPECT_EQ(worked, int(isDebugBuild));
    }
}
