/*
 * Checks random choices by drawing many times and looking at which answers came and how often. The
 * draws come from one shared generator, which tally seeds anew before each count; tests that draw
 * directly continue from whatever state it is in, so they check only what holds for each draw.
 * Input that leaves no choice has a fixed answer, and that is tested too.
 */
#include <gtest/gtest.h>
#include <map>
#include "foundation/lists/pick.h"
#include "foundation/numbers/bits.h"
#include "foundation/numbers/loopingindex.h"
#include "foundation/random/dealers.h"
#include "foundation/random/randomextension.h"

namespace Mirk {

// How often each answer comes in 10,000 draws.
template <class F>
auto tally(F draw) {
    // The same seed for each count keeps the numbers equal from run to run, so a tolerance that
    // holds once goes on holding.
    random.seed(7);
    std::map<decltype(draw()), int> seen;
    for (int i = 0; i < 10000; ++i) ++seen[draw()];
    return seen;
}

TEST(Pick, FollowsWeightsAndTests) {
    auto byWeight = tally([] { return RandomIndexByWeight(std::vector{0, 2, 3}); });
    EXPECT_EQ(byWeight.size(), 2);
    // Weight 2 of 5 in all makes 4000 of 10,000. The spread is about 49, so 200 allows some four
    // times that.
    EXPECT_NEAR(byWeight[1], 4000, 200);

    std::vector numbers{1, 2, 3, 4, 5};
    auto odd = [](int i) { return i % 2; };
    auto even = tally([&] { return RandomExcept(numbers, odd); });
    EXPECT_EQ(even.size(), 2);
    EXPECT_NEAR(even[2], 5000, 200);
    // Here the same function gives a priority: 1, 3 and 5 share the highest, 1, and each of them
    // can come.
    EXPECT_EQ(tally([&] { return RandomByMaxPriority(numbers, odd); }).size(), 3);
    EXPECT_EQ(tally([&] { return Random(numbers); }).size(), 5);
}

TEST(Pick, EndsWithNothingWhereNothingIsLeft) {
    std::vector<int> none, odd{1, 3};
    EXPECT_EQ(Random(none), 0);
    // For strings the answer is a pointer, so nothing is told apart from an empty text; for ints
    // it is a plain 0.
    EXPECT_EQ(Random(std::span<std::string>()), nullptr);
    EXPECT_EQ(RandomIndex(odd, 2), -1);
    EXPECT_EQ(RandomExcept(odd, [](int i) { return i % 2; }), 0);
    EXPECT_EQ(RandomIndexByWeight(std::vector{0, 0}), -1);
    EXPECT_EQ(RandomElementByWeight(none, std::identity()), 0);
    EXPECT_EQ(RandomBit(0), -1);
}

TEST(Pick, ShufflesOnlyWhatItIsTold) {
    std::vector slots{0, 1, 2, 3, 4, 5, 6, 7};
    auto before = slots;
    Randomize(slots, 0);
    EXPECT_EQ(slots, before);
    Randomize(std::span(slots), 0, 1, 7);
    EXPECT_NE(slots, before);
    EXPECT_EQ(slots.front(), 0);
    EXPECT_EQ(slots.back(), 7);
    // Sorted again, the slots must match the start: none was lost or doubled.
    std::ranges::sort(slots);
    EXPECT_EQ(slots, before);
}

TEST(RandomExtension, KeepsToWhatIsAllowed) {
    using namespace RandomExtension;
    EXPECT_EQ(tally([] { return Percentage(0); }).count(true), 0);
    EXPECT_NEAR(tally([] { return Percentage(30); })[true], 3000, 200);
    auto within = [](auto seen, float min, float max) { return seen.begin()->first >= min && seen.rbegin()->first <= max; };
    // A range from 5 to 1 is upside down and adds nothing, so each draw falls between 2 and 3.
    // With both upside down the answer is 0.
    EXPECT_TRUE(within(tally([] { return Union(5, 1, 2, 3); }), 2, 3));
    EXPECT_EQ(Union(5, 1, 4, 3), 0);
    for (float drawn : {Union(0, 1, 8, 9), Union(0, 1, 8, 9)}) EXPECT_FALSE(drawn > 1 && drawn < 8);

    EXPECT_EQ(tally([] { return Exclude(0, 5, 0); }).size(), 4);
    EXPECT_EQ(tally([] { return Exclude(0, 5, 2); }).count(2), 0);
    // 9 lies outside 0 to 4, so it takes nothing away.
    EXPECT_EQ(tally([] { return Exclude(0, 5, 9); }).size(), 5);
    EXPECT_EQ(Exclude(3, 4, 3), 3);  // nothing is left
    // The second 1 and the 9 must not count as further gaps: 0 to 3 without 1 and 2 leaves 0 and
    // 3.
    const int excluded[] = {1, 1, 2, 9};
    EXPECT_EQ(tally([&] { return Exclude(0, 4, excluded); }).size(), 2);
    EXPECT_EQ(Exclude(1, 3, excluded), 1);
}

TEST(RandomBit, PicksOneThatIsSet) {
    EXPECT_EQ(RandomBit(8), 3);
    auto bits = tally([] { return RandomBit(int64_t(1) << 40 | 2); });
    EXPECT_EQ(bits.size(), 2);
    EXPECT_GT(bits[40], 4000);
}

enum class Trap { Net = 5, Pit = 9 };
TEST(RandomEnum, KnowsTheNamedValues) {
    // The enumeration has to be described before a value can be drawn; only 5 and 9 come, not the
    // numbers between them.
    Types().enumeration<Trap>("Trap", {{"Net", Trap::Net}, {"Pit", Trap::Pit}});
    EXPECT_EQ(tally([] { return RandomEnum<Trap>(); }).size(), 2);
    enum class Nameless {};
    EXPECT_THROW(RandomEnum<Nameless>(), std::logic_error);
    EXPECT_FALSE(ContainsFlag(Trap::Pit, Trap(6)));
}

TEST(IncrementCeil, WrapsAndStopsWithOneValue) {
    EXPECT_EQ(IncrementCeil(1, 4, 1, 0), 2);
    EXPECT_EQ(IncrementCeil(3, 4, 1, 0), 0);
    // Going past the ceiling lands on the last argument, however far the step reaches.
    EXPECT_EQ(IncrementCeil(3, 4, 9, 2), 2);
    EXPECT_EQ(IncrementCeil(0, 0, 1, 0), 0);
}

TEST(Dealers, RememberWhatCame) {
    AntiRepeatRandom dealer(4, 10);
    for (int round = 0; round < 3; ++round) {
        std::vector<int> dealt;
        for (int i = 0; i < 4; ++i) dealt.push_back(dealer.Next());
        // Within a round the order is random, so only the set is compared: four draws give each of
        // 10 to 13 once, round after round.
        std::ranges::sort(dealt);
        EXPECT_EQ(dealt, (std::vector{10, 11, 12, 13}));
    }
    WeightRandom weighted(std::vector{0, 3, 1});
    auto plain = tally([&] { return weighted.Next([](int, int) { return false; }); });
    EXPECT_NEAR(plain[1], 7500, 200);
    EXPECT_EQ(plain.count(0), 0);
    int last = -1;
    for (int i = 0; i < 100; ++i) {
        // The test is given a candidate and the previous answer, and true refuses the candidate.
        int next = weighted.Next([](int candidate, int last) { return candidate == last; });
        EXPECT_NE(std::exchange(last, next), next);
    }
    // When all are refused an index still comes, and not the one with weight 0.
    EXPECT_GT(weighted.Next([](int, int) { return true; }), 0);
    EXPECT_EQ(WeightRandom({}).Next([](int, int) { return false; }), -1);
}

}  // namespace Mirk
