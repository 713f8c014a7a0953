/*
 * Checks that copies of an Answer share one reply, and that a listener whose object is destroyed
 * hears nothing.
 */
#include <gtest/gtest.h>
#include <vector>
#include "app/answer.h"

using namespace Mirk;

namespace {

TEST(Answer, IsGivenOnceOrSaysNo) {
    std::vector<int> got;
    auto listen = [&](int value) { got.push_back(value); };
    {
        Answer<int> answer = listen, copy = answer;
        copy(3);
        answer(4);  // too late
        EXPECT_FALSE(answer.open());
    }
    EXPECT_EQ(got, std::vector{3});
    { Answer<int> forgotten = listen, copy = forgotten; }
    // Two unanswered copies add a single 0 when they go out of scope, after the 3 from above.
    EXPECT_EQ(got, (std::vector{3, 0}));
}

TEST(Answer, ReachesNobodyWhoIsGone) {
    struct Screen : Object {};
    int told = 0;
    {
        Screen here, gone;
        Answer<bool> first{here, [&](bool) { ++told; }}, second{gone, [&](bool) { ++told; }};
        gone.markDestroyed();
        first(true);
        second(true);
    }
    EXPECT_EQ(told, 1);
}

}  // namespace
