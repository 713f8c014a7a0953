/*
 * Pins the edge behaviour of the number helpers with literal results: ends of ranges, ties in
 * rounding, overflow, wrapping and empty input. Each test builds its own values and shares none
 * with the others, so they run in any order. Exact comparison serves where floats come out exact,
 * EXPECT_FLOAT_EQ where they may round.
 */
#include <gtest/gtest.h>
#include "engine/core/math.h"
#include "foundation/numbers/bits.h"
#include "foundation/numbers/id4.h"
#include "foundation/numbers/loopingindex.h"
#include "foundation/numbers/mathfhelper.h"

namespace Mirk {
using namespace MathfHelper;

TEST(MathfHelper, RangesAndRounding) {
    EXPECT_TRUE(Between(5.f, 0.f, 5.f));
    // The float version counts the upper end in, the int version leaves it out.
    EXPECT_FALSE(Between(5, 0, 5));
    EXPECT_EQ(MinMax(0.5f, 1, 2), 1);  // one float makes it a matter of floats
    EXPECT_EQ(Percentage(5, 0, 20), 0.25f);
    EXPECT_EQ(Modulo(-1, 5), 4);
    // The bounds are the wrong way round here, and the upper one has the last word: 4 rises to 5,
    // then falls to 3.
    EXPECT_EQ(MinMax(4, 5, 3), 3);
    // Ties go to the even neighbour: 2.5 gives 2, and 0.125 is 12.5 hundredths, which gives 12.
    EXPECT_EQ(RoundToPrecision(2.5f, 0), 2);
    EXPECT_FLOAT_EQ(RoundToPrecision(0.125f, 2), 0.12f);
    EXPECT_TRUE(ApproximatelyScale(1.001f, 1.004f, 2));
    EXPECT_FALSE(ApproximatelyScale(1.001f, 1.004f, 3));
    EXPECT_EQ(Pow(2, -3), 1);
    EXPECT_EQ(Pow(-3, 3), -27);
    // The shift count wraps at 32, so 33 acts as 1.
    EXPECT_EQ(Pow2N(33), 2);
    EXPECT_EQ(toInt(1e20f), INT32_MAX);
    EXPECT_EQ(toInt(NAN), 0);

    float value = 8, rest = -1;
    EXPECT_FALSE(RestClampAdd(0, 10, value, rest, 1));
    EXPECT_EQ(rest, -1);
    // The value is 9 by now, because a sum that fits is stored too; 9 + 5 = 14 stops at 10 and
    // leaves 4.
    EXPECT_TRUE(RestClampAdd(0, 10, value, rest, 5));
    EXPECT_EQ(value, 10);
    EXPECT_EQ(rest, 4);
}

TEST(MathfHelper, Curves) {
    EXPECT_FLOAT_EQ(Herp(0, 1, 0.5f), 0.8f);
    EXPECT_EQ(Herp(3, 7, 2), 7);
    EXPECT_EQ(Berp(3, 7, 0), 3);
    EXPECT_FLOAT_EQ(Berp(3, 7, 1), 7);
    EXPECT_GT(Berp(0, 1, 0.5f), 1);
    const float points[] = {0, 10, 20};
    // Three points make two stretches: 0.25 of the way is half of the first, so 5.
    EXPECT_EQ(Lerp(points, 0.25f), 5);
    EXPECT_EQ(Lerp(points, 9), 20);
    // Between whole numbers the half is dropped: 2.5 gives 2, and 4.5 below gives 4.
    EXPECT_EQ(Lerp(0, 5, 0.5f), 2);
    EXPECT_EQ(Lerp(int64_t(0), int64_t(5), 0.9f), 4);
    EXPECT_EQ(LerpUnClamped(0, 10, 2), 20);
}

TEST(ArithmeticProgression, EndsAlsoWithoutAnAnswer) {
    using namespace MathfArithmeticProgression;
    EXPECT_EQ(ApproximateNFromSum(1, 3, 10), 4);  // 5 terms of 2 on average
    EXPECT_EQ(ApproximateNFromSum(1, 3, 1), 2);
    EXPECT_EQ(ApproximateNFromSum(1, 3, 0, 7), 6);
    // Terms that average 0 or less never add up to 10, and no count reaches infinity; the search
    // must end with 1 all the same.
    EXPECT_EQ(ApproximateNFromSum(-1, 1, 10), 1);
    EXPECT_EQ(ApproximateNFromSum(-5, 1, 10), 1);
    EXPECT_EQ(ApproximateNFromSum(1, 1, INFINITY), 1);
    EXPECT_FLOAT_EQ(CalculateRate(4, 1, Sum(1, 7, 4)), 2);
}

TEST(LoopingIndex, GoesRoundAndCounts) {
    LoopingIndex index(4);
    std::string seen;
    for (int i = 0; i < 5; ++i, index.Next()) seen += std::to_string(index);
    EXPECT_EQ(seen, "01230");
    EXPECT_EQ(index.currentUnclampedIndex, 5);
    EXPECT_EQ(index, 1);
    EXPECT_EQ(index - 2, 3);
    EXPECT_EQ(index + -2, 3);
    EXPECT_EQ(index - -2, 3);
    index.Set(5);
    index.Previous();
    index.Previous();
    EXPECT_EQ(index.ToString(), "[3, (4)]");
    // Next() let the unclamped count run on to 5, but what next() returns has already wrapped from
    // 3 to 0.
    EXPECT_EQ(index.next().currentUnclampedIndex, 0);
    LoopingIndex none;
    none.Next();
    EXPECT_EQ(none, 0);
}

TEST(ID4, KnowsItsAncestors) {
    ID4 root = 2, child = root[0], grandchild = child[5];
    // Each level appends one hex digit: 0x2, 0x20, 0x205. A child numbered 0 is therefore still
    // distinct from its parent.
    EXPECT_EQ(int(grandchild), 0x205);
    EXPECT_EQ(grandchild.super(), child);
    EXPECT_TRUE(child.hasSuper());
    EXPECT_FALSE(root.hasSuper());
    EXPECT_TRUE(grandchild.isa(root));
    EXPECT_FALSE(grandchild.isa(grandchild));
    EXPECT_TRUE(grandchild.same(grandchild));
    EXPECT_FALSE(grandchild.same(3));
    EXPECT_TRUE(root.isa(ID4::none));
    EXPECT_FALSE(ID4::none.same(ID4::none));
    EXPECT_EQ(ID4(-1).ToString(), "4294967295");
}

TEST(Bits, StayWithinTheirSet) {
    EXPECT_EQ(AddBit(0, 33), 2);
    EXPECT_EQ(AddBit(int64_t(0), 33), int64_t(1) << 33);
    EXPECT_TRUE(HasBit(AddBit(0, 31), 31));
    EXPECT_EQ(RemoveBit(7, 1), 5);
    // One shared bit is enough: 5 & 6 is 4.
    EXPECT_TRUE(HasFlag(5, 4 | 2));
    EXPECT_EQ(WriteBits(0xFFFF, 0x25, 4, 4), 0xFF5Fu);  // what doesn't fit stays outside
    EXPECT_EQ(ReadBits(0xFF5F, 4, 4), 5u);
    EXPECT_EQ(ReadBits(UINT32_MAX, 0, 32), UINT32_MAX);
}

}  // namespace Mirk
